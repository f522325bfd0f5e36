import { familyOf } from '../../../device/families/familyOf';
import { ALL_PORTS } from '../../../device/operations/LightPlace';
import type { ColorChannelOrder } from '../../../device/records/ColorChannelOrder';
import { orderOfOutput } from '../../../device/records/outputSettings';
import type { Light } from '../../Light';

/** In which order the channels of a light are wired, or those of one of its outputs. */
export function orderOf({ model, state, target, controller }: Light): ColorChannelOrder {
  const output = target.at?.ports;
  return output !== undefined && familyOf(model).outputs?.includes(output)
    ? orderOfOutput(controller?.device.config.extra, output)
    : state.colorChannelOrder;
}

/** The parts of a light that are wired apart: itself alone, as a rule. */
export function outputsOf(light: Light): readonly Light[] {
  const { model, target, controller } = light;
  const { outputs, whole } = familyOf(model);
  const reported =
    whole.ports === ALL_PORTS ? [...(controller?.device.config.ports.keys() ?? [])] : [];
  const ports = target.at ? [] : (outputs ?? reported);
  return ports.length > 1 ? ports.map((port) => light.part({ ports: port })) : [light];
}
