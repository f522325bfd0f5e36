import { carLightZones } from '../../../device/families/carZones';
import type { Light, LightState } from '../../../light/Light';

/** Has a lamp show what is known of it: it may have been told something else together with others. */
export function showAgain(lamp: Light, shown: LightState = lamp.state): Promise<boolean> {
  const { lfx, isLightOn, lfxLoopMode } = shown;
  if (lamp.target.at?.ports === carLightZones.all.ports) {
    // All lamps together have colors and no effects; whether they are lit is a matter of each.
    return lamp.change((device) => device.resetLfx({ ...lfx, modeType: 'solidColor', modeId: 1 }));
  }
  return lamp.change((device) =>
    Promise.all([
      device.resetLfx(lfx, isLightOn),
      // A whole effect ends the loop.
      lfxLoopMode !== 'single' && device.setLfxLoopMode(lfxLoopMode),
    ]),
  );
}
