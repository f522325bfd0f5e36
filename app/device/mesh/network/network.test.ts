/*
 * Tests how a mesh network is stored, and how several phones of one account keep it in step. Most
 * tests start phones from the fixture, change their networks, and pass the account's copy around
 * with share and takeCloudCopy, whose order decides who knows what at each moment. Setting
 * account.isSilent keeps the account from hearing of a change, and account.gone names what is no
 * longer among the user's lights and groups. Restarts and put-back data folders are played by
 * calling start again on the same phone, whose files and secret a test may alter in between.
 */
import { expect, it } from 'vitest';
import { HostKeyStore } from '../../../../host/HostKeyStore';
import { protectText } from '../../../store/protectedText';
import type { AddressRange } from './addressRanges';
import {
  findFreeRange,
  noGroups,
  spanOf,
  unicastAllotment,
  withoutReserved,
} from './addressRanges';
import {
  freeUnicastRange,
  isUnsure,
  nextAddress,
  withGroup,
  withLight,
  withoutGroup,
  withoutLight,
} from './KeptNetwork';
import type { MeshManager } from './MeshManager';
import { elementsAt, type MeshNode, newNetwork, nodeOf, withRevised } from './MeshNetWork';
import { networkDigest, networkJson, nodeJson, readNetwork } from './meshJson';
import { PhoneWithMesh, SharedAccount } from './phonesFixture';

/**
 * Creation times near 1970 lie far beyond the ten minutes that mergeNetworks grants a new light,
 * so one in account.gone counts as removed at once. The clock rises with each light, so one that
 * is added again is later than its former self.
 */
let clock = 1000;

/** Adds a light as after its provisioning. */
async function add(phone: MeshManager, uuid: string, elementCount = 1): Promise<MeshNode> {
  // The address comes from this phone's own range, which is what keeps lights apart that two
  // phones add without a word from each other.
  const address = nextAddress(phone.kept, phone.phone.provisioner.unicast, elementCount);
  clock += 1;
  // The key is filled with the low byte of the address, since a Uint8Array keeps no more: 0x80f
  // gives sixteen times 0x0f. Lights whose addresses differ by 256 therefore share a key.
  const node: MeshNode = {
    uuid,
    address,
    deviceKey: new Uint8Array(16).fill(address),
    elements: elementsAt(address, elementCount),
    netKeyIndexes: [0],
    appKeyIndexes: [2],
    seqNumber: 0,
    ttl: 5,
    createdAt: clock,
  };
  await phone.change((kept) => withLight(kept, node));
  return node;
}

/**
 * Takes the light out of the mesh network alone. That it has also left the user's lights is told
 * separately, through account.gone.
 */
const remove = (phone: MeshManager, uuid: string) =>
  phone.change((kept) => withoutLight(kept, uuid));

/**
 * Phones have ranges to give, and lights have none. A remote control with ranges of its own is
 * left out here, too.
 */
const lightsOf = ({ network }: MeshManager) =>
  network.nodes.filter(({ provisioner }) => !provisioner).map(({ uuid }) => uuid);

it('ranges are given behind each other, then in the widest gap', () => {
  const free = (taken: readonly AddressRange[]) => findFreeRange(taken, unicastAllotment);
  const first = { start: 0x10, end: 0x80f };
  expect(free([])).toEqual(first);
  // 0x80f is the first address behind the range before, and 0x80f + 2047 = 0x100e.
  expect(free([first])).toEqual({ start: 0x80f, end: 0x100e });
  // This range reaches the limit, so nothing is left behind it. Of the gaps, the one before 0x10
  // is empty, and that from 0x80f to 0x7f00 is the widest. The ranges are handed over unsorted on
  // purpose of the check: findFreeRange has to sort them itself.
  const full = { start: 0x7f00, end: 0x8000 };
  expect(free([full, first])).toEqual({ start: 0x80f, end: 0x7f00 });
  // A remote control leads no groups.
  expect(spanOf(free([first, { start: 0xff00, end: 0xff00 }]))).toBe(2047);
});

