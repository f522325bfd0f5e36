import { familyOf } from '../../../device/families/familyOf';
import { portBits } from '../../../device/protocol';
import type { Light } from '../../../light/Light';
import { lightColors } from '../../../light/picture/lightColors';

/** The light of each channel, in their order. */
export function channelLights(light: Light): readonly Light[] {
  const { channelCount = 1 } = familyOf(light.model).packets.channels ?? {};
  return portBits.slice(0, channelCount).map((ports) => light.part({ ports }));
}

/** None while it is off, or nobody knows. */
export const colorsOf = ({ isOn, state, model }: Light) =>
  isOn === true ? lightColors(state, model) : [];
