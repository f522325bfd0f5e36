/*
 * Checks what becomes of a group's members, one by one, when the group is connected or told a
 * command, for plain groups, sets and meshes. The local `group` helper builds three controllers
 * over scripted transports and opens two, so a test can count what was sent over which link. Tests
 * about reach and timing mostly take virtual controllers from `home()` and run on fake timers,
 * with promises driven by `soon`. Commands go through `runOnTarget`, after which the expectations
 * compare what left on the transports with what the device records show, since the two can differ.
 */
import { runInAction } from 'mobx';
import { expect, it, onTestFinished, vi } from 'vitest';
import { tarnelStrip } from '../../../virtual/controllers/models';
import type { VirtualController } from '../../../virtual/controllers/VirtualController';
import { pause } from '../../base/waiting';
import type { ConnectionCapability } from '../enumerations';
import { createDevice } from '../families/reports';
import { ScriptedTransport } from '../link/transports/scriptedTransportFixture';
import { lanMagic } from '../protocol';
import { ConnectionKeeper } from './ConnectionKeeper';
import { connect } from './connect';
import { DeviceController } from './DeviceController';
import { DeviceGroup, type DeviceGroupKind, uuidOfSet } from './DeviceGroup';
import { runOnTarget } from './DeviceTarget';
import { home, lanModel, registerPreferences, soon } from './sessionFixture';

registerPreferences();

/** Controllers of one group, the first two of which are connected. */
async function group(kind: DeviceGroupKind, link: ConnectionCapability = 'lan', modelId = 257) {
  const model = { ...lanModel(modelId), connection: [link] };
  const transports = [1, 2, 3].map(() => new ScriptedTransport(link));
  // The transports are made beforehand and handed out by the factory, so a test can still script
  // or inspect the one a controller uses. Position ties everything together: transport 0 belongs
  // to the member whose code ends in 0.
  const members = transports.map((transport, index) => {
    const device = createDevice({
      code: `514D0101A0B1C2D3E4F${index}`,
      name: `Lamp ${index}`,
      model,
    });
    device.addresses.set(link, 'script');
    device.reachable.add(link);
    return new DeviceController(device, { [link]: () => transport });
  });
  // Opening in this way leaves `sent` at zero. The tests rely on that, as they expect absolute
  // counts such as [1, 1, 0] after one command.
  for (const member of members.slice(0, 2)) await member.connect({ opensOnly: true });
  // The uuid of a set is made from a member's code. Taking the second member's makes that one the
  // leader, so a test can tell the leader from whichever comes first in the list.
  const uuid = uuidOfSet(members[1]?.device.code as string, 7);
  const devices = new DeviceGroup({ kind, uuid, name: 'Car', model, members, meshAddress: 0xc001 });
  const sent = () => transports.map((transport) => transport.sent.length);
  return { group: devices, members, transports, sent };
}

it('opens a group with those members that answer, the nearest one first in a mesh', async () => {
  const { group: devices, members, transports } = await group('plain');
  const [first, second, third] = transports as [
    ScriptedTransport,
    ScriptedTransport,
    ScriptedTransport,
  ];
  // The same scripted answer serves for any request, and a member whose transport gives it can
  // become ready.
  const report = [...lanMagic, 2, 0, 0, 0, 0, 0];
  for (const transport of [second, third]) transport.answer = () => [report];
  // The first member was opened by the helper, but from now on opening it fails. The connection of
  // the group must still resolve, with the two others ready.
  first.open = () => Promise.reject(new Error('out of reach'));
  vi.useFakeTimers();
  // Registered at once, so the real clock returns even if an expectation below throws. Otherwise
  // later tests would inherit the fake one.
  onTestFinished(() => void vi.useRealTimers());
  await soon(connect({ kind: 'group', group: devices }));
  expect(members.map(({ device }) => device.link)).toEqual(['disconnected', 'ready', 'ready']);

  const { group: mesh, members: nodes, transports: links } = await group('mesh');
  // Gives -90, -80 and -70, so the last member has the strongest signal and is the nearest.
  for (const [index, { device }] of nodes.entries()) device.rssi = -90 + 10 * index;
  for (const link of links) link.answer = () => [report];
  // The helper left two members open. Without this, the mesh would already have a way in and
  // nothing would be chosen by distance.
  for (const node of nodes) await soon(node.disconnect());
  await soon(connect({ kind: 'group', group: mesh }));
  const last = ['disconnected', 'disconnected', 'ready'];
  expect(nodes.map(({ device }) => device.link)).toEqual(last);
  // Now the first member is by far the nearest, at -20 against -70. The mesh has a working link
  // through the last one, though, and connecting again must not move it.
  for (const { device } of nodes.slice(0, 1)) device.rssi = -20;
  await soon(connect({ kind: 'group', group: mesh }));
  expect(nodes.map(({ device }) => device.link)).toEqual(last);
});

