import { runInAction } from 'mobx';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { meshRemoteControl } from '../../../../virtual/controllers/models';
import type { VirtualController } from '../../../../virtual/controllers/VirtualController';
import type { MeshMembership } from '../../../../virtual/mesh/MeshMembership';
import type { MeshNode } from '../../../../virtual/mesh/MeshNode';
import { setLogPrinter } from '../../../base/log';
import { pause } from '../../../base/waiting';
import { DeviceNotOnlineException } from '../../command/DeviceExceptions';
import { heardGroups, isUnsure, withoutLight } from '../../mesh/network/KeptNetwork';
import { nodeOf } from '../../mesh/network/MeshNetWork';
import { PhoneWithMesh } from '../../mesh/network/phonesFixture';
import type { Device } from '../../records/Device';
import { connect } from '../../session/connect';
import { DeviceGroup } from '../../session/DeviceGroup';
import { dice, soon } from '../../session/sessionFixture';
import { HouseWithMesh, type OpenApp } from './meshFixture';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

const brightnessOf = (light: VirtualController) =>
  light.config.ports.values().next().value?.lfx.brightness;

/** Opens the light's page, drags the slider and leaves. */
async function dim(app: OpenApp, light: VirtualController, level: number): Promise<void> {
  const controller = app.find(light, {
    isHeard: app.device(light)?.rssi !== undefined || !app.device(light),
  });
  await soon(controller.connect());
  await soon(controller.operations.setLightsBrightness(level));
  await soon(controller.disconnect());
  expect(brightnessOf(light)).toBeCloseTo(level, 1);
}

it('twenty lights join through one phone, two at a time, and obey two phones, while every tenth packet gets lost', async () => {
  const house = new HouseWithMesh(20);
  const chance = dice(7);
  const first = await house.open();
  await first.manager.takeCloudCopy({ uid: 'mara', network: undefined });
  house.mesh.loses = () => chance() < 0.1;
  for (let index = 0; index < 20; index += 2) {
    const two = house.lights.slice(index, index + 2).map((light) => first.find(light));
    await soon(Promise.all(two.map((controller) => controller.connect())));
    expect(two.map(({ device }) => device.link)).toEqual(['ready', 'ready']);
    for (const controller of two) await soon(controller.disconnect());
  }
  await first.manager.share();
  const addresses = house.lights.map(({ memory }) => memory.mesh?.address);
  expect(new Set(addresses).size).toBe(20);

  const [near, ...far] = house.lights as [VirtualController, ...VirtualController[]];
  const open = async (phone?: OpenApp['phone']) => {
    const app = await house.open(phone);
    await app.manager.takeCloudCopy(house.account.meshCopy);
    app.find(near);
    for (const light of far) app.find(light, { isHeard: false });
    return app;
  };
  const second = await open();
  await dim(second, near, 0.3);
  await dim(second, far[3] as VirtualController, 0.6);
  await dim(first, far[3] as VirtualController, 0.2);

  // The same after the second phone has lost all that it knew.
  second.phone.wipe();
  const again = await open(second.phone);
  await dim(again, far[3] as VirtualController, 0.9);
  await dim(again, far[11] as VirtualController, 0.5);
}, 60_000);

it('a light that was removed without power comes back, whether it was reset or not', async () => {
  const house = new HouseWithMesh(2);
  const app = await house.open();
  const [light, other] = house.lights as [VirtualController, VirtualController];
  await dim(app, light, 0.4);
  await dim(app, other, 0.4);
  const addressOf = (each: VirtualController) => nodeOf(app.manager.network, each.code)?.address;
  const before = addressOf(light);
  for (const isReset of [false, true]) {
    await app.manager.change((kept) => withoutLight(kept, light.code));
    if (isReset) house.mesh.nodeOf(light)?.forget();
    await dim(app, light, isReset ? 0.7 : 0.2);
    expect(addressOf(light) === before).toBe(!isReset);
    // Buttons of a remote control that switched it then have to learn the new address.
    expect(app.links.moved.delete(light.code)).toBe(isReset);
    expect(addressOf(light)).not.toBe(addressOf(other));
  }
  // Somebody has held its button, and the app doesn't know.
  house.mesh.nodeOf(light)?.forget();
  await dim(app, light, 0.1);
});