// The reserved addresses go from 0xfe00 up to 0xff00. A range below them stays as it is, one that
// reaches into them ends at 0xfe00, and one that lies wholly inside becomes empty.
it.each<[AddressRange, AddressRange]>([
  [
    { start: 0xc000, end: 0xc3f0 },
    { start: 0xc000, end: 0xc3f0 },
  ],
  [
    { start: 0xfd00, end: 0xfe80 },
    { start: 0xfd00, end: 0xfe00 },
  ],
  [
    { start: 0xfe10, end: 0xfe80 },
    { start: 0, end: 0 },
  ],
])('groups of whole models stay out of %o', (range, rest) => {
  expect(withoutReserved(range)).toEqual(rest);
});

it('a network is stored as other apps know it, and read again', () => {
  const json = networkJson(newNetwork());
  // Compares the order too, not just the names, since toEqual on arrays is strict about it.
  expect(Object.keys(json)).toEqual([
    'net_keys',
    'app_keys',
    'nodes',
    'groups',
    'iv_index',
    'last_modified_time',
    'last_modified_digest',
  ]);
  // A node without elements, ttl and created_at, all of which readNode has to fill in.
  const old = {
    uuid: 'A1',
    device_key: '0A'.repeat(16),
    address: 16,
    seq_number: 0,
    added_net_keys: [0],
    added_app_keys: [2],
  };
  // Only the start of the unicast range is given, so the group range has to come from firstRanges.
  const phone = { ...old, uuid: 'phone', address: 1, unicast_address_start: 16 };
  const read = readNetwork({ ...json, nodes: [old, phone], groups: null });
  expect(read.nodes[0]).toMatchObject({ ttl: 32, createdAt: 0, elements: elementsAt(16, 1) });
  expect(read.nodes[1]?.provisioner?.group).toEqual({ start: 0xc000, end: 0xc3f0 });
  expect(networkJson(read).nodes[0]?.device_key).toBe(old.device_key);
  // Another time of saving must not change the digest, or phones would take equal networks for
  // different ones.
  expect(networkDigest(read)).toBe(networkDigest({ ...read, lastModifiedTime: 7 }));
  // The message is checked because it may end up in the log: it names the expected length and not
  // the text that was found.
  expect(() => readNetwork({ ...json, nodes: [{ ...old, device_key: 'secret' }] })).toThrow(
    'A key of 16 bytes expected',
  );
});

// The old forms that readOwn still accepts. A single highest number and a list of them both become
// one flat list: { unicast: [0x820, 0x40], group: 0xc005 } gives 0x820, 0x40 and 0xc005.
it.each([
  { what: 'the first versions', own: { unused: { unicast: 0x40, group: 0xc005 } } },
  {
    what: 'later ones',
    own: {
      unused: { unicast: [0x820, 0x40], group: 0xc005 },
      unsure: { SHELF: [0xc000] },
      unsettled: ['SHELF'],
    },
  },
])('what $what of the app have stored of the network counts', async ({ own }) => {
  const phone = new PhoneWithMesh();
  const before = await phone.start();
  await add(before, 'SHELF');
  // Under a code that the network doesn't have, the node can stand for a light that was still
  // joining. SHELF, in contrast, is in the network, and is stored by its code alone.
  const desk = { ...(await add(before, 'DESK')), uuid: 'LAMP' };
  const joining = own.unsettled && [nodeJson(desk)];
  const stored = { removed: { WALL: 7 }, shared: ['SHELF'], joining, ...own };
  const json = JSON.stringify({ ...networkJson(before.network), own: stored });
  const sealed = await protectText(new HostKeyStore(phone.secret, {}), json);
  // Both the file and its second copy are replaced, so that no file in the present form is left to
  // read from.
  for (const path of phone.files.keys()) {
    phone.files.set(path, new TextEncoder().encode(sealed));
  }

  const { kept, phone: itself } = await phone.start();
  const { unicast, group } = itself.provisioner;
  // The next address is 0x40 in both cases. The higher 0x820 doesn't count, as it lies behind
  // 0x80f, where the phone's own range ends.
  expect([nextAddress(kept, unicast), nextAddress(kept, group)]).toEqual([0x40, 0xc005]);
  expect(kept).toMatchObject({ removed: { WALL: 7 }, shared: ['SHELF'] });
  expect(isUnsure(kept, 'SHELF')).toBe(own.unsure !== undefined);
  const halfway = kept.halfway.map(({ uuid }) => uuid);
  // The joining light comes first and then the one found by its code, in the order in which
  // readOwn puts them together.
  expect(halfway).toEqual(own.unsettled ? ['LAMP', 'SHELF'] : []);
});