it('a light that is tapped while its mesh group connects is still connected when another member was quicker', async () => {
  const { group: mesh, members, transports } = await group('mesh');
  const report = [...lanMagic, 2, 0, 0, 0, 0, 0];
  for (const transport of transports) transport.answer = () => [report];
  for (const member of members) await member.disconnect();
  const [nearest = expect.fail()] = members;
  // Gives -40, -41 and -42: the tapped light is also the one that the group would choose by
  // signal.
  for (const [index, { device }] of members.entries()) device.rssi = -40 - index;
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  vi.spyOn(transports[0] ?? expect.fail(), 'open').mockImplementation(() => pause(4000));
  // Not awaited, so this connection is still opening, for 4000 ms, when the group begins to
  // connect.
  const tapped = nearest.connect();
  const startedAt = performance.now();
  await soon(connect({ kind: 'group', group: mesh }));
  // Less than the 4000 ms that the nearest needs, which proves that the group went on with another
  // member instead of waiting.
  expect(performance.now() - startedAt).toBeLessThan(3000);
  await soon(tapped);
  // Both links stay: the second member was the quicker way in, and the tapped one must not be
  // dropped because the mesh already has one. The third was not needed.
  expect(members.map(({ device }) => device.link)).toEqual(['ready', 'ready', 'disconnected']);
});

it('the page of a group waits for its nearest member alone when the radio opens links in turn', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const house = home();
  const find = () => house.find(tarnelStrip(), { over: ['bluetooth'] });
  const members = [await find(), await find()];
  // Gives -90 and -80, so the second member is the nearer one, and list order alone would pick the
  // wrong one.
  for (const [index, { device }] of members.entries()) device.rssi = -90 + 10 * index;
  const { model } = members[0]?.device ?? expect.fail();
  const devices = new DeviceGroup({ kind: 'plain', uuid: '', name: 'Room', model, members });
  await soon(connect({ kind: 'group', group: devices }, { isOneEnough: true }));
  // With `isOneEnough`, even a plain group stops at one ready member. Without it, the first would
  // be wanted as well.
  expect(members.map(({ device }) => device.link)).toEqual(['disconnected', 'ready']);
});

it('members that the network hears, too, are opened there', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const house = home();
  const find = () => house.find(tarnelStrip(), { over: ['bluetooth', 'lan'] });
  const members = [await find(), await find()];
  const { model } = members[0]?.device ?? expect.fail();
  const devices = new DeviceGroup({ kind: 'plain', uuid: '', name: 'Room', model, members });
  await soon(connect({ kind: 'group', group: devices }));
  // Both ways were open to both members, so the kind of link shows which one was preferred.
  expect(members.map(({ device }) => device.linkKind)).toEqual(['lan', 'lan']);
});

it('a group that is opened again while it is still being let go stays connected', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const house = home();
  const members = [await house.find(tarnelStrip()), await house.find(tarnelStrip())];
  const { model } = members[0]?.device ?? expect.fail();
  const devices = new DeviceGroup({ kind: 'plain', uuid: '', name: 'Room', model, members });
  const target = { kind: 'group', group: devices } as const;
  await soon(connect(target));
  await soon(runOnTarget(target, (device) => device.turnOnOff(false)));
  // Started but not awaited: the next connect has to meet these disconnections half done.
  const left = Promise.all(members.map((member) => member.disconnect()));
  await soon(connect(target));
  // Only after the disconnections have ended, too, can the expectation show that their late steps
  // don't close the links opened anew.
  await soon(left);
  expect(members.map(({ device }) => device.link)).toEqual(['ready', 'ready']);
});

it('one way into a mesh is enough, and when it ends the next one is taken', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const house = home();
  const strips = [tarnelStrip(), tarnelStrip(), tarnelStrip()];
  const find = (strip: VirtualController) => house.find(strip, { over: ['bluetooth'] });
  const members = await Promise.all(strips.map(find));
  const { model } = members[0]?.device ?? expect.fail();
  const details = { kind: 'mesh', uuid: '', name: 'Room', model, meshAddress: 0xc001 } as const;
  const target = { kind: 'group', group: new DeviceGroup({ ...details, members }) } as const;
  await soon(connect(target));
  const keeper = new ConnectionKeeper(target, { locate: async () => undefined });
  // `watch` starts at once and returns the function that stops it, which runs when the test ends.
  onTestFinished(keeper.watch());
  const links = () => members.filter(({ device }) => device.isConnected).length;
  // Twenty seconds give the keeper time to open further links, which it must not do while one is
  // there.
  await vi.advanceTimersByTimeAsync(20_000);
  expect(links()).toBe(1);

  const used = members.findIndex(({ device }) => device.isConnected);
  // The member in use has to be out of reach before it is disconnected, or the keeper could simply
  // take it again instead of the next one.
  runInAction(() => members[used]?.device.reachable.clear());
  await soon((members[used] as DeviceController).disconnect());
  await vi.advanceTimersByTimeAsync(20_000);
  expect(links()).toBe(1);
  expect(members[used]?.device.isConnected).toBe(false);
});

