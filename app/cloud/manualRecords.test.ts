/*
 * Checks that a device manual keeps all of its pages in order when one of them lacks a picture and
 * a description.
 */
import { expect, test } from 'vitest';
import { connectedApp } from './cloudFixture';
import { askForDeviceManual } from './manualRecords';

test('a page without words or picture keeps its place in a manual', async () => {
  const { client, cloud } = await connectedApp();
  const pages = [
    { title: 'Strips', image: null },
    { title: 'Lamps', image: 'lamp.png', description: 'Screw it in.' },
  ];
  const answer = { code: 0, payload: { title: 'Wires', pages } };
  cloud.trouble = { kind: 'garbled', text: JSON.stringify(answer) };
  const { payload } = await askForDeviceManual(client, 78);
  // The null image and the missing description both become empty strings; the second page stays as
  // it was sent.
  expect(payload?.pages).toEqual([{ title: 'Strips', image: '', description: '' }, pages[1]]);
});
