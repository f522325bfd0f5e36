import type { LfxLoopMode, LfxMode } from '../enumerations';

const oneOf =
  (...members: LfxMode[]) =>
  (mode: LfxMode): boolean =>
    members.includes(mode);

export const isWhiteMode = oneOf('solidColorW', 'regularW', 'rhythmW');
export const isSolidMode = oneOf('solidColor', 'solidColorW');
export const isMusicMode = oneOf('rhythm', 'rhythmW');
export const isBuiltInMode = oneOf('regular', 'regularW');

/** The loop through the built-in effects of the color or of the white side. */
export const loopModeOf = (isColorSide: boolean): LfxLoopMode =>
  isColorSide ? 'regular' : 'regularW';