it('keys lie on the disk encrypted, and two accounts have networks of their own', async () => {
  const phone = new PhoneWithMesh();
  const manager = await phone.start();
  const text = [...phone.files.values()].map((bytes) => new TextDecoder().decode(bytes)).join();
  expect(text).not.toContain('net_keys');
  const { netKeys } = manager.network;
  // As a plain part of the path, this name would lead out of the folder. encodeURIComponent turns
  // each slash into %2F, and the two files found below are the network and its second copy.
  phone.signedInUid = '../../somebody';
  await manager.load();
  expect(manager.network.netKeys).not.toEqual(netKeys);
  expect(
    [...phone.files.keys()].filter((path) => path.includes('..%2F..%2Fsomebody')),
  ).toHaveLength(2);
});

it('a network whose secret was lost is put aside, and is there again with the secret', async () => {
  const phone = new PhoneWithMesh();
  phone.signedInUid = undefined;
  await add(await phone.start(), 'SHELF');
  const { secret } = phone;
  // Each round puts the files sealed with the secret before it aside and begins an empty network.
  // The loss is told once: at the second start with the same secret, the new network can be read.
  for (const other of [6, 7]) {
    phone.secret = new Uint8Array(32).fill(other);
    const manager = await phone.start();
    expect([lightsOf(manager), manager.hasLostKeys]).toEqual([[], true]);
    expect((await phone.start()).hasLostKeys).toBe(false);
  }
  // The files in use are now sealed with the secret of the last round, so they are put aside as
  // well. #readAside then goes through all that were put aside, passes over those it can't open,
  // and finds the very first one again.
  phone.secret = secret;
  const found = await phone.start();
  expect([lightsOf(found), found.hasLostKeys]).toEqual([['SHELF'], false]);
});

it('no number is sent twice, also when the app is killed or a file breaks', async () => {
  const phone = new PhoneWithMesh();
  const numbers = new Set<number>();
  // The file breaks after the third round, so the fourth start has to go on from the second copy.
  // As that may be behind, its numbers are raised when it is read.
  for (const breaks of [false, false, true, false]) {
    const manager = await phone.start();
    // All 1500 are asked for at once, without waiting, so calls that overlap must not get the same
    // number either.
    const taken = await Promise.all(Array.from({ length: 1500 }, () => manager.nextSender()));
    for (const { seq } of taken) {
      expect(numbers.has(seq)).toBe(false);
      numbers.add(seq);
    }
    const [path] = [...phone.files.keys()];
    if (breaks && path) phone.files.set(path, Uint8Array.of(1, 2, 3));
  }
});

it('after an older copy of the data was put back, no number and no address is given twice', async () => {
  const phone = new PhoneWithMesh();
  const manager = await phone.start();
  // An undefined network says that the account has none yet, and the phone's own becomes the
  // account's.
  await manager.takeCloudCopy({ uid: 'mara', network: undefined });
  await add(manager, 'SHELF');
  // The older data: it knows of SHELF, but neither of DESK nor of the 3000 numbers sent below.
  const copy = [...phone.files];
  const { address } = await add(manager, 'DESK');
  let seq = 0;
  for (let count = 0; count < 3000; count += 1) seq = (await manager.nextSender()).seq;
  await manager.share();
  phone.account.gone.add('DESK');
  await remove(manager, 'DESK');
  await manager.share();

  for (const [path, data] of copy) phone.files.set(path, data);
  const after = await phone.start();
  // Some leave before the account has answered.
  await after.nextSender();
  await after.takeCloudCopy(phone.account.meshCopy);
  // The account's entry of this phone has the higher number, so mergeNetworks takes that one over
  // and raises it further. Going on from the restored files would repeat numbers that were already
  // sent.
  expect((await after.nextSender()).seq).toBeGreaterThan(seq);
  // Neither the restored files nor the account's copy lists DESK any more, and still its address
  // must not be given to WALL.
  expect((await add(after, 'WALL')).address).toBeGreaterThan(address);
});

