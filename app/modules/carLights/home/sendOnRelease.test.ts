// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import { carSet } from '../../../../virtual/controllers/models';
import { carLightZones } from '../../../device/families/carZones';
import { home } from '../../../device/session/sessionFixture';
import { sendOnRelease } from './sendOnRelease';

test('a lamp gets what a drag has come to, and a tap at once', async () => {
  const car = carSet();
  const leader = await home().find(car, { over: ['bluetooth'] });
  await leader.connect();
  const end = sendOnRelease(leader);
  const doors = leader.at(carLightZones.door);
  dispatchEvent(new Event('pointerdown'));
  // Collected without awaiting, so that all three levels are asked for while the pointer is still
  // down.
  const sent = [0.2, 0.4, 0.6].map((level) => doors.setLightsBrightness(level));
  dispatchEvent(new Event('pointerup'));
  await Promise.all(sent);
  // The levels 0.2 and 0.4 never reach the car: only the last arrives, as 0.6 × 255 = 153.
  expect(car.receivedOf('setBrightness').map(({ args }) => args)).toEqual([[1, 0, 153]]);
  // The pointer is up by now, so this command has no release to wait for.
  await doors.turnOnOff(false);
  expect(car.receivedOf('turnOnOff')).toHaveLength(1);
  end();
});
