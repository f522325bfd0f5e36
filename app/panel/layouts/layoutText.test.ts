/*
 * Holds readLayout and writeLayout against each other: a file must come back character for
 * character, which includes the order of its keys and the ".0" of whole places. Then single fields
 * are changed to see what gets a default and what throws.
 */
import { expect, test } from 'vitest';
import type { DxfLayoutDiagram } from './LayoutDiagram';
import { readLayout, writeLayout } from './layoutText';

const panels =
  '{"name":"Stage","width":32,"height":16,"type":"regular","body":[{"id":3,"group_id":1,"width":16,"height":8,"top_left":{"x":4,"y":2},"wiring":11}]}';
const drawing =
  '{"name":null,"width":40,"height":20,"type":"dxf","body":[{"portNo":0,"pixels":[{"position":12,"x":12.0,"y":4.5}]}],"led_pixel_radius":"0.8"}';

test.each([panels, drawing])('files are written as they were read', (file) => {
  expect(writeLayout(readLayout(file))).toBe(file);
});

test('what a file leaves out is made up, and what can not be is refused', () => {
  // JSON.stringify drops keys that are undefined, so such a change removes the field from the
  // file.
  const read = (changes: object, file = panels) =>
    readLayout(JSON.stringify({ ...JSON.parse(file), ...changes }));
  const [panel] = JSON.parse(panels).body;
  const ids = (...given: (number | null)[]) => {
    const layout = read({ type: null, body: given.map((id) => ({ ...panel, id })) });
    return layout.kind === 'panels' && layout.ledPanels.map(({ id }) => id);
  };
  // The first 4 stays, the missing id becomes 5 and the repeated 4 becomes 6. An id of 0 is a real
  // one and is kept.
  expect(ids(4, null, 4, 0)).toEqual([4, 5, 6, 0]);
  expect((read({ led_pixel_radius: null }, drawing) as DxfLayoutDiagram).ledPixelRadius).toBe(0.5);

  expect(() => read({ width: 0 })).toThrow('width');
  expect(() => read({ body: [{ ...panel, height: 0 }] })).toThrow('height');
  expect(() => read({ body: [{ ...panel, wiring: 16 }] })).toThrow('wiring');
  expect(() => read({ body: undefined })).toThrow('list');
});