it('several phones share a network, and no two lights an address', async () => {
  const account = new SharedAccount();
  const first = await new PhoneWithMesh(account).start();
  await first.takeCloudCopy(account.meshCopy);
  // Three elements take three addresses, so the check below goes over elements and not over lights
  // alone.
  await add(first, 'SHELF', 3);
  await first.share();

  const second = await new PhoneWithMesh(account).start();
  await second.takeCloudCopy(account.meshCopy);
  expect(lightsOf(second)).toEqual(['SHELF']);
  expect(second.phone.address).not.toBe(first.phone.address);
  await add(second, 'DESK');
  await add(first, 'WALL');
  // Both write at the same time, so one may not have seen the other's light yet. The calls in turn
  // after this let each take over what it lacks.
  await Promise.all([first.share(), second.share()]);
  await first.share();
  await second.share();
  await first.takeCloudCopy(account.meshCopy);

  for (const phone of [first, second]) {
    expect(lightsOf(phone).sort()).toEqual(['DESK', 'SHELF', 'WALL']);
    const addresses = phone.network.nodes.flatMap(({ elements }) =>
      elements.map(({ address }) => address),
    );
    expect(new Set(addresses).size).toBe(addresses.length);
  }

  // Each knows something else of the same light, which they tell each other only once.
  const changed = { netKeyIndexes: [0, 1] };
  await first.change((kept) =>
    withLight(kept, { ...(nodeOf(kept.network, 'DESK') as MeshNode), ...changed }),
  );
  const syncAll = async () => {
    for (const phone of [first, second]) await phone.takeCloudCopy(account.meshCopy);
  };
  // Two rounds are enough for both to settle on one entry for DESK. If each preferred its own, the
  // third round would upload again, and so would every one after it.
  await syncAll();
  await syncAll();
  const { uploads } = account;
  await syncAll();
  expect(account.uploads).toBe(uploads);
});

it('phones that join at the same moment end with addresses of their own', async () => {
  const account = new SharedAccount();
  const first = await new PhoneWithMesh(account).start();
  await first.takeCloudCopy({ uid: 'mara', network: undefined });
  // Held from before the others join. Each of them then chooses its address from the same state,
  // in which only the first phone has one.
  const copy = account.meshCopy;
  const others = await Promise.all([1, 2, 3].map(() => new PhoneWithMesh(account).start()));
  for (const phone of others) await phone.takeCloudCopy(copy);
  // A phone that clashes with the account's copy is left out by withoutClashes and has to join at
  // another address, which the others then have to hear of. Hence two rounds.
  for (const phone of [first, ...others, first, ...others])
    await phone.takeCloudCopy(account.meshCopy);
  const addresses = [first, ...others].map(({ phone }) => phone.address);
  expect(new Set(addresses).size).toBe(4);
});

it('a phone that has given way to another doesn’t take its address with an older copy of the data', async () => {
  const account = new SharedAccount();
  const first = await new PhoneWithMesh(account).start();
  await first.takeCloudCopy({ uid: 'mara', network: undefined });
  const copy = account.meshCopy;
  const phone = new PhoneWithMesh(account);
  const before = await phone.start();
  const rival = await new PhoneWithMesh(account).start();
  // Both join from the same copy, and the silence keeps either from telling the account, so they
  // end up with one address.
  for (const each of [rival, before]) {
    account.isSilent = true;
    await each.takeCloudCopy(copy);
    account.isSilent = false;
  }
  expect(before.phone.address).toBe(rival.phone.address);
  // Keeps the data from the time when this phone still had the rival's address.
  const folder = [...phone.files];
  await rival.share();
  await before.share();
  const { src, seq } = await before.nextSender();
  expect(src).not.toBe(rival.phone.address);
  await before.share();

  for (const [path, data] of folder) phone.files.set(path, data);
  const after = await phone.start();
  await after.takeCloudCopy(account.meshCopy);
  const sender = await after.nextSender();
  // The account's entry of this phone is newer than the restored one, so the phone returns to the
  // address it had moved to.
  expect(sender.src).toBe(src);
  expect(sender.seq).toBeGreaterThan(seq);
  // The first phone, the rival and this one: moving has left no second entry behind.
  expect(after.network.nodes).toHaveLength(3);
});

