import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import { Mutex } from '../../../base/Mutex';
import type { Light } from '../../../light/Light';
import { type LayoutDiagram, singlePanelLayout } from '../../../panel/layouts/LayoutDiagram';
import { ledGrid } from '../../../panel/layouts/ledGrid';
import { layoutLibrary, type StoredLayout } from '../../../panel/library/LayoutLibrary';
import { playsAlone } from '../../playsAlone';

/** What new effects for a light are drawn on. */
export class NewEffect {
  readonly light: Light;
  /** For lights on which anything may hang. */
  chosen: StoredLayout | undefined = undefined;
  /** `chosen` has been read. Until then, the light may have a layout all the same. */
  isKnown = false;
  /**
   * When people come back from choosing a layout, the page reads the layout anew while the new one is still stored:
   * both take turns.
   */
  readonly #turns = new Mutex();

  constructor(light: Light) {
    this.light = light;
    makeAutoObservable(this, { light: false, chosen: observableRef });
  }

  /** A light with a panel of its own knows it; others have what hangs on them. */
  get hasOwnPanel(): boolean {
    return playsAlone(this.light);
  }

  get layout(): LayoutDiagram | undefined {
    if (!this.hasOwnPanel) return this.chosen;
    const panel = this.light.controller?.device.config.ledPanelLayout?.panel;
    return panel && panel.width * panel.height > 0
      ? singlePanelLayout(panel, panel.wiring)
      : undefined;
  }

  /** What is drawn on it, and has its size. */
  get grid(): LayoutDiagram | undefined {
    return this.layout && ledGrid(this.layout);
  }

  /** Again each time the page is shown: layouts are changed elsewhere, too. */
  async load(): Promise<void> {
    if (this.hasOwnPanel) return;
    await this.#turns.run(async () => this.#show(await layoutLibrary().layoutOf(this.#code)));
  }

  use(layout: StoredLayout): Promise<void> {
    return this.#turns.run(async () => {
      this.#show(layout);
      await layoutLibrary().choose(this.#code, layout);
    });
  }

  #show(layout: StoredLayout | undefined): void {
    runInAction(() => {
      this.chosen = layout;
      this.isKnown = true;
    });
  }

  get #code(): string {
    return this.light.devices[0]?.code ?? '';
  }
}
