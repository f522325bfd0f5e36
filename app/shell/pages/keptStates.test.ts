/*
 * Checks that the same area and key give back the very same object, while another area, or a
 * forgotten one, gets a new state.
 */
import { expect, it } from 'vitest';
import { forgetStates, keptState } from './keptStates';

it('hands a state to the next page of its kind, until its area is forgotten', () => {
  const create = () => ({ tab: 0 });
  const first = keptState('scene', 'effects', create);
  first.tab = 2;
  expect(keptState('scene', 'effects', create)).toBe(first);
  expect(keptState('car', 'effects', create).tab).toBe(0);
  forgetStates('scene');
  expect(keptState('scene', 'effects', create).tab).toBe(0);
});
