import { ALL_PORTS } from '../operations/LightPlace';
import { lightOperations, resetLfxWithPower } from '../operations/lights';
import { isAnyLit } from '../records/DeviceConfigData';
import type { OwnOperations } from './FamilyDescription';

export const carOperations: OwnOperations = {
  // Sent for every port: a lamp may be switched alone afterwards, so each has to know whether it is on.
  turnOnOff(context, on) {
    const step = lightOperations.turnOnOff(context, on);
    return step && { ...step, everyPort: context.ports === ALL_PORTS };
  },
  resetLfx(context, lfx, isOn) {
    const wasOn = context.ports === ALL_PORTS ? isAnyLit(context.device.config) : undefined;
    return resetLfxWithPower(context, lfx, isOn ?? wasOn);
  },
};
