import type { LfxLoopMode, LfxMode } from '../enumerations';

const oneOf =
  (...members: LfxMode[]) =>
  (mode: LfxMode): boolean =>
    members.includes(mode);

export const isWhiteMode = oneOf('solidColorW', 'regularW', 'rhythmW');
export const isSolidMode = oneOf('solidColor', 'solidColorW');
export const isMusicMode = oneOf('rhythm', 'rhythmW');
export const isBuiltInMode = oneOf('regular', 'regularW');

/** What one light has stored under a number, with a brightness, colors and a speed of its own. */
export const isStoredMode = oneOf('favorite', 'recScene', 'playlist');

/** Loops through effects that lights have built in. */
export type BuiltInLoop = Exclude<LfxLoopMode, 'single' | 'favorite'>;

/** The loop through the built-in effects of the color or of the white side, or through its music. */
export function loopModeOf(isColorSide: boolean, isMusic: boolean): BuiltInLoop {
  if (isMusic) return isColorSide ? 'rhythm' : 'rhythmW';
  return isColorSide ? 'regular' : 'regularW';
}

export type Side = 'color' | 'white';

/** What lights up, as far as only one of both does. */
export function sideOf(mode: LfxMode | LfxLoopMode): Side | undefined {
  return sides[mode];
}

const sides: Readonly<Partial<Record<LfxMode | LfxLoopMode, Side>>> = {
  solidColor: 'color',
  regular: 'color',
  rhythm: 'color',
  diy: 'color',
  diyGradient: 'color',
  solidColorW: 'white',
  regularW: 'white',
  rhythmW: 'white',
};
