import { toJS } from 'mobx';
import type { Unsubscribe } from '../../../base/events';
import type { LightsConfigData } from '../../../device/records/LightsConfigData';
import { controllersOf } from '../../../device/session/DeviceTarget';
import { lightsAt } from '../../../device/session/lightsAt';
import { pendingChanges } from '../../../device/session/SentChanges';
import type { Light } from '../../../light/Light';
import { whenBack } from '../../../light/whenBack';

/** A trigger's light, shown by the channels for as long as somebody sets it. */
export class TriggerPreview {
  readonly #light: Light;
  readonly #stored: LightsConfigData;
  readonly #stopTrying: Unsubscribe;
  #isSaved = false;

  constructor(light: Light) {
    this.#light = light;
    this.#stored = toJS(light.state) as LightsConfigData;
    const records = controllersOf(light.target).flatMap((each) => lightsAt(each, light.target.at));
    this.#stopTrying = pendingChanges.tryOut(records.flatMap((each) => [each, each.lfx]));
    void light.change((device) => device.previewTriggerEffect());
  }

  async save(): Promise<boolean> {
    this.#isSaved = await this.#light.change((device) => device.storeTriggerEffect());
    return this.#isSaved;
  }

  /** However the page is left. */
  end(): void {
    this.#stopTrying();
    if (this.#isSaved) return;
    const light = this.#light;
    whenBack(light, () => void light.change((device) => device.leaveTriggerPreview(this.#stored)));
  }
}
