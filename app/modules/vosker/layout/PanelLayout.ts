import { showConfirmDialog } from '../../../common/dialog/showConfirmDialog';
import type { LedPanelConfig } from '../../../device/records/LedPanelLayoutConfig';
import { messages } from '../../../l10n/messages';
import { effectsTab } from '../../../light/effects/effectsTab';
import { type FavoriteSlots, openFavorites } from '../../../light/favorites/FavoriteSlots';
import { TabsModel } from '../../../light/frame/TabsModel';
import type { Light } from '../../../light/Light';
import { saveTo } from '../../../light/settings/saveTo';
import type { Lifetime } from '../../../shell/Lifetime';

/** Long enough to read what is lost. */
const CONFIRM_DELAY_MS = 3000;

/** The panel that hangs on a matrix. Its favorites are frames for one size, and go with it. */
export class PanelLayout {
  readonly #light: Light;
  readonly #favorites: FavoriteSlots;

  constructor(light: Light, lifetime: Lifetime) {
    this.#light = light;
    this.#favorites = openFavorites(new TabsModel(light, [effectsTab], lifetime), lifetime);
  }

  /** None until somebody has set it up. */
  get panel(): LedPanelConfig | undefined {
    const panel = this.#light.controller?.device.config.ledPanelLayout?.panel;
    return panel && panel.width * panel.height > 0 ? panel : undefined;
  }

  /** Whether the matrix has it now. Whoever has been told of a problem can try again. */
  async save(wanted: LedPanelConfig): Promise<boolean> {
    const { panel } = this;
    const isOther = panel && (panel.width !== wanted.width || panel.height !== wanted.height);
    const lost = isOther ? this.#favorites.favorites.map(({ favId }) => favId) : [];
    if (isOther && !(await askForNewSize())) return false;
    const isSaved = await saveTo(
      this.#light,
      (device) => device.setLedPanelLayout(wanted),
      () => isSame(this.panel, wanted),
    );
    // A matrix that keeps its panel keeps what was made for it, too.
    return isSaved && (lost.length === 0 || this.#favorites.remove(lost));
  }
}

const isSame = (panel: LedPanelConfig | undefined, wanted: LedPanelConfig) =>
  panel?.width === wanted.width && panel.height === wanted.height && panel.wiring === wanted.wiring;

async function askForNewSize(): Promise<boolean> {
  const isSure = await showConfirmDialog({
    title: messages.note,
    content: messages.panelSizeChangeInvalidatesFavorites,
    confirmDelay: CONFIRM_DELAY_MS,
  });
  return isSure === true;
}
