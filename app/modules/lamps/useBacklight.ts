import { useEffect, useRef } from 'react';
import { familyOf } from '../../device/families/familyOf';
import type { LfxModeKey } from '../../device/records/LightsConfigData';
import type { Light } from '../../light/Light';

/** What a light shows of which nothing else is known. */
const firstEffect: LfxModeKey = { modeType: 'regular', modeId: 1 };

export interface Backlight {
  isOn: boolean;
  toggle: () => void;
}

/** Some light a wall or a screen from behind as they see fit. For an `observer`. */
export function useBacklight(light: Light): Backlight | undefined {
  const { modeType, modeId } = light.state.lfx;
  const { autoEffect } = familyOf(light.model);
  const isOn = modeType === 'regular' && modeId === autoEffect;
  const before = useRef<LfxModeKey>(undefined);
  useEffect(() => {
    if (!isOn) before.current = { modeType, modeId };
  }, [isOn, modeType, modeId]);
  if (autoEffect === undefined) return undefined;
  return {
    isOn,
    toggle() {
      const { current = light.state.lastEffects?.[0] ?? firstEffect } = before;
      void light.change((device) =>
        isOn
          ? device.setLfxMode(current.modeType, current.modeId)
          : device.setLfxMode('regular', autoEffect),
      );
    },
  };
}
