/*
 * Gives a group member that can't show colors, or can't show white, a set of operations that
 * splits each command between the light and its record. It starts from the member's own operations
 * and replaces those that concern the missing side with ones from `bindOperations` that are only
 * noted. For modes and effects the choice is made at the time of the call, by `sideOf` and by
 * whether somebody stands in already.
 */
import type { LfxLoopMode, LfxMode } from '../enumerations';
import type { DeviceOperations } from '../operations/DeviceOperations';
import type { LightPlace } from '../operations/LightPlace';
import { sideOf } from '../records/lfxModes';
import { bindOperations } from './bindOperations';
import type { DeviceController } from './DeviceController';
import type { DeviceGroup } from './DeviceGroup';
import { lightsAt } from './lightsAt';
import { missingSide } from './nearestLook';
import { standsIn } from './standIns';

/**
 * The operations of a member that hears its group's commands by itself. What would leave the member dark only changes
 * its record, from which `tellNearest` goes on.
 */
export function nearestOperations(
  member: DeviceController,
  group: DeviceGroup,
  at?: LightPlace,
): DeviceOperations {
  const device = member.at(at);
  const [lights] = lightsAt(member, at);
  // If the place has no record, `missing` is undefined as well, and the member keeps its own
  // operations.
  const missing = lights && missingSide(member.device, lights);
  if (!missing) return device;
  const noted = bindOperations({ controller: member, place: at ?? {}, isOnlyNoted: true });
  const { setSolidColor, setSolidColorTemp, setLfxColorTemp } = noted;
  const { setSolidWhiteBrightness, setWhiteLightBrightness } = noted;
  // A mode that belongs to neither side counts as shown, because `missing` is certainly set from
  // here on.
  const isShownBy = (mode: LfxMode | LfxLoopMode) => sideOf(mode) !== missing;
  /** Who stands in already needn't be told so again. */
  const note = async (work: () => Promise<void>) => {
    if (!standsIn(member, group, at)) await work();
  };
  // Effects in white are as bright as those in colors.
  const setBrightness = (fraction: number) =>
    isShownBy(lights.lfx.modeType) && !standsIn(member, group, at)
      ? device.setWhiteLightBrightness(fraction)
      : noted.setLightsBrightness(fraction);
  // The order matters: the replacements come after the spread, or the member's own operations
  // would win.
  return {
    ...device,
    ...(missing === 'color'
      ? { setSolidColor, setLightsBrightness: setBrightness }
      : { setSolidColorTemp, setLfxColorTemp, setSolidWhiteBrightness, setWhiteLightBrightness }),
    setLfxMode: (...mode) =>
      isShownBy(mode[0]) ? device.setLfxMode(...mode) : note(() => noted.setLfxMode(...mode)),
    setLfxLoopMode: (...mode) =>
      isShownBy(mode[0])
        ? device.setLfxLoopMode(...mode)
        : note(() => noted.setLfxLoopMode(...mode)),
    // An effect carries more than its mode, such as speed. So the light gets all of it under the
    // mode that it has now, and the new mode is only noted. `own` is read first, because noting
    // changes the record that it comes from.
    async resetLfx(lfx, isOn) {
      const { modeType, modeId } = lfx;
      if (isShownBy(modeType)) return device.resetLfx(lfx, isOn);
      const own = { modeType: lights.lfx.modeType, modeId: lights.lfx.modeId };
      await Promise.all([
        device.resetLfx({ ...lfx, ...own }, isOn),
        note(() => noted.setLfxMode(modeType, modeId)),
      ]);
    },
  };
}
