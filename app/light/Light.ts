import type { DeviceModel } from '../device/catalogue/DeviceModel';
import type { LightPlace } from '../device/operations/LightPlace';
import type { Device } from '../device/records/Device';
import type { LightState } from '../device/records/LightsConfigData';
import type { DeviceController } from '../device/session/DeviceController';
import type { DeviceTarget, LightAction } from '../device/session/DeviceTarget';

export type { LightState };

/**
 * Whether a light can be operated; `unknown` until somebody has looked for it or tried. One that is `unfinished` has to
 * get the rest of its firmware first.
 */
export type LightLink = 'unknown' | 'offline' | 'unfinished' | 'connecting' | 'connected';

/** What a page is for: one light, several as one, or a part of one. Pages never ask which. */
export interface Light {
  /** Another one for each part of a light. */
  readonly key: string;
  /** Never empty. */
  readonly name: string;
  readonly model: DeviceModel;
  readonly link: LightLink;
  /** Undefined while nobody knows. */
  readonly isOn: boolean | undefined;
  readonly state: LightState;
  /** Of each that hears what is changed now; the members of a group may differ in what they keep. */
  readonly states: readonly LightState[];
  /** While false, `state` is assumed: draw it, but send and delete nothing because of it. */
  readonly isStateKnown: boolean;
  /** The one whose record stands for all: of a group, a member that is there. */
  readonly speaker: Device | undefined;
  /** All behind it; stored colors and names hang on them. */
  readonly devices: readonly Device[];
  /** Devices of the light that don't hear what is changed now. */
  readonly absent: readonly Device[];
  /** Whether values come too slowly for a drag: its sliders then report when they are let go. */
  readonly isSlow: boolean;
  /** Whose settings and timers these are. Groups have none. */
  readonly controller: DeviceController | undefined;
  /** For those who connect, store and list lights. */
  readonly target: DeviceTarget;
  /** A part of the light: the same object each time. */
  part(place: LightPlace): Light;
  /** False if somebody didn't get it; the user has been told. */
  change(action: LightAction): Promise<boolean>;
}
