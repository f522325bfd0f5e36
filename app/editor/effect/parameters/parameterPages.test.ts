/*
 * Checks the parameter pages against newly made animations: a control may change only settings
 * that the animation has, and must be able to show its present value. The Grid tests look at
 * sliders that write two settings at once.
 */
import { describe, expect, test } from 'vitest';
import {
  type AnimationName,
  creativeNames,
  musicNames,
  newAnimation,
} from '../../../panel/animations/animations';
import { changeSettings } from '../../../panel/documents/changeSettings';
import { parameterPages } from './parameterPages';
import type { Row } from './rows';

/**
 * Only the ranges of Knight Rider depend on it: they end at 16 for the width and 8 for the height.
 */
const panel = { width: 16, height: 8 };

const rowsOf = (name: AnimationName, parameters = {}) =>
  parameterPages(newAnimation(name, parameters), panel).flatMap(({ rows }) => rows);

/** All that a control can come to, as far as it matters. */
function changesOf(row: Row): object[] {
  // A slider is tried at both ends and a choice with each of its values. Which color is used
  // doesn't matter, as the test compares only the keys of the result.
  switch (row.kind) {
    case 'slider':
      return row.range.map((end) => row.change(end));
    case 'range':
      return [row.change(row.range)];
    case 'choice':
      return row.choices.map(({ value }) => row.change(value as never));
    case 'switch':
      return [row.change(!row.value)];
    case 'color':
      return [row.change(0xff123456)];
  }
}

test.each([...creativeNames, ...musicNames])(
  '%s is set by controls that show what is set',
  (name) => {
    const { parameters } = newAnimation(name);
    const rows = rowsOf(name);
    expect(rows.length).toBeGreaterThan(0);
    for (const row of rows) {
      for (const change of changesOf(row)) {
        // The animation may have more parameters than the row changes, but a key that it lacks,
        // such as a misspelt one, fails.
        expect(Object.keys(parameters)).toEqual(expect.arrayContaining(Object.keys(change)));
      }
      if (row.kind === 'choice') expect(row.choices.map(({ value }) => value)).toContain(row.value);
      if (row.kind !== 'slider') continue;
      const [least, most] = row.range;
      const isShown = row.value >= least && row.value <= most;
      // A bar may be longer than this small panel is wide.
      expect(isShown || name === 'Knight Rider', row.label).toBe(true);
    }
  },
);

describe('of a grid', () => {
  const slider = (label: string, parameters = {}) => {
    const row = rowsOf('Grid', parameters).find((each) => 'label' in each && each.label === label);
    // `expect.fail` throws, so the tests below get a slider without checking its kind themselves.
    return row?.kind === 'slider' ? row : expect.fail();
  };

  test('a speed of 0 stops it, and it keeps a speed for later', () => {
    expect(slider('zoomSpeed').change(0)).toEqual({ zoomable: false, zoomSpeed: 1 });
    expect(slider('zoomSpeed').change(7)).toEqual({ zoomable: true, zoomSpeed: 7 });
    expect(slider('zoomSpeed', { zoomable: false, zoomSpeed: 7 }).value).toBe(0);
  });

  test('shapes are as far apart in both directions', () => {
    const grid = newAnimation('Grid', { horizSpacing: 5, vertSpacing: 9 });
    // The spacings start at 5 and 9, so the test would notice if only one of them were written.
    const { parameters } = changeSettings(grid, slider('spacing').change(12));
    expect([parameters.horizSpacing, parameters.vertSpacing]).toEqual([12, 12]);
  });
});
