import { toJS } from 'mobx';
import type { LightsConfigData } from '../../../device/records/LightsConfigData';
import type { Light } from '../../../light/Light';
import { whenBack } from '../../../light/whenBack';

/** A trigger's light, shown by the channels for as long as somebody sets it. */
export class TriggerPreview {
  readonly #light: Light;
  readonly #stored: LightsConfigData;
  #isSaved = false;

  constructor(light: Light) {
    this.#light = light;
    this.#stored = toJS(light.state) as LightsConfigData;
    void light.change((device) => device.previewTriggerEffect());
  }

  async save(): Promise<boolean> {
    this.#isSaved = await this.#light.change((device) => device.storeTriggerEffect());
    return this.#isSaved;
  }

  /** However the page is left. */
  end(): void {
    if (this.#isSaved) return;
    const light = this.#light;
    whenBack(light, () => void light.change((device) => device.leaveTriggerPreview(this.#stored)));
  }
}
