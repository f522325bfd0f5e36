/*
 * Opens a remote control's page three times against a virtual house and checks which addresses the
 * remote control is given. Time is faked, so the seconds of each opening pass at once.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { meshRemoteControl } from '../../../virtual/controllers/models';
import { HouseWithMesh } from '../../device/link/mesh/meshFixture';
import { soon } from '../../device/session/sessionFixture';
import { lightOf } from '../../light/lightOf';
import { Mesh } from '../../light/mesh/Mesh';
import { Lifetime } from '../../shell/Lifetime';
import { RemoteModel } from './RemoteModel';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

// Two things are held together here: repeated readings within one opening must not give addresses
// again, and a new opening must give the same range as before.
it('a remote control that never tells which addresses it has gets the same ones once for each opening', async () => {
  const house = new HouseWithMesh(0);
  const remote = house.place(meshRemoteControl());
  const report = remote.report.bind(remote);
  // The allotment is hidden just while the report is made and put back afterwards, so the device
  // keeps its addresses but its report lacks them.
  vi.spyOn(remote, 'report').mockImplementation(() => {
    const { allotment } = remote.memory;
    remote.memory.allotment = undefined;
    const told = report();
    remote.memory.allotment = allotment;
    return told;
  });
  const app = await house.open();
  const mesh = new Mesh(app.manager, app.links);
  const controller = app.find(remote);
  const parts = { manager: { stored: () => [] }, groups: { stored: [] }, mesh: async () => mesh };
  for (let opening = 0; opening < 3; opening += 1) {
    // Each opening has a new model, which knows nothing of what the earlier ones gave.
    const lifetime = new Lifetime();
    const light = lightOf({ kind: 'single', controller });
    const model = new RemoteModel(light, parts, lifetime);
    await soon(controller.connect());
    for (let second = 0; second < 10; second += 1) {
      await soon(controller.readConfiguration());
      await vi.advanceTimersByTimeAsync(1000);
    }
    expect(model.isListening).toBe(true);
    // Ends the model's reaction, so that an earlier model doesn't answer the next connection.
    lifetime.end();
    await soon(controller.disconnect());
  }
  const given = remote.receivedOf('configProvisoner').map(({ args }) => args);
  // Each address is sent as two bytes, the high one first: 0x080f becomes 8, 15 and 0x100e becomes
  // 16, 14.
  const [start, behind] = [0x080f, 0x100e];
  const expected = [1, 0, 0, 90, start >> 8, start & 255, behind >> 8, behind & 255];
  expect(given).toEqual([expected, expected, expected]);
});