it('a light that was reset and brought in again by a remote control obeys again, and no other light with it', async () => {
  const house = new HouseWithMesh(3);
  const app = await house.open();
  const remote = house.place(meshRemoteControl());
  const [light, away, next] = house.lights as [
    VirtualController,
    VirtualController,
    VirtualController,
  ];
  await dim(app, light, 0.5);
  await dim(app, away, 0.5);
  // Removed without power: it still answers at its address.
  await app.manager.change((kept) => withoutLight(kept, away.code));

  const { mesh } = light.memory;
  remote.memory.mesh = { ...(mesh as MeshMembership), address: 0x1000 };
  remote.memory.allotment = { seconds: 90, low: 0x1001, high: 0x1100, left: 0x100 };
  const nodeOfLight = house.mesh.nodeOf(light) as MeshNode;
  nodeOfLight.forget();
  house.mesh.nodeOf(remote)?.takeIn([nodeOfLight]);
  app.groups.set(light.code, [0xc001]);
  await dim(app, light, 0.3);
  expect(light.memory.mesh).toMatchObject({ address: 0x1001, groups: [0xc001] });
  await dim(app, next, 0.4);
  expect(next.memory.mesh?.address).not.toBe(away.memory.mesh?.address);
});

it('a phone on which an older copy of its data was put back is heard again', async () => {
  const house = new HouseWithMesh(1);
  const [light] = house.lights as [VirtualController];
  const phone = new PhoneWithMesh(house.account);
  phone.signedInUid = undefined;
  const app = await house.open(phone);
  await dim(app, light, 0.5);
  const copy = [...phone.files];
  for (let count = 0; count < 3000; count += 1) await app.manager.nextSender();
  await dim(app, light, 0.6);
  for (const [path, data] of copy) phone.files.set(path, data);
  await vi.advanceTimersByTimeAsync(10_000);
  await dim(await house.open(phone), light, 0.2);
});

it('the key that a light tells once more isn’t logged', async () => {
  const house = new HouseWithMesh(1);
  const app = await house.open();
  const [light] = house.lights as [VirtualController];
  await dim(app, light, 0.4);
  await app.manager.change((kept) => withoutLight(kept, light.code));
  const lines: string[] = [];
  setLogPrinter((line) => lines.push(line));
  await dim(app, light, 0.2);
  setLogPrinter(() => undefined);
  const asked = lines.findIndex((line) => line.includes('sent: '));
  expect(lines[asked]).toContain('0x53, 0x26');
  expect(lines.slice(asked).find((line) => line.includes('received: '))).toContain('[***]');
});

it('a light takes a long message also when its group is told something long in the middle of that', async () => {
  const house = new HouseWithMesh(1);
  const app = await house.open();
  const [light] = house.lights as [VirtualController];
  app.groups.set(light.code, [0xc001]);
  const controller = app.find(light);
  await soon(controller.connect());
  const { messages } = await soon(app.links.reach(controller.device));
  const radio = app.radio.peripheralOf(light) ?? expect.fail();
  radio.writeMs = 50;
  const long = { opcode: 0xd2514d, parameters: new Uint8Array(20) };
  const address = nodeOf(app.manager.network, light.code)?.address ?? expect.fail();
  const taken = messages.send({ dst: address, ...long });
  await vi.advanceTimersByTimeAsync(20);
  await soon(Promise.all([taken, messages.send({ dst: 0xc001, ...long })]));
});

it('a light that was away or reset joins and leaves its groups when it is connected next', async () => {
  const house = new HouseWithMesh(1);
  const app = await house.open();
  const [light] = house.lights as [VirtualController];
  const heardGroups = () => light.memory.mesh?.groups;
  for (const groups of [[0xc001], [0xc001, 0xc002], [0xc002], []]) {
    app.groups.set(light.code, groups);
    await dim(app, light, 0.5);
    expect(heardGroups()).toEqual(groups);
  }
  app.groups.set(light.code, [0xc001]);
  await dim(app, light, 0.4);
  house.mesh.nodeOf(light)?.forget();
  await dim(app, light, 0.3);
  expect(heardGroups()).toEqual([0xc001]);
});

it('a light that is looked for, and still is where it was, keeps what is noted of it', async () => {
  const house = new HouseWithMesh(1);
  const app = await house.open();
  const [light] = house.lights as [VirtualController];
  app.groups.set(light.code, [0xc001]);
  await dim(app, light, 0.5);
  const noted = nodeOf(app.manager.network, light.code) ?? expect.fail();
  expect(await soon(app.links.findAgain(app.find(light).device))).toBe(true);
  expect(heardGroups(noted)).toEqual([0xc001]);
  expect(nodeOf(app.manager.network, light.code)).toBe(noted);
});

