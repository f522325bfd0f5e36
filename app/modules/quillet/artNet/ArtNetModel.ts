/*
 * Holds the Art-Net settings of a node and saves changes to them. Reading goes through `config`,
 * which also loads again when `onChangedElsewhere` calls for it. A change reads the node afresh,
 * merges, saves, and then puts the result into `config`, or loads again if that failed. While the
 * light is lent, the settings come from the lending and can't be saved.
 */
import { runInAction } from 'mobx';
import { WordedException } from '../../../base/WordedException';
import { Fetched } from '../../../common/state/Fetched';
import { withBusy } from '../../../common/waiting/withBusy';
import type { ArtNetConfig } from '../../../device/records/ArtNetConfig';
import { artNetText } from '../../../device/records/recordTexts';
import type { DeviceController } from '../../../device/session/DeviceController';
import { logAnswer } from '../../../device/session/logReport';
import { saveArtNetConfig } from '../../../device/session/saveArtNetConfig';
import { messages } from '../../../l10n/messages';
import { shownName } from '../../../light/shownName';
import { settingsWhileLent } from '../../../panel/output/borrowedLight';
import type { Lifetime } from '../../../shell/Lifetime';
import { PlatformService } from '../../../shell/platform';
import { services } from '../../../shell/services';
import { onChangedElsewhere } from '../onChangedElsewhere';

/** How a node listens to lighting desks: always as the node itself has just told. */
export class ArtNetModel {
  readonly config: Fetched<ArtNetConfig>;
  readonly #controller: DeviceController;

  constructor(controller: DeviceController, lifetime: Lifetime) {
    this.#controller = controller;
    this.config = new Fetched(() => this.#read());
    lifetime.add(onChangedElsewhere(controller, () => void this.config.load()));
  }

  get #whileLent(): ArtNetConfig | undefined {
    return settingsWhileLent(this.#controller, services.get(PlatformService).locks);
  }

  /** Of the outputs that it reports; those that it says no universe of have none. */
  async #read(): Promise<ArtNetConfig> {
    const { operations } = this.#controller;
    const config = this.#whileLent ?? (await operations.getArtNetConfig());
    logAnswer(this.#controller.device, () => artNetText(config));
    return this.#shown(config);
  }

  #shown(config: ArtNetConfig): ArtNetConfig {
    const outputs = [...this.#controller.device.config.ports.keys()];
    // One count for each port: three ports and counts of [4, 2] give [4, 2, 0], and with two ports
    // a third count is left out.
    const counts = outputs.map((_, output) => config.portUniverseCounts[output] ?? 0);
    return { ...config, portUniverseCounts: counts };
  }

  /** The node takes all settings at once: what others have changed meanwhile stays. */
  async change(changesOf: (config: ArtNetConfig) => Partial<ArtNetConfig>): Promise<void> {
    const { device, operations } = this.#controller;
    const save = async () => {
      // Checked before the first command, so a change to a lent light ends without asking the
      // node.
      if (this.#whileLent) {
        throw new WordedException('A phone draws on it', messages.deviceInUse(shownName(device)));
      }
      const now = await operations.getArtNetConfig();
      const shown = this.#shown(now);
      // `changesOf` sees the shown form, so counts that it gives must have one entry for each
      // port: the others are appended behind them. With two ports and [1, 1, 1, 1] from the node,
      // the last two go back as they came.
      const changed = { ...shown, ...changesOf(shown) };
      // The node may have more outputs than it reports.
      const others = now.portUniverseCounts.slice(shown.portUniverseCounts.length);
      const portUniverseCounts = [...changed.portUniverseCounts, ...others];
      await saveArtNetConfig(this.#controller, { ...changed, portUniverseCounts });
      return changed;
    };
    const outcome = await withBusy(save, { text: messages.saving });
    // After an `await`, MobX needs a new action for the change. A failed save leaves open what the
    // node has now, so the value is cleared until it is loaded.
    runInAction(() => {
      this.config.value = outcome.done ? outcome.value : undefined;
    });
    if (!outcome.done) await this.config.load();
  }
}
