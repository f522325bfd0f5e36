/*
 * Plays through the questions that find out how a light is wired, with answers fixed beforehand.
 * `find` walks forward through a whole series and gathers what was lit for each question, and the
 * table compares this and the resulting order. The last test walks back and checks that earlier
 * answers and questions return.
 */
import { expect, test } from 'vitest';
import type { ColorChannelOrder } from '../../../device/records/ColorChannelOrder';
import { type Answer, ColorOrderModel, type Wiring } from './ColorOrderModel';

/** Answers as somebody does who looks at the light, and tells what was lit for it. */
function find(wiring: Wiring, sees: readonly Answer[]) {
  const model = new ColorOrderModel(wiring);
  const lit: string[] = [];
  for (const [index, answer] of sees.entries()) {
    // Keeps the table honest: an answer that the model doesn't offer at this step fails here, not
    // later as a puzzling order.
    expect(model.options).toContain(answer);
    lit.push(model.lit.join(' '));
    model.choose(answer);
    // Asked after the choice, because the answer can change how many steps there are: `rgbcw` is
    // done after four answers, but needs five when the first is `none`.
    expect(model.isLast).toBe(index === sees.length - 1);
    if (!model.isLast) model.next();
  }
  expect(model.step).toBe(model.stepCount);
  return { order: model.order, lit };
}

test.each<[Wiring['type'], boolean, Answer[], ColorChannelOrder, string]>([
  ['rgb', false, ['green', 'red'], 'grb', 'red 5, green 5'],
  ['w', false, ['blue', 'green'], 'bgr', 'red 5, green 5'],
  ['rgbw', false, ['ww', 'red', 'blue'], 'wrbg', 'red 5, green 5, blue 5'],
  ['cw', false, ['ww'], 'wc', 'cw 5'],
  ['cw', true, ['x', 'ww'], 'xwc', 'cw 6, ww 6'],
  ['cw', true, ['none', 'ww'], 'wc', 'cw 6, cw 5'],
  ['rgbcw', true, ['green', 'red', 'blue', 'cw'], 'grbcwx', 'red 6, green 6, blue 6, cw 6'],
  [
    'rgbcw',
    true,
    ['none', 'green', 'red', 'blue', 'ww'],
    'grbwc',
    'red 6, red 5, green 5, blue 5, cw 5',
  ],
])('a %s light, spare channel possible: %s, that shows %j, is wired %s', (...row) => {
  const [type, mayHaveSpare, sees, order, lit] = row;
  // The order lists the answers as they were given, then what is left over: `green`, `red` give
  // `gr`, and `b` follows unasked. `none` adds no letter; the same color is lit again, with 5 in
  // place of 6.
  expect(find({ type, mayHaveSpare }, sees)).toEqual({ order, lit: lit.split(', ') });
});

test('who goes back is asked again, with the last answer chosen', () => {
  const model = new ColorOrderModel({ type: 'rgbcw', mayHaveSpare: true });
  model.choose('none');
  model.next();
  model.choose('green');
  model.next();
  // `green` has been used up, and `none` can't be chosen after the first question.
  expect(model.options).toEqual(['red', 'blue', 'cw', 'ww']);
  model.back();
  expect(model.chosen).toBe('green');
  expect(model.lit).toEqual(['red', 5]);
  model.back();
  expect(model.chosen).toBe('none');
  expect(model.lit).toEqual(['red', 6]);
  // Going back also returns what later answers had taken away: six options again, not four.
  expect(model.options).toHaveLength(6);
});