it('a light that repeats its report keeps the user’s commands waiting no longer than once', async () => {
  const house = new HouseWithMesh(1);
  const app = await house.open();
  const [light] = house.lights as [VirtualController];
  const controller = app.find(light);
  await soon(controller.connect());
  const radio = app.radio.peripheralOf(light) ?? expect.fail();
  let count = 0;
  radio.writeMs = 400;
  radio.failsToSend = () => {
    count += 1;
    return false;
  };
  await soon(controller.readConfiguration());
  // How much goes into one packet is between the phone and the light that it is connected to.
  expect(light.received.at(-1)).toMatchObject({ command: 'getCompositionData', args: [] });
  await vi.advanceTimersByTimeAsync(20_000);
  expect(count).toBeLessThan(10);
});

it('a light gets its new name, also when that is lost on its way', async () => {
  const house = new HouseWithMesh(2);
  const app = await house.open();
  const [near, far] = house.lights as [VirtualController, VirtualController];
  await dim(app, near, 0.5);
  await dim(app, far, 0.5);
  const controller = app.find(far, { isHeard: false });
  await soon(controller.connect());
  await vi.advanceTimersByTimeAsync(5000);
  let packets = 0;
  house.mesh.loses = () => packets++ === 0;
  await soon(controller.operations.rename('Bed'));
  expect(far.name).toBe('Bed');
});

it.each([
  { what: 'has left it', isStillThere: false, wanted: [] },
  { what: 'has left it', isStillThere: false, wanted: [0xc001] },
  { what: 'still hears it', isStillThere: true, wanted: [] },
  { what: 'still hears it', isStillThere: true, wanted: [0xc001] },
])(
  'an app that is killed while a light is to leave a group sees to it later: it $what, and belongs to $wanted',
  async ({ isStillThere, wanted }) => {
    const house = new HouseWithMesh(2);
    const app = await house.open();
    const [near, far] = house.lights as [VirtualController, VirtualController];
    app.groups.set(far.code, [0xc001]);
    await dim(app, near, 0.5);
    await dim(app, far, 0.5);
    const heardGroups = () => far.memory.mesh?.groups;
    let isKilled = false;
    house.mesh.loses = () => {
      isKilled ||= isStillThere
        ? isUnsure(app.manager.kept, far.code)
        : heardGroups()?.length === 0;
      return isKilled;
    };
    app.groups.set(far.code, []);
    const leaving = app.find(far, { isHeard: false }).connect();
    leaving.catch(() => undefined);
    while (!isKilled) await vi.advanceTimersByTimeAsync(10);
    expect(heardGroups()).toEqual(isStillThere ? [0xc001] : []);

    const next = await house.open(app.phone);
    house.mesh.loses = () => false;
    next.groups.set(far.code, wanted);
    await dim(next, far, 0.3);
    expect(heardGroups()).toEqual(wanted);
  },
);

it('a light that is added again after an older copy of the data was put back leaves groups that nobody remembers', async () => {
  const house = new HouseWithMesh(1);
  const phone = new PhoneWithMesh(house.account);
  phone.signedInUid = undefined;
  const app = await house.open(phone);
  const [light] = house.lights as [VirtualController];
  const copy = [...phone.files];
  app.groups.set(light.code, [0xc001, 0xc002]);
  await dim(app, light, 0.5);
  for (const [path, data] of copy) phone.files.set(path, data);
  const after = await house.open(phone);
  after.groups.set(light.code, [0xc002]);
  await dim(after, light, 0.3);
  expect(light.memory.mesh?.groups).toEqual([0xc002]);
});

it('a light that was removed without power no longer hears its old groups when it is back', async () => {
  const house = new HouseWithMesh(1);
  const app = await house.open();
  const [light] = house.lights as [VirtualController];
  app.groups.set(light.code, [0xc001]);
  await dim(app, light, 0.5);
  await app.manager.change((kept) => withoutLight(kept, light.code));
  const next = await house.open(app.phone);
  next.groups.set(light.code, []);
  await dim(next, light, 0.3);
  expect(light.memory.mesh?.groups).toEqual([]);
});

