import { makeAutoObservable, runInAction } from 'mobx';
import { showConfirmDialog } from '../../../common/dialog/showConfirmDialog';
import type { LedPanelConfig } from '../../../device/records/LedPanelLayoutConfig';
import { messages } from '../../../l10n/messages';
import { effectsTab } from '../../../light/effects/effectsTab';
import { type FavoriteSlots, openFavorites } from '../../../light/favorites/FavoriteSlots';
import { TabsModel } from '../../../light/frame/TabsModel';
import type { Light } from '../../../light/Light';
import { saveTo } from '../../../light/settings/saveTo';
import type { Lifetime } from '../../../shell/Lifetime';
import { panelConfigOf } from './panelConfigOf';

/** Long enough to read what is lost. */
const CONFIRM_DELAY_MS = 3000;

/** The panel that hangs on a matrix. Its favorites are frames for one size, and go with it. */
export class PanelLayout {
  readonly #light: Light;
  readonly #favorites: FavoriteSlots;
  /** What its favorites were made for, as long as something of a new panel is missing. */
  #before: LedPanelConfig | undefined;
  isSaving = false;

  constructor(light: Light, lifetime: Lifetime) {
    this.#light = light;
    this.#favorites = openFavorites(new TabsModel(light, [effectsTab], lifetime), lifetime);
    makeAutoObservable(this);
  }

  get panel(): LedPanelConfig | undefined {
    return panelConfigOf(this.#light);
  }

  /** Whether the matrix has it now. If not, the user has been told, and can try again. */
  async save(wanted: LedPanelConfig): Promise<boolean> {
    const before = this.#before ?? this.panel;
    const isResized = before && (before.width !== wanted.width || before.height !== wanted.height);
    if (isResized && !(await askForNewSize())) return false;
    this.#setSaving(true);
    try {
      // A matrix that keeps its panel keeps what was made for it, too.
      const isDone = (await this.#give(wanted)) && (!isResized || (await this.#dropFavorites()));
      this.#before = isDone ? undefined : before;
      return isDone;
    } finally {
      this.#setSaving(false);
    }
  }

  async #dropFavorites(): Promise<boolean> {
    const lost = this.#favorites.favorites.map(({ favId }) => favId);
    return lost.length === 0 || this.#favorites.remove(lost);
  }

  #setSaving(isSaving: boolean): void {
    runInAction(() => {
      this.isSaving = isSaving;
    });
  }

  #give(wanted: LedPanelConfig): Promise<boolean> {
    const sides = ['width', 'height', 'wiring'] as const;
    return saveTo(
      this.#light,
      (device) => device.setLedPanelLayout(wanted),
      () => sides.every((side) => this.panel?.[side] === wanted[side]),
    );
  }
}

async function askForNewSize(): Promise<boolean> {
  const isSure = await showConfirmDialog({
    title: messages.note,
    content: messages.panelSizeChangeInvalidatesFavorites,
    confirmDelay: CONFIRM_DELAY_MS,
  });
  return isSure === true;
}
