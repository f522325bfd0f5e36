import { runInAction } from 'mobx';
import { Fetched } from '../../../common/state/Fetched';
import { withBusy } from '../../../common/waiting/withBusy';
import type { ArtNetConfig } from '../../../device/records/ArtNetConfig';
import type { DeviceController } from '../../../device/session/DeviceController';
import { saveArtNetConfig } from '../../../device/session/saveArtNetConfig';
import { messages } from '../../../l10n/messages';

/** How a node listens to lighting desks: always as the node itself has just told. */
export class ArtNetModel {
  readonly config: Fetched<ArtNetConfig>;
  readonly #controller: DeviceController;

  constructor(controller: DeviceController) {
    const { device, operations } = controller;
    this.#controller = controller;
    this.config = new Fetched(async () => {
      const config = await operations.getArtNetConfig();
      // Outputs that it says nothing about have no universe.
      const counts = [...device.config.ports.keys()].map(
        (_, output) => config.portUniverseCounts[output] ?? 0,
      );
      return { ...config, portUniverseCounts: counts };
    });
  }

  async change(changes: Partial<ArtNetConfig>): Promise<void> {
    const { value } = this.config;
    if (!value) return;
    const config = { ...value, ...changes };
    const { done } = await withBusy(() => saveArtNetConfig(this.#controller, config), {
      text: messages.saving,
    });
    runInAction(() => {
      this.config.value = done ? config : undefined;
    });
    if (!done) await this.config.load();
  }
}