it.each([
  { where: 'in a room', areNear: undefined, atMostMs: [1500, 2000] },
  { where: 'in a garden, over two others', areNear: 2, atMostMs: [1500, 1600] },
])(
  'a light is connected in 1.5 s $where, while packets overtake each other and every tenth gets lost',
  async ({ areNear, atMostMs }) => {
    const house = new HouseWithMesh(5);
    const app = await house.open();
    for (const light of house.lights) await dim(app, light, 0.5);
    const { mesh } = house;
    const chance = dice(3);
    mesh.delayMs = () => 20 * chance();
    mesh.loses = () => chance() < 0.1;
    const placeOf = (node: MeshNode) => mesh.nodes.indexOf(node);
    if (areNear) {
      mesh.areNear = (one, other) => Math.abs(placeOf(one) - placeOf(other)) <= areNear;
    }
    const controller = app.find(house.lights.at(-1) as VirtualController, { isHeard: false });
    const times: number[] = [];
    while (times.length < 40) {
      // Until then, the link to the nearest light is kept.
      await vi.advanceTimersByTimeAsync(10_000);
      const startedAt = performance.now();
      await soon(controller.connect());
      times.push(performance.now() - startedAt);
      await soon(controller.disconnect());
    }
    times.sort((one, other) => one - other);
    expect(times[20]).toBeLessThan(atMostMs[0] as number);
    expect(times[36]).toBeLessThan(atMostMs[1] as number);
  },
);

it('who has recorded what a light says can’t say it again', async () => {
  const house = new HouseWithMesh(2);
  const app = await house.open();
  const [near, far] = house.lights as [VirtualController, VirtualController];
  await dim(app, near, 0.5);
  await dim(app, far, 0.5);
  const controller = app.find(far, { isHeard: false });
  const recorded: Uint8Array[] = [];
  house.mesh.loses = (packet) => {
    recorded.push(packet);
    return false;
  };
  await soon(controller.connect());
  house.mesh.loses = () => false;
  const answers = vi.fn();
  const { link } = await app.links.reach(controller.device);
  link.messages.onMessage(answers);
  const thief = house.mesh.nodeOf(far) as MeshNode;
  for (const packet of recorded) house.mesh.broadcast(packet, thief);
  await vi.advanceTimersByTimeAsync(1000);
  expect(answers).not.toHaveBeenCalled();
  await soon(controller.readConfiguration());
  expect(answers).toHaveBeenCalledTimes(1);
});

it("a guest's lights move into the network that their account has already, and so do their groups", async () => {
  const house = new HouseWithMesh(3);
  const [ofAccount, shelf, desk] = house.lights as [
    VirtualController,
    VirtualController,
    VirtualController,
  ];
  const first = await house.open();
  await first.manager.takeCloudCopy({ uid: 'mara', network: undefined });
  await dim(first, ofAccount, 0.4);
  await first.manager.share();

  const phone = new PhoneWithMesh(house.account);
  phone.signedInUid = undefined;
  const guest = await house.open(phone);
  await guest.manager.addGroup('upstairs');
  for (const light of [shelf, desk]) await dim(guest, light, 0.4);
  phone.signedInUid = 'mara';
  await guest.manager.takeCloudCopy(house.account.meshCopy);
  const group = guest.manager.groupAddress('upstairs') as number;
  guest.groups.set(shelf.code, [group]);
  await dim(guest, shelf, 0.7);
  expect(shelf.memory.mesh?.groups).toEqual([group]);
  await dim(guest, ofAccount, 0.7);

  // The account's other phone reaches what has moved, and the rest can follow later.
  await guest.manager.share();
  await first.manager.takeCloudCopy(house.account.meshCopy);
  await dim(first, shelf, 0.2);
  const later = await house.open(phone);
  await later.manager.takeCloudCopy(house.account.meshCopy);
  await dim(later, desk, 0.2);
});

it('a light that joined before the account told of its network follows it there, under the finger', async () => {
  const house = new HouseWithMesh(2);
  const [ofAccount, shelf] = house.lights as [VirtualController, VirtualController];
  const first = await house.open();
  await first.manager.takeCloudCopy({ uid: 'mara', network: undefined });
  await dim(first, ofAccount, 0.4);
  await first.manager.share();

  const second = await house.open();
  const controller = second.find(shelf);
  await soon(controller.connect());
  await second.manager.takeCloudCopy(house.account.meshCopy);
  await soon(controller.operations.setLightsBrightness(0.8));
  expect(brightnessOf(shelf)).toBeCloseTo(0.8, 1);
  await dim(second, ofAccount, 0.7);
});

