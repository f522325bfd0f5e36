/*
 * Lays down how a text's settings stand in documents, and derives the type of its parameters from
 * that layout.
 */
import { enumeration } from '../../../base/enumeration';
import {
  bool,
  color,
  fields,
  nameOr,
  number,
  or,
  perhaps,
  real,
  type ValueOf,
  words,
} from '../stored';

export const TextScrollDirection = enumeration('TextScrollDirection', {
  none: 0,
  top: 1,
  bottom: 2,
  left: 3,
  right: 4,
});

/**
 * Files hold the direction by name, not by number; a missing or unknown one reads as `left`.
 */
export const storedText = fields({
  text: words,
  fontSize: number,
  fontFamily: perhaps(words),
  position: real,
  color,
  /** Of a built-in gradient. */
  gradientId: perhaps(number),
  backgroundColor: perhaps(color),
  bold: bool,
  italic: bool,
  speed: or(0.5, real),
  direction: nameOr('left', TextScrollDirection),
  backAndForth: or(false, bool),
});
export type TextParams = ValueOf<typeof storedText>;
