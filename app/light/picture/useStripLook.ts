import { useRef } from 'react';
import { sharedTime } from '../../common/canvas/Drawing';
import { wantsStillness } from '../../common/motion/wantsStillness';
import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import type { LightState } from '../Light';
import { lightAppearance } from './lightAppearance';
import type { StripLook } from './strip/LiveStrip';
import { atRest, withPace } from './strip/Motion';

/**
 * What a light shows, as its pictures need it; nothing while it is off. Its effect runs once through
 * all pixels, if their number is given. For observers.
 */
export function useStripLook(
  lights: LightState | undefined,
  model: DeviceModel,
  pixelCount?: number,
  isOn = lights?.isLightOn,
): StripLook | undefined {
  const motion = useRef(atRest);
  if (!lights || !isOn) return undefined;
  const { pace, ...appearance } = lightAppearance(lights, model);
  motion.current = wantsStillness()
    ? { ...atRest, pace }
    : withPace(motion.current, pace, sharedTime());
  const runLength = pixelCount ?? appearance.runLength;
  return { ...appearance, runLength, motion: motion.current };
}

export const isMoving = (look: StripLook | undefined) => look !== undefined && look.motion.pace > 0;
