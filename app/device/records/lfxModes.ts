import type { LfxLoopMode, LfxMode } from '../enumerations';

const oneOf =
  (...members: LfxMode[]) =>
  (mode: LfxMode): boolean =>
    members.includes(mode);

export const isWhiteMode = oneOf('solidColorW', 'regularW', 'rhythmW');
export const isColorMode = oneOf('solidColor', 'regular', 'rhythm');
export const isSolidMode = oneOf('solidColor', 'solidColorW');
export const isMusicMode = oneOf('rhythm', 'rhythmW');
export const isBuiltInMode = oneOf('regular', 'regularW');
export const isDiyMode = oneOf('diy', 'diyGradient');
/** The effect's number is a slot of a list of the user's own. */
export const isUserListMode = oneOf('diy', 'diyGradient', 'favorite');
/** The effect's number is that of a scene or playlist kept on the controller. */
export const isStoredMode = oneOf('recScene', 'playlist');

/** The mode of music effects on the color or on the white side of a page. */
export const musicModeOf = (isColorSide: boolean): LfxMode => (isColorSide ? 'rhythm' : 'rhythmW');

/** The loop through the built-in effects of the color or of the white side. */
export const loopModeOf = (isColorSide: boolean): LfxLoopMode =>
  isColorSide ? 'regular' : 'regularW';
