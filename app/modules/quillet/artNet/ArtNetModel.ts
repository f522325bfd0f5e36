import { runInAction } from 'mobx';
import { WordedException } from '../../../base/WordedException';
import { Fetched } from '../../../common/state/Fetched';
import { withBusy } from '../../../common/waiting/withBusy';
import type { ArtNetConfig } from '../../../device/records/ArtNetConfig';
import type { DeviceController } from '../../../device/session/DeviceController';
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

  /** Outputs that the node says nothing about have no universe. */
  async #read(): Promise<ArtNetConfig> {
    const { device, operations } = this.#controller;
    const config = this.#whileLent ?? (await operations.getArtNetConfig());
    const counts = [...device.config.ports.keys()].map(
      (_, output) => config.portUniverseCounts[output] ?? 0,
    );
    return { ...config, portUniverseCounts: counts };
  }

  /** The node takes all settings at once: what others have changed meanwhile stays. */
  async change(changesOf: (config: ArtNetConfig) => Partial<ArtNetConfig>): Promise<void> {
    const { device } = this.#controller;
    const save = async () => {
      if (this.#whileLent) {
        throw new WordedException('A phone draws on it', messages.deviceInUse(shownName(device)));
      }
      const now = await this.#read();
      const config = { ...now, ...changesOf(now) };
      await saveArtNetConfig(this.#controller, config);
      return config;
    };
    const outcome = await withBusy(save, { text: messages.saving });
    runInAction(() => {
      this.config.value = outcome.done ? outcome.value : undefined;
    });
    if (!outcome.done) await this.config.load();
  }
}
