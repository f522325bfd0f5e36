import { makeAutoObservable } from 'mobx';
import { pause } from '../../../../base/waiting';
import type { LedPanelWiring, MusicType } from '../../../../device/enumerations';
import { mostPixels } from '../../../../device/families/mostPixels';
import { defaultMusicConfig, type MusicConfig } from '../../../../device/records/MusicConfig';
import type { Light } from '../../../../light/Light';
import { saveTo } from '../../../../light/settings/saveTo';
import { musicConfigOf } from '../musicConfigOf';

/** Over the cloud, a light needs time to arrange itself anew. */
const REARRANGING_MS = 2000;

/** How the pixels lie that show music, until it is saved. */
export class MusicLayoutModel {
  readonly #light: Light;
  kind: MusicType;
  width: number;
  height: number;
  wiring: LedPanelWiring;

  constructor(light: Light) {
    this.#light = light;
    const { kind, matrixSize, wiring } = this.#stored;
    this.kind = kind;
    this.width = matrixSize.width;
    this.height = matrixSize.height;
    this.wiring = wiring;
    makeAutoObservable(this);
  }

  get #stored(): MusicConfig {
    return musicConfigOf(this.#light) ?? defaultMusicConfig();
  }

  get mostPixels(): number {
    return mostPixels(this.#light.model, this.#light.state.lightsDriverType);
  }

  get hasChanges(): boolean {
    const { kind, matrixSize, wiring } = this.#stored;
    return (
      kind !== this.kind ||
      matrixSize.width !== this.width ||
      matrixSize.height !== this.height ||
      wiring !== this.wiring
    );
  }

  /** What the light can drive beside the other side of the matrix; never nothing. */
  longestBeside(otherSide: number): number {
    return Math.max(Math.floor(this.mostPixels / Math.max(otherSide, 1)), 1);
  }

  set(changes: Partial<Pick<MusicLayoutModel, 'kind' | 'width' | 'height' | 'wiring'>>): void {
    Object.assign(this, changes);
  }

  /** Saves the layout, and has the light show what it makes of music. Gives whether the light has got the layout. */
  async save(): Promise<boolean> {
    const { kind, width, height, wiring } = this;
    const light = this.#light;
    const isSaved = await saveTo(
      light,
      async (device) => {
        await device.setMusicType(kind, { width, height }, wiring);
        if (light.isSlow) await pause(REARRANGING_MS);
      },
      () => !this.hasChanges,
    );
    return isSaved && light.change((device) => device.setLfxMode('rhythm', 1));
  }
}