it('a phone and a remote control that got the same addresses to give, without a word, end with others', async () => {
  const account = new SharedAccount();
  const first = await new PhoneWithMesh(account).start();
  await first.takeCloudCopy({ uid: 'mara', network: undefined });
  const remote = await add(first, 'REMOTE');
  await first.share();
  const second = await new PhoneWithMesh(account).start();
  account.isSilent = true;
  await second.takeCloudCopy(account.meshCopy);
  // The first phone hasn't heard of the second and finds the same range free, 0x80f to 0x100e,
  // which it gives to the remote control.
  const unicast = freeUnicastRange(first.network);
  const provisioner = { unicast, group: noGroups };
  await first.change((kept) => withLight(kept, { ...remote, provisioner }));
  expect(second.phone.provisioner.unicast).toEqual(unicast);
  account.isSilent = false;
  for (const phone of [first, second, first, second]) await phone.share();
  for (const { network } of [first, second]) {
    const ranges = network.nodes.flatMap(({ provisioner }) => provisioner?.unicast ?? []);
    const starts = ranges.map(({ start }) => start);
    // One of the two has moved on to the next free range, which starts at 0x100e. Which one it is
    // doesn't matter here.
    expect(starts.toSorted((one, other) => one - other)).toEqual([0x10, 0x80f, 0x100e]);
  }
});

it('a phone that was wiped goes on at a new address, and the lights are there', async () => {
  const account = new SharedAccount();
  const phone = new PhoneWithMesh(account);
  const before = await phone.start();
  await before.takeCloudCopy({ uid: 'mara', network: undefined });
  await add(before, 'SHELF');
  await before.share();

  // Once with all that it knew, once with its settings alone.
  for (const isWhole of [true, false]) {
    // Taken from the manager that ran before the loss, which still lists the phone under its old
    // address. The phone can't know which numbers it had used there, so it has to go on at
    // another.
    const used = before.network.nodes.map(({ address }) => address);
    if (isWhole) phone.wipe();
    else phone.files.clear();
    const after = await phone.start();
    await after.takeCloudCopy(account.meshCopy);
    expect(lightsOf(after)).toEqual(['SHELF']);
    expect(used).not.toContain(after.phone.address);
    expect((await add(after, 'DESK')).address).toBeGreaterThan(
      nodeOf(after.network, 'SHELF')?.address as number,
    );
    // The next round expects SHELF alone again.
    await remove(after, 'DESK');
    await after.share();
  }
});

it('a removed light leaves all phones, and its address stays taken', async () => {
  const account = new SharedAccount();
  const [first, second] = [
    await new PhoneWithMesh(account).start(),
    await new PhoneWithMesh(account).start(),
  ];
  await first.takeCloudCopy({ uid: 'mara', network: undefined });
  const { address } = await add(first, 'SHELF');
  await first.share();
  await second.takeCloudCopy(account.meshCopy);

  // The removal doesn't reach the account, so its copy will offer SHELF to the first phone once
  // more.
  account.isSilent = true;
  account.gone.add('SHELF');
  await remove(first, 'SHELF');
  await first.share();
  account.isSilent = false;
  // The copy of the account still has it.
  await first.takeCloudCopy(account.meshCopy);
  expect(lightsOf(first)).toEqual([]);
  await second.takeCloudCopy(account.meshCopy);
  // With SHELF out of the account's copy, mergeNetworks also drops the note of its removal. The
  // light must stay away even so.
  await first.takeCloudCopy(account.meshCopy);
  expect([lightsOf(first), lightsOf(second)]).toEqual([[], []]);

  account.gone.delete('SHELF');
  // The light is new to the network, and its old address isn't given again, not even to itself.
  expect((await add(first, 'SHELF')).address).toBeGreaterThan(address);
  await first.share();
  await second.takeCloudCopy(account.meshCopy);
  expect(lightsOf(second)).toEqual(['SHELF']);
});

