/*
 * Tables that tie the names used in code to the numbers that can stand for them in files. Which of
 * the two a file holds is decided where a setting is declared, by `codeOf` and `codeOr` or by
 * `nameOf` and `nameOr`. So neither a number nor a name can be changed freely once files exist,
 * while the order of the lines carries no meaning.
 */
import { enumeration, type MemberOf } from '../../base/enumeration';

/** What a document was made as: it leads back to the editor that made it. */
export const DocumentCategory = enumeration('DocumentCategory', {
  basic: 0,
  musical: 1,
  image: 2,
  gif: 3,
  graffiti: 4,
  multiframeGraffiti: 5,
  text: 6,
  video: 7,
});
/**
 * The type has the name of the table, so one import brings both.
 */
export type DocumentCategory = MemberOf<typeof DocumentCategory>;

/** How a layer goes together with those below it. */
export const LayerBlendMode = enumeration('LayerBlendMode', {
  normal: 0,
  multiply: 1,
  difference: 2,
  subtract: 3,
  divide: 4,
});
export type LayerBlendMode = MemberOf<typeof LayerBlendMode>;

export const ExpandingShape = enumeration('ExpandingShape', {
  filledCircle: 0,
  outlinedCircle: 1,
  filledSquare: 2,
  outlinedSquare: 3,
  smiley: 4,
});
export type ExpandingShape = MemberOf<typeof ExpandingShape>;

/**
 * 'Diagonally Fade' uses `diagonalLeft` and stands in files with pattern 3.
 */
export const FadePattern = enumeration('FadePattern', {
  flat: 0,
  vertical: 1,
  horizontal: 2,
  diagonalLeft: 3,
  diagonalRight: 4,
  horizontalSymmetry: 5,
  verticalSymmetry: 6,
  circle: 7,
  hyper: 8,
  diamond: 9,
  plasma: 10,
});
export type FadePattern = MemberOf<typeof FadePattern>;

export const MotionDirection = enumeration('MotionDirection', { forward: 0, backward: 1 });
export type MotionDirection = MemberOf<typeof MotionDirection>;

export const FadeColorScheme = enumeration('FadeColorScheme', {
  red: 0,
  green: 1,
  blue: 2,
  rgb: 3,
  white: 4,
  half: 5,
});
export type FadeColorScheme = MemberOf<typeof FadeColorScheme>;

export const FallDirection = enumeration('FallDirection', { top: 0, bottom: 1, left: 2, right: 3 });
export type FallDirection = MemberOf<typeof FallDirection>;

/**
 * Files of 'Grid' hold the name, such as "outlinedOval", and not the number.
 */
export const GridShape = enumeration('GridShape', {
  outlinedOval: 0,
  filledOval: 1,
  outlinedRectangle: 2,
  filledRectangle: 3,
});
export type GridShape = MemberOf<typeof GridShape>;

export const ObjectShape3D = enumeration('ObjectShape3D', { cube: 0, pyramide3: 1, pyramide4: 2 });
export type ObjectShape3D = MemberOf<typeof ObjectShape3D>;

/**
 * The first four agree with `FallDirection`, but `TextScrollDirection` begins with `none` and so
 * has each of them one higher.
 */
export const WaveDirection = enumeration('WaveDirection', {
  top: 0,
  bottom: 1,
  left: 2,
  right: 3,
  topLeft: 4,
  topRight: 5,
  bottomLeft: 6,
  bottomRight: 7,
});
export type WaveDirection = MemberOf<typeof WaveDirection>;

export const TextScrollDirection = enumeration('TextScrollDirection', {
  none: 0,
  top: 1,
  bottom: 2,
  left: 3,
  right: 4,
});
export type TextScrollDirection = MemberOf<typeof TextScrollDirection>;

/** How one picture takes the place of another. */
export const SlideTransition = enumeration('SlideTransition', {
  none: 0,
  slideLeft: 3,
  slideRight: 4,
  slideUp: 1,
  slideDown: 2,
});
/**
 * The numbers don't follow the order of the lines: `slideLeft` is written as 3.
 */
export type SlideTransition = MemberOf<typeof SlideTransition>;
