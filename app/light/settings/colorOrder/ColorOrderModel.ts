import { makeAutoObservable } from 'mobx';
import { ColorChannel, type ColorChannelType } from '../../../device/enumerations';
import {
  type ColorChannelOrder,
  colorChannelOrders,
} from '../../../device/records/ColorChannelOrder';

/** What is known of a light before anyone has looked at it. */
export interface Wiring {
  type: ColorChannelType;
  /** The pixels may have one channel more than colors. */
  mayHaveSpare: boolean;
}

/** The user sees none of the colors that were offered. */
const NONE_OF_THESE = 'none';

export type Answer = ColorChannel | typeof NONE_OF_THESE;

const USUAL_COUNT = 5;
const COUNT_WITH_SPARE = 6;

/**
 * Finds the order in which the channels of a light are wired: it is lit channel by channel, and the
 * user says what they see. What is left in the end needs no question.
 *
 * A light that may have a spare channel is first lit as if it had. Where there is none, the levels
 * shift from pixel to pixel, and it shows a mixture instead of a color.
 */
export class ColorOrderModel {
  readonly #wiring: Wiring;
  answers: readonly Answer[] = [];
  /** The answer to this step, until the user goes on. */
  chosen: Answer | undefined = undefined;

  constructor(wiring: Wiring) {
    this.#wiring = wiring;
    makeAutoObservable(this);
  }

  get options(): readonly Answer[] {
    const open = this.#colors.filter((color) => !this.answers.includes(color));
    return this.#wiring.mayHaveSpare && this.step === 1 ? [...open, NONE_OF_THESE] : open;
  }

  get step(): number {
    return this.answers.length + 1;
  }

  get stepCount(): number {
    return this.#colors.length - 1 + Number(this.#wasMixed);
  }

  get isLast(): boolean {
    return this.step >= this.stepCount && this.chosen !== NONE_OF_THESE;
  }

  /** The channel that is lit for this step, and of how many. */
  get lit(): [channel: ColorChannel, channelCount: number] {
    const first = this.#wiring.type === 'cw' ? ColorChannel.codeOf('cw') : 0;
    const place = this.answers.filter((answer) => answer !== NONE_OF_THESE).length;
    const hasSpare = this.#wiring.mayHaveSpare && !this.#wasMixed;
    return [ColorChannel.fromCode(first + place, 'red'), hasSpare ? COUNT_WITH_SPARE : USUAL_COUNT];
  }

  /** What all answers amount to, once the last one is chosen. */
  get order(): ColorChannelOrder | undefined {
    if (!this.chosen || !this.isLast) return undefined;
    const seen = [...this.answers, this.chosen].filter((answer) => answer !== NONE_OF_THESE);
    const rest = this.#colors.filter((color) => !seen.includes(color));
    const letters = [...seen, ...rest].map((color) => color.charAt(0)).join('');
    const { type, mayHaveSpare } = this.#wiring;
    const hasSpareBehind = type === 'rgbcw' && mayHaveSpare && !this.#wasMixed;
    const name = hasSpareBehind ? `${letters}x` : letters;
    return colorChannelOrders.find((order) => order === name);
  }

  choose(answer: Answer): void {
    this.chosen = answer;
  }

  next(): void {
    if (!this.chosen) return;
    this.answers = [...this.answers, this.chosen];
    this.chosen = undefined;
  }

  /** Asks again what was answered last. */
  back(): void {
    this.chosen = this.answers.at(-1);
    this.answers = this.answers.slice(0, -1);
  }

  get #wasMixed(): boolean {
    return this.answers[0] === NONE_OF_THESE;
  }

  get #colors(): readonly ColorChannel[] {
    const { type, mayHaveSpare } = this.#wiring;
    // Pixels that are white alone have three channels, too.
    const letters = type === 'w' ? 'rgb' : type;
    const colors = ColorChannel.members.filter((color) => letters.includes(color.charAt(0)));
    const mayBeDark = type === 'cw' && mayHaveSpare && !this.#wasMixed;
    return mayBeDark ? [...colors, 'x'] : colors;
  }
}
