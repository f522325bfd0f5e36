/*
 * Feeds one discovery to the real library's internal handler, and checks that forgetting the
 * device during the event leaves its list of peripherals empty.
 */
import { withBindings } from '@stoprocent/noble';
import { expect, it } from 'vitest';
import { forgetDevice } from './forgetDevice';

it('the library in use can forget', () => {
  const radio = withBindings('hci');
  const address = 'a0:b0:c0:00:00:01';
  const hear = Reflect.get(radio, '_onDiscover');
  radio.on('discover', (peripheral) => forgetDevice(radio, peripheral));
  hear.call(radio, 'a0b0c0000001', address, 'random', true, {}, -60);
  expect(Reflect.get(radio, '_peripherals').size).toBe(0);
});