const off = { ports: 1 };
/**
 * Reads the app's record of port 1, not what was sent. Records begin as lit, so a member that
 * never heard the command still counts as lit.
 */
const isLit = ({ device }: DeviceController) => device.config.ports.get(1)?.isLightOn;

it('all connected members of a plain group hear of it, even when one fails', async () => {
  const { group: devices, members, transports, sent } = await group('plain');
  await runOnTarget({ kind: 'group', group: devices, at: off }, (device) =>
    device.turnOnOff(false),
  );
  expect(sent()).toEqual([1, 1, 0]);
  expect(members.map(isLit)).toEqual([false, false, true]);

  const [first] = transports as [ScriptedTransport];
  // Whatever the first member sends next fails, while its link still counts as connected.
  first.gate = Promise.reject(new Error('unplugged'));
  const switched = runOnTarget({ kind: 'group', group: devices }, (device) =>
    device.turnOnOff(true),
  );
  // The failures are joined into the message of one exception, so the text of the single failing
  // member is found in it.
  await expect(switched).rejects.toThrow('unplugged');
  // The first keeps the false from the command before, as its own failed. The second took the new
  // one, and the third was never told anything.
  expect(members.map(isLit)).toEqual([false, true, true]);

  // With nobody connected, `runOnTarget` throws before it calls the action for any member.
  for (const member of members) await member.disconnect();
  const unheard = runOnTarget({ kind: 'group', group: devices }, (device) =>
    device.turnOnOff(true),
  );
  await expect(unheard).rejects.toThrow('connected first');
});

it('the leader of a set passes it on to the sub-device that is meant', async () => {
  const { group: devices, members, transports, sent } = await group('set', 'remote');
  const leader = members[1] as DeviceController;
  expect(devices.leader).toBe(leader);
  const { config } = leader.device;
  // The group id and the leader's address reappear as the bytes 1, 2, 3, 4 and 5 in the message
  // expected below.
  config.compoundDevice = {
    groupId: 0x01020304,
    leaderAddress: 5,
    currentAddress: undefined,
    currentPort: undefined,
    entries: [],
    subgroups: [],
    isHeartbeatOn: undefined,
  };
  const lamp = config.ports.get(1) as NonNullable<ReturnType<typeof config.ports.get>>;
  // Ports of a sub-device are kept under its number times 256 plus the port: 0x11 and 1 give
  // 0x1101. Both lamps start lit, so a change to the wrong one would show.
  config.ports.set(0x1101, { ...lamp, isLightOn: true });

  const at = { subDevice: 0x11, ports: 1 };
  await runOnTarget({ kind: 'group', group: devices, at }, (device) => device.turnOnOff(false));
  expect(sent()).toEqual([0, 1, 0]);
  expect(transports[1]?.sent[0]?.slice(0, 9)).toEqual([0x50, 1, 2, 3, 4, 5, 0x11, 0, 80]);
  expect(config.ports.get(0x1101)?.isLightOn).toBe(false);
  expect(config.ports.get(1)?.isLightOn).toBe(true);
});

it('a mesh group hears one message, and all its members show the change', async () => {
  const { group: devices, members, transports, sent } = await group('mesh');
  await runOnTarget({ kind: 'group', group: devices }, (device) => device.turnOnOff(false));
  // One link carries the message, although two members are connected. A second copy would be
  // needless, since it is addressed to the whole mesh group.
  expect(sent()).toEqual([1, 0, 0]);
  expect(transports[0]?.recipients).toEqual([{ group: 0xc001 }]);
  // Even the third member, which has no link, shows the change: its record is updated along with
  // the sender's.
  expect(members.map(isLit)).toEqual([false, false, false]);
});

it('what the lights of a mesh told everyone before doesn’t keep their group lit', async () => {
  const { group: devices, members } = await group('mesh');
  const status = { bootMode: false, mcuType: undefined, role: undefined, groupIndex: 0, level: 0 };
  runInAction(() => {
    for (const { device } of members) {
      // Each light has reported itself as on. After the command, this older report must not
      // outweigh the record that says off.
      device.status = { ...status, powerKnown: true, powerOn: true };
    }
  });
  await runOnTarget({ kind: 'group', group: devices }, (device) => device.turnOnOff(false));
  expect(members.map(({ device }) => device.isLightOn)).toEqual([false, false, false]);
});

it.each([
  ['nodes', 157],
  ['controllers with four channels', 2],
])('a group of %s goes out with all outputs of each', async (_, model) => {
  const { group: devices, members } = await group('plain', 'bluetooth', model);
  await runOnTarget({ kind: 'group', group: devices }, (device) => device.turnOnOff(false));
  // Looks at all ports, where `isLit` sees port 1 alone: an output that was left out would go
  // unnoticed there.
  const isAnyLit = ({ device }: DeviceController) =>
    [...device.config.ports.values()].some(({ isLightOn }) => isLightOn);
  expect(members.map(isAnyLit)).toEqual([false, false, true]);
});