it('what one phone removes leaves the others, and nobody tells the account again', async () => {
  const account = new SharedAccount();
  const [first, second] = [
    await new PhoneWithMesh(account).start(),
    await new PhoneWithMesh(account).start(),
  ];
  await first.takeCloudCopy({ uid: 'mara', network: undefined });
  for (const phone of [second, first]) await phone.takeCloudCopy(account.meshCopy);
  await add(first, 'SHELF');
  await first.addGroup('garden');
  await first.share();
  await second.takeCloudCopy(account.meshCopy);

  // The account's copy is then what it was before.
  for (const uuid of ['SHELF', 'garden']) account.gone.add(uuid);
  await remove(first, 'SHELF');
  await first.change((kept) => withoutGroup(kept, 'garden'));
  await first.share();
  const { uploads } = account;
  // The second phone still has both and could write them back, while the first could repeat its
  // removals. Either would raise the count of uploads.
  for (const phone of [second, first, second]) {
    await phone.takeCloudCopy(account.meshCopy);
    expect([lightsOf(phone), phone.network.groups]).toEqual([[], []]);
  }
  expect(account.uploads).toBe(uploads);
});

it("a guest's lights join the first account that has no network yet", async () => {
  const phone = new PhoneWithMesh();
  phone.signedInUid = undefined;
  const manager = await phone.start();
  await add(manager, 'SHELF');
  const { seq } = await manager.nextSender();
  phone.signedInUid = 'mara';
  await manager.load();
  // Until the account has answered, nobody knows whether it has a network, so the guest's lights
  // aren't taken over yet.
  expect(lightsOf(manager)).toEqual([]);
  await manager.takeCloudCopy({ uid: 'mara', network: undefined });
  expect(lightsOf(manager)).toEqual(['SHELF']);
  // The phone sends in the same network as before, so its numbers have to go on from those it used
  // as a guest.
  expect((await manager.nextSender()).seq).toBeGreaterThan(seq);
  expect(phone.account.copy).toContain('SHELF');
});

it('lights that joined before the account told of its network can still move into it', async () => {
  const account = new SharedAccount();
  const first = await new PhoneWithMesh(account).start();
  await first.takeCloudCopy({ uid: 'mara', network: undefined });
  const second = await new PhoneWithMesh(account).start();
  const { deviceKey } = await add(second, 'SHELF');
  // Noted before the account's network takes the place of this one.
  const { netKeys } = second.network;
  await second.takeCloudCopy(account.meshCopy);
  expect(lightsOf(second)).toEqual([]);
  // A light that joined the former network only understands its keys. Network and device key
  // therefore have to stay at hand until it has moved.
  const left = await second.guestsNetworkOf('SHELF');
  expect(left && nodeOf(left.network, 'SHELF')?.deviceKey).toEqual(deviceKey);
  expect(left?.network.netKeys).toEqual(netKeys);
});

it('groups get addresses of their own, and leave with the user’s lists', async () => {
  const account = new SharedAccount();
  const phone = await new PhoneWithMesh(account).start();
  await phone.takeCloudCopy({ uid: 'mara', network: undefined });
  for (const uuid of ['upstairs', 'garden']) {
    const address = nextAddress(phone.kept, phone.phone.provisioner.group);
    await phone.change((kept) => withGroup(kept, { uuid, address, addressLabel: undefined }));
  }
  expect(phone.network.groups.map(({ address }) => address)).toEqual([0xc000, 0xc001]);
  await phone.share();
  // On another phone, the network may tell of a new group before the user's lists do.
  account.gone.add('garden');
  const other = await new PhoneWithMesh(account).start();
  await other.takeCloudCopy(account.meshCopy);
  account.gone.delete('garden');
  const known = () => other.network.groups.map(({ uuid }) => uuid);
  expect(known()).toEqual(['upstairs', 'garden']);
  account.gone.add('garden');
  await phone.addGroup('stairs');
  await phone.share();
  await other.takeCloudCopy(account.meshCopy);
  expect(known()).toEqual(['upstairs', 'stairs']);
});

