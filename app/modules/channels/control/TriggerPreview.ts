import { toJS } from 'mobx';
import type { Unsubscribe } from '../../../base/events';
import type { LightsConfigData } from '../../../device/records/LightsConfigData';
import { controllersOf } from '../../../device/session/DeviceTarget';
import { lightsAt } from '../../../device/session/lightsAt';
import { pendingChanges } from '../../../device/session/SentChanges';
import type { Light } from '../../../light/Light';
import { whenBack } from '../../../light/whenBack';
import { whileShown } from '../../../shell/pages/whileShown';

/** The app may be in sight while something lies over the page, from which the light is set, too. */
const inApp = { onTop: true };

/** A trigger's light, shown by the channels for as long as somebody sets it. */
export class TriggerPreview {
  readonly #light: Light;
  readonly #stored: LightsConfigData;
  readonly #stopTrying: Unsubscribe;
  readonly #stopShowing: Unsubscribe;
  #isSaved = false;
  #isOver = false;

  constructor(light: Light) {
    this.#light = light;
    this.#stored = this.#shown;
    const records = controllersOf(light.target).flatMap((each) => lightsAt(each, light.target.at));
    this.#stopTrying = pendingChanges.tryOut(records.flatMap((each) => [each, each.lfx]));
    // Phones close hidden apps without a word: the channels would go on showing it.
    this.#stopShowing = whileShown(inApp, () => {
      void light.change((device) => device.previewTriggerEffect());
      return () => this.#leave();
    });
  }

  async save(): Promise<boolean> {
    this.#isSaved = await this.#light.change((device) => device.storeTriggerEffect());
    return this.#isSaved;
  }

  /** However the page is left. */
  end(): void {
    this.#stopTrying();
    this.#isOver = true;
    this.#stopShowing();
  }

  get #shown(): LightsConfigData {
    return toJS(this.#light.state) as LightsConfigData;
  }

  /** What was tried out is kept for people who come back. */
  #leave(): void {
    if (this.#isSaved) return;
    const light = this.#light;
    const lights = this.#isOver ? this.#stored : this.#shown;
    whenBack(light, () => void light.change((device) => device.leaveTriggerPreview(lights)));
  }
}
