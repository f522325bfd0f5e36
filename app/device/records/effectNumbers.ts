import type { LfxModeKey } from './LightsConfigData';

/**
 * What controllers of the first generations play has one number, be it an effect or a plain color. These
 * stand for something else than a built-in effect.
 */
export interface EffectNumbers {
  readonly solidColor: number;
  readonly white?: number;
  readonly own?: number;
  readonly firstWhite?: number;
  readonly firstMusic: number;
  /** Stands for a mode in which the light finds its effects by itself. */
  readonly auto?: number;
}

export function effectKey(effect: number, numbers: EffectNumbers, style: number): LfxModeKey {
  const { solidColor, white, own, auto, firstMusic, firstWhite = firstMusic } = numbers;
  if (effect === solidColor) return { modeType: 'solidColor', modeId: 1 };
  if (effect === white) return { modeType: 'solidColorW', modeId: 1 };
  if (effect === own) return { modeType: 'diy', modeId: style };
  if (effect === auto) return { modeType: 'regular', modeId: auto };
  if (effect >= firstMusic) return { modeType: 'rhythm', modeId: effect };
  // These controllers have no effect with the number 0, and show the first one instead.
  const modeId = Math.max(effect, 1);
  return { modeType: effect >= firstWhite ? 'regularW' : 'regular', modeId };
}

export function effectNumber({ modeType, modeId }: LfxModeKey, numbers: EffectNumbers): number {
  switch (modeType) {
    case 'solidColor':
      return numbers.solidColor;
    case 'solidColorW':
      return numbers.white ?? 1;
    case 'diy':
      return numbers.own ?? 1;
    default:
      return modeId;
  }
}
