/*
 * Checks that giveBack clears the entry before it calls the host, so that a lightLent event that
 * arrives during the call is what stays in the map.
 */
import { expect, test } from 'vitest';
import { remoteLentLights } from './RemoteLentLights';

test('a light that another phone borrows while it is given back here is known to be theirs', async () => {
  const theirs = { own: '1,2', isTaken: true };
  const { lentLights, events } = remoteLentLights(
    {
      borrowLight: async () => undefined,
      giveLightBack: async (device) => events.lightLent(device, theirs),
    },
    () => undefined,
  );
  await lentLights.borrow('node', '1,2');
  await lentLights.giveBack('node');
  expect(lentLights.all.get('node')).toEqual(theirs);
});