it("a guest's light that is tapped before a new account has told of its network still comes along", async () => {
  const house = new HouseWithMesh(1);
  const [shelf] = house.lights as [VirtualController];
  const phone = new PhoneWithMesh(house.account);
  phone.signedInUid = undefined;
  const app = await house.open(phone);
  await dim(app, shelf, 0.4);
  phone.signedInUid = 'mara';
  await app.manager.load();
  await expect(soon(app.find(shelf).connect())).rejects.toThrow();
  await app.manager.takeCloudCopy({ uid: 'mara', network: undefined });
  await dim(app, shelf, 0.7);
});

it('a light that somebody else has brought into their mesh since it was heard is left to them at once', async () => {
  const house = new HouseWithMesh(1);
  const [light] = house.lights as [VirtualController];
  const openAsGuest = () =>
    house.open(Object.assign(new PhoneWithMesh(), { signedInUid: undefined }));
  const [quick, slow] = [await openAsGuest(), await openAsGuest()];
  const late = slow.find(light);
  await soon(quick.find(light).connect());
  const tappedAt = Date.now();
  await expect(soon(late.connect())).rejects.toThrow(DeviceNotOnlineException);
  expect(Date.now() - tappedAt).toBeLessThan(5000);
  expect(nodeOf(slow.manager.network, light.code)).toBeUndefined();
});

it('a place that a light told of another network is given up, also if that could not be stored at first', async () => {
  const house = new HouseWithMesh(1);
  const [shelf] = house.lights as [VirtualController];
  const phone = new PhoneWithMesh(house.account);
  phone.signedInUid = undefined;
  const app = await house.open(phone);
  await dim(app, shelf, 0.4);
  phone.signedInUid = 'mara';
  await app.manager.load();
  const change = app.manager.change.bind(app.manager);
  const storing = vi.spyOn(app.manager, 'change').mockRejectedValue(new Error('The host is away'));
  storing.mockImplementationOnce(change);
  await expect(soon(app.find(shelf).connect())).rejects.toThrow();
  expect(app.manager.network.nodes.map(({ uuid }) => uuid)).toContain(shelf.code);
  storing.mockRestore();

  await app.manager.takeCloudCopy({ uid: 'mara', network: undefined });
  await dim(app, shelf, 0.7);
});

it('a light without power isn’t taken to be there because another one passes on what is for it', async () => {
  const house = new HouseWithMesh(2);
  const app = await house.open();
  for (const light of house.lights) await dim(app, light, 0.5);
  const [, far] = house.lights as [VirtualController, VirtualController];
  const { device } = app.find(far, { isHeard: false });
  far.silent = true;
  expect(device).toMatchObject({ isOnline: true, isLightOn: true });
  const startedAt = performance.now();
  await expect(dim(app, far, 0.3)).rejects.toThrow();
  expect(performance.now() - startedAt).toBeLessThan(10_000);
  expect(device.isOnline).toBe(false);
  far.silent = false;
  await dim(app, far, 0.3);
  expect(device.isOnline).toBe(true);
});

it('a group is switched soon although its nearest light, or the one that leads to the rest, has lost its power', async () => {
  const house = new HouseWithMesh(3);
  const app = await house.open();
  for (const light of house.lights) await dim(app, light, 0.5);
  const members = house.lights.map((light) => app.find(light));
  const { model } = members[0]?.device ?? expect.fail();
  const details = { kind: 'mesh', uuid: '', name: 'Garden', model, meshAddress: 0xc001 } as const;
  const target = { kind: 'group', group: new DeviceGroup({ ...details, members }) } as const;
  for (const [index, { device }] of members.entries()) device.rssi = -40 - index;
  const connected = () => members.filter(({ device }) => device.isConnected);
  for (const keptMs of [0, 10_000]) {
    await vi.advanceTimersByTimeAsync(keptMs);
    const [nearest] = house.lights as [VirtualController];
    nearest.silent = true;
    const startedAt = performance.now();
    await soon(connect(target));
    expect(performance.now() - startedAt).toBeLessThan(6000);
    await vi.advanceTimersByTimeAsync(20_000);
    expect(connected()).toHaveLength(1);
    nearest.silent = false;
    for (const member of members) await soon(member.disconnect());
  }
});

