import { familyOf } from '../../../device/families/familyOf';
import { ALL_PORTS } from '../../../device/operations/LightPlace';
import { portBits } from '../../../device/protocol';
import type { Light } from '../../../light/Light';
import { lightColors } from '../../../light/picture/lightColors';
import { namesOf } from '../slots/namesOf';

/** The light of each channel, in their order. */
export function channelLights(light: Light): readonly Light[] {
  const counts = light.devices.map(
    ({ model }) => familyOf(model).packets.channels?.channelCount ?? 1,
  );
  // Of several controllers, those that all of them have.
  return portBits.slice(0, Math.min(...counts)).map((ports) => light.part({ ports }));
}

/** What the user calls each of them. */
export function channelNames(light: Light): string[] {
  const { channels } = namesOf(light);
  return channelLights(light).map((_, index) => channels.nameOf(index));
}

/** None while it is off, or nobody knows. */
export const colorsOf = ({ isOn, state, model }: Light) =>
  isOn === true ? lightColors(state, model) : [];

/** The channels that are set as one with a part of a light. */
export function channelsOf(part: Light): readonly Light[] {
  const ports = part.target.at?.ports ?? ALL_PORTS;
  return channelLights(part).filter(({ target }) => (target.at?.ports ?? 0) & ports);
}