/** Both know of a light that the first has added. */
async function twoPhones() {
  const account = new SharedAccount();
  const first = await new PhoneWithMesh(account).start();
  await first.takeCloudCopy({ uid: 'mara', network: undefined });
  await add(first, 'SHELF');
  await first.share();
  const second = await new PhoneWithMesh(account).start();
  await second.takeCloudCopy(account.meshCopy);
  return { account, first, second };
}

it('a group keeps the address that the account has, at which lights and remote controls know it', async () => {
  const { first, second } = await twoPhones();
  await first.addGroup('garden');
  await second.addGroup('garden');
  for (const phone of [first, second, first]) await phone.share();
  // The second phone had given the group 0xc3f0, the first address of its own range. mergeGroups
  // puts the account's groups first, so 0xc000 wins on both.
  expect([first, second].map((phone) => phone.groupAddress('garden'))).toEqual([0xc000, 0xc000]);
  // Lights may still hear it where only the second phone had it.
  expect([first, second].map(({ kept }) => isUnsure(kept, 'SHELF'))).toEqual([false, true]);
});

/** As after it was told to hear these, and no others; by a phone that has found it by itself, so much later. */
const noteGroups = (phone: MeshManager, subscribedAddresses: number[], laterMs = 0) =>
  phone.change((kept) => {
    // Without SHELF there is nothing to revise, and the test ends here with a failure.
    const known = nodeOf(kept.network, 'SHELF') ?? expect.fail();
    const node = { ...known, createdAt: known.createdAt + laterMs };
    // Replaces what was noted before instead of adding to it, so an empty list means that the
    // light was told to leave its groups.
    const vendorModels = [{ modelId: 1, boundAppKeys: [], subscribedAddresses }];
    const elements = node.elements.map((element) => ({ ...element, vendorModels }));
    return { ...kept, network: withRevised(kept.network, { ...node, elements }) };
  });

// In the first case the second phone's entry is newer, and lacks a group at 0xc000 that this phone
// never knew. In the second the first phone's is newer, with three revisions against two. One
// group of difference would fit one revision, so only the comparison with the entry both began
// with shows that both have changed it.
it.each([
  { what: 'that one didn’t know', byFirst: [[0xc000]], bySecond: [[0xc3f0], []] },
  { what: 'that one had it leave', byFirst: [[], [], [0xc000]], bySecond: [[0xc000], []] },
])(
  'a light that two phones put into groups without a word from each other is told again of those $what',
  async ({ byFirst, bySecond }) => {
    const { account, first, second } = await twoPhones();
    await first.addGroup('garden');
    for (const groups of byFirst) await noteGroups(first, groups);
    await first.share();
    for (const groups of bySecond) await noteGroups(second, groups);
    await second.takeCloudCopy(account.meshCopy);
    expect(isUnsure(second.kept, 'SHELF')).toBe(true);
  },
);

it('a light that each of two phones has asked for its place is told again of groups that only one has noted', async () => {
  const { account, first, second } = await twoPhones();
  await noteGroups(first, []);
  await first.share();
  // The later creation time makes this entry the newer one, while the device key stays the same.
  // With another key, the light would have joined anew without groups, and there would be no
  // doubt.
  await noteGroups(second, [0xc3f0], 1000);
  await second.takeCloudCopy(account.meshCopy);
  expect(isUnsure(second.kept, 'SHELF')).toBe(true);
});

it('what the account couldn’t be told goes with its next answer', async () => {
  const account = new SharedAccount();
  const phone = await new PhoneWithMesh(account).start();
  await phone.takeCloudCopy({ uid: 'mara', network: undefined });
  account.isSilent = true;
  await phone.addGroup('garden');
  // Nothing arrives at the account, and no further share follows. Taking the next copy has to
  // notice the difference and upload garden.
  await phone.share();
  account.isSilent = false;
  await phone.takeCloudCopy(account.meshCopy);
  expect(account.copy).toContain('garden');
});