it('whoever resets the nearest light still reaches the others', async () => {
  const house = new HouseWithMesh(3);
  const app = await house.open();
  const [nearest, , far] = house.lights as [
    VirtualController,
    VirtualController,
    VirtualController,
  ];
  for (const light of house.lights) await dim(app, light, 0.5);
  await vi.advanceTimersByTimeAsync(10_000);
  house.mesh.nodeOf(nearest)?.forget();
  app.find(nearest);
  app.find(far, { isHeard: false });
  await dim(app, far, 0.3);
});

it('a light that was reset a moment ago, before the phone has heard of it, is in the mesh again at once', async () => {
  const house = new HouseWithMesh(2);
  const app = await house.open();
  for (const light of house.lights) await dim(app, light, 0.5);
  const [light] = house.lights as [VirtualController];
  const controller = app.find(light);
  await soon(controller.disconnect());
  await vi.advanceTimersByTimeAsync(10_000);
  house.mesh.nodeOf(light)?.forget();
  const startedAt = performance.now();
  await soon(controller.connect());
  expect(performance.now() - startedAt).toBeLessThan(6000);
  await soon(controller.operations.turnOnOff(false));
  await vi.advanceTimersByTimeAsync(500);
  expect(light.isOn).toBe(false);
});

it('a light that was removed is brought back by nobody but who adds it', async () => {
  const house = new HouseWithMesh(1);
  const app = await house.open();
  const [light] = house.lights as [VirtualController];
  const { device } = app.find(light);
  device.hasLeftHome = true;
  await expect(dim(app, light, 0.5)).rejects.toThrow(DeviceNotOnlineException);
  expect(light.memory.mesh).toBeUndefined();
  device.hasLeftHome = false;
  await dim(app, light, 0.5);
});

/** All of them have been used, and no link is open any more. */
async function homeOfThree() {
  const house = new HouseWithMesh(3);
  const app = await house.open();
  const [nearest, next, far] = house.lights as [
    VirtualController,
    VirtualController,
    VirtualController,
  ];
  for (const light of house.lights) await dim(app, light, 0.5);
  await vi.advanceTimersByTimeAsync(10_000);
  return { house, app, nearest, next, far };
}

it('when another phone removes the light through which this one reaches the rest, another one leads there', async () => {
  const { house, app, nearest, next, far } = await homeOfThree();
  const controller = app.find(far, { isHeard: false });
  await soon(controller.connect());
  expect(app.radio.peripheralOf(nearest)?.isConnected).toBe(true);

  const removed = app.device(nearest) as Device;
  runInAction(() => {
    removed.hasLeftHome = true;
  });
  house.mesh.nodeOf(nearest)?.forget();
  expect(controller.device.link).toBe('disconnected');
  await dim(app, far, 0.3);
  expect(app.radio.peripheralOf(next)?.isConnected).toBe(true);
});

it('a light that another phone removes just while it is connected leads nowhere, and another one does', async () => {
  const { app, nearest, next, far } = await homeOfThree();
  const connecting = app.find(far, { isHeard: false }).connect();
  await vi.waitFor(() => expect(app.radio.peripheralOf(nearest)?.isConnected).toBe(true));
  runInAction(() => {
    (app.device(nearest) as Device).hasLeftHome = true;
  });
  await soon(connecting);
  expect(app.radio.peripheralOf(nearest)?.isConnected).toBe(false);
  expect(app.radio.peripheralOf(next)?.isConnected).toBe(true);
});

it('lights that this phone removes one after the other all hear of it, each over whichever link there is', async () => {
  const house = new HouseWithMesh(3);
  const app = await house.open();
  for (const light of house.lights) await dim(app, light, 0.5);
  const devices = house.lights.map((light) => app.device(light) as Device);
  runInAction(() => {
    for (const device of devices) device.hasLeftHome = true;
  });
  for (const device of devices) await soon(app.links.dismiss(device));
  expect(house.lights.map(({ memory }) => memory.mesh)).toEqual([undefined, undefined, undefined]);
});

it('a light that is told to join a group and to leave it at the same moment hears what is noted of it', async () => {
  const house = new HouseWithMesh(2);
  const app = await house.open();
  const [near, light] = house.lights as [VirtualController, VirtualController];
  for (const each of [light, near]) await dim(app, each, 0.5);
  await vi.advanceTimersByTimeAsync(10_000);
  const { device } = app.find(light, { isHeard: false });
  const roll = dice(1);
  house.mesh.loses = () => roll() < 0.1;
  for (let round = 0; round < 20; round += 1) {
    const tell = async (groups: readonly number[]) => {
      app.groups.set(light.code, groups);
      await (await app.links.reach(device)).release();
    };
    await soon(Promise.all([tell([0xc001]), pause(100 * roll()).then(() => tell([]))]));
    const node = nodeOf(app.manager.network, light.code) ?? expect.fail();
    expect(light.memory.mesh?.groups).toEqual(heardGroups(node));
  }
});

it('who taps a light that has just lost its power learns so soon', async () => {
  const house = new HouseWithMesh(2);
  const app = await house.open();
  const [near, light] = house.lights as [VirtualController, VirtualController];
  for (const each of [light, near]) await dim(app, each, 0.5);
  await vi.advanceTimersByTimeAsync(20_000);
  light.silent = true;
  const tappedAt = performance.now();
  await expect(soon(app.find(light).connect({ retries: 0 }))).rejects.toThrow();
  expect(performance.now() - tappedAt).toBeLessThan(8000);
});

it('who adds a light that loses its power learns so soon, whether it had joined by then or not', async () => {
  const joined = new Set<boolean>();
  for (let cutMs = 0; cutMs < 3800; cutMs += 300) {
    const house = new HouseWithMesh(2);
    const app = await house.open();
    const [near, light] = house.lights as [VirtualController, VirtualController];
    await dim(app, near, 0.5);
    const adding = connect({ kind: 'single', controller: app.find(light) }, { isNew: true });
    const failing = expect(adding).rejects.toThrow(DeviceNotOnlineException);
    await vi.advanceTimersByTimeAsync(cutMs);
    joined.add(light.memory.mesh !== undefined);
    light.silent = true;
    const cutAt = performance.now();
    await soon(failing);
    expect(performance.now() - cutAt, `cut after ${cutMs} ms`).toBeLessThan(13_000);
  }
  expect(joined).toEqual(new Set([false, true]));
});

it('an errand leaves a light alone through which people reach another one, and goes there later', async () => {
  const { app, nearest, far } = await homeOfThree();
  const using = app.find(far, { isHeard: false });
  await soon(using.connect());
  expect(app.radio.peripheralOf(nearest)?.isConnected).toBe(true);
  // A remote control has brought it in anew.
  (nearest.memory.mesh as MeshMembership).address = 0x1001;
  app.groups.set(nearest.code, [0xc001]);
  const { device } = app.find(nearest);
  const visit = () => soon(app.links.reach(device, { isErrand: true }));
  await expect(visit()).rejects.toThrow();
  expect(using.device.link).toBe('ready');
  expect(app.radio.peripheralOf(nearest)?.isConnected).toBe(true);

  await soon(using.disconnect());
  await (await visit()).release();
  expect(nearest.memory.mesh?.groups).toEqual([0xc001]);
});

it('who taps a light while an errand is there, at whatever moment, has it as soon as otherwise', async () => {
  const house = new HouseWithMesh(2);
  const app = await house.open();
  const [light, other] = house.lights as [VirtualController, VirtualController];
  await dim(app, other, 0.5);
  const tap = async (errandMs: number) => {
    await dim(app, light, 0.5);
    // Removed without power: it is asked for its place, and set up anew.
    await app.manager.change((kept) => withoutLight(kept, light.code));
    await vi.advanceTimersByTimeAsync(10_000);
    const controller = app.find(light);
    const ending = new AbortController();
    const visitor = { signal: ending.signal, isErrand: true };
    const visit = errandMs > 0 ? app.links.reach(controller.device, visitor) : undefined;
    const left = visit?.then(({ release }) => release()).catch(() => undefined);
    await vi.advanceTimersByTimeAsync(errandMs);
    ending.abort();
    const tappedAt = performance.now();
    await soon(controller.connect());
    const tookMs = performance.now() - tappedAt;
    await left;
    await soon(controller.disconnect());
    return tookMs;
  };
  const aloneMs = await tap(0);
  for (let errandMs = 50; errandMs < 4000; errandMs += 150) {
    expect(await tap(errandMs), `after ${errandMs} ms`).toBeLessThan(aloneMs + 500);
  }
});
