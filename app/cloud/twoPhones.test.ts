/*
 * Lets two phones change the lights and groups of one account at random, over a connection that
 * delays and loses answers, and checks that they end up alike. `dice` drives the choices of a run
 * from its seed, `openAccount` plays the cloud in memory, and `phone` builds the app's stores and
 * a `HomeAccount` around it. The test sets up a shared home, lets `act` do its deeds while answers
 * get lost, then syncs over a good connection before it compares phones and account. `gone`
 * collects the removals that have to last.
 */
import { expect, test } from 'vitest';
import { MemoryDatabases, MemoryPreferences } from '../../tests/testPlatform';
import { newAccount, newSession } from '../../virtual/cloud/Account';
import { type CloudContents, userEndpoints } from '../../virtual/cloud/endpoints';
import { Preferences } from '../shell/preferences';
import { DeviceRepository } from '../store/DeviceRepository';
import { GroupRepository } from '../store/GroupRepository';
import { LocalStore } from '../store/LocalStore';
import { StoredLists } from '../store/StoredLists';
import type { AccountStore } from './AccountStore';
import type { CloudClient } from './CloudClient';
import { CloudCode } from './CloudResponse';
import { HomeAccount } from './HomeAccount';
import { HomeApi } from './HomeApi';

/** With RUNS=1000, rare meetings are found, too. */
const RUNS = Number(process.env.RUNS ?? 40);
const STEPS = 20;
const MODEL = 18;
/**
 * The first three lights are in the home from the start; the other two leave something to add.
 */
const codes = ['1', '2', '3', '4', '5'].map((end) => `514D0012A1B2C3D4E5F${end}`);

/** The same numbers for the same seed, so that a run that fails can be looked at. */
function dice(seed: number) {
  let state = seed * 2_654_435_761;
  // Gives a whole number from 0 to sides - 1. The shifts by 0 keep the values unsigned, as a
  // negative one would give a negative remainder.
  const roll = (sides: number) => {
    state = (Math.imul(state ^ (state >>> 15), 2_246_822_519) + 0x9e37_79b9) >>> 0;
    return ((state ^ (state >>> 13)) >>> 0) % sides;
  };
  // An empty list gives undefined, since a remainder by 0 is NaN, which is no index. `act` relies
  // on this when there is no light or group.
  return { roll, pick: <T>(things: readonly T[]) => things[roll(things.length)] };
}
type Dice = ReturnType<typeof dice>;

/** An account whose answers come late, or not at all. */
function openAccount({ roll }: Dice) {
  const account = newAccount('ada@example.com', '');
  const air = { isBad: false };
  // Up to three turns of the event loop, in which other calls can get in between.
  const wait = async () => {
    for (let count = roll(4); count > 0; count -= 1) await new Promise(setImmediate);
  };
  const client = {
    config: { productAddress: '/corvalo' },
    async askAsUser({ url, body, read }: Parameters<CloudClient['askAsUser']>[0]) {
      // Once the air is bad, one in ten requests is lost on the way there and one in ten answers
      // on the way back.
      const isLost = (sides: number) => air.isBad && roll(sides) === 0;
      await wait();
      if (isLost(10)) return { code: CloudCode.noAnswer };
      // Copied through JSON, so phone and account share no objects and a later change to one can't
      // leak into the other.
      const sent = JSON.parse(JSON.stringify(body));
      const answer = userEndpoints[url]?.(sent, account, {} as CloudContents, newSession());
      const { code = 0, payload } = JSON.parse(JSON.stringify(answer));
      await wait();
      // Here the account has already dealt with the request, though the phone hears the same as if
      // it had never arrived.
      if (isLost(10)) return { code: CloudCode.noAnswer };
      return { code, payload: payload && read(payload) };
    },
  } as unknown as CloudClient;
  return { account, air, client };
}

async function phone(client: CloudClient) {
  // Each phone gets databases and preferences of its own; the two meet through the client they
  // share.
  const store = new LocalStore(new MemoryDatabases());
  const lists = new StoredLists(store, (model) => model);
  const devices = new DeviceRepository(store, lists);
  const groups = new GroupRepository(store, lists);
  const preferences = new MemoryPreferences();
  const home = new HomeAccount({
    account: { signedInUid: '1', user: {} } as AccountStore,
    api: new HomeApi(client),
    devices,
    groups,
    lists,
    preferences: await Preferences.load(preferences),
  });
  return {
    home,
    devices,
    groups,
    /** The account has told it of this. */
    knows: (id: string) => id in JSON.parse(String(preferences.stored.get('home:last_answer'))),
    // Sorted lists of plain strings, so the order in which a phone keeps things doesn't matter.
    // `news` counts what is still marked as unsynced.
    shown: () => ({
      lights: devices.devices
        .map(({ code, name, sorted }) => `${sorted} ${code.slice(-1)} ${name}`)
        .sort(),
      groups: groups.groups
        .map(({ uuid, name, sorted, deviceCodes }) =>
          [sorted, uuid, name, ...deviceCodes.map((code) => code.slice(-1)).sort()].join(' '),
        )
        .sort(),
      news: [...devices.devices, ...groups.groups].filter(({ unsynced }) => unsynced).length,
    }),
  };
}
type Phone = Awaited<ReturnType<typeof phone>>;

/** Something that people do. */
async function act(one: Phone, other: Phone, { roll, pick }: Dice, gone: Set<string>) {
  const { home, devices, groups } = one;
  const name = `Name ${roll(1000)}`;
  const light = pick(devices.devices)?.code;
  const group = pick(groups.groups)?.uuid;
  const someLights = devices.devices.flatMap(({ code }) => (roll(2) ? code : []));
  // The id is noted before the removal is awaited, since the other phone may act in the meantime.
  // It is taken back on failure, as the account may then still have the thing.
  const remove = async (id: string, removal: Promise<void>) => {
    if (other.knows(id)) gone.add(id);
    try {
      await removal;
    } catch (error) {
      gone.delete(id);
      throw error;
    }
  };
  // Deeds 1, 2, 4, 5 and 6 need a light or a group; without one they end in a sync, like 8.
  const deed = roll(9);
  if (deed === 0) {
    const code = pick(codes.filter((each) => !devices.find(each)));
    if (!code) return;
    // Added anew, the light may rightly be in the account again.
    gone.delete(code);
    await home.addDevice({ code, name, model: MODEL });
  } else if (deed === 1 && light) await home.renameDevice(light, name);
  else if (deed === 2 && light) await remove(light, home.remove([light], []));
  else if (deed === 3) await home.saveGroup({ name, model: MODEL, deviceCodes: someLights });
  else if (deed === 4 && group) await home.changeGroup(group, () => ({ name }));
  else if (deed === 5 && group) {
    await home.changeGroup(group, () => ({ deviceCodes: someLights }));
  } else if (deed === 6 && group) await remove(group, home.remove([], [group]));
  else if (deed === 7) {
    // Comparing by -1, 0 or 1 at random mixes the lights; their places count from 1.
    const order = devices.devices.map(({ code }) => code).toSorted(() => roll(3) - 1);
    await home.saveOrder(new Map(order.map((code, index) => [code, index + 1])));
  } else await home.sync();
}

test('two phones of one account agree in the end, and what was removed stays away', async () => {
  for (let seed = 1; seed <= RUNS; seed += 1) {
    const chance = dice(seed);
    const { account, air, client } = openAccount(chance);
    const phones = [await phone(client), await phone(client)] as const;
    const members = codes.slice(0, 3);
    for (const code of members) await phones[0].home.addDevice({ code, name: code, model: MODEL });
    await phones[0].home.saveGroup({ name: 'Room', model: MODEL, deviceCodes: members });
    for (const { home } of phones) await home.sync();
    air.isBad = true;
    const gone = new Set<string>();
    const deeds: Promise<unknown>[] = [];
    for (let step = 0; step < STEPS; step += 1) {
      const [one, other] = chance.roll(2) ? phones : ([phones[1], phones[0]] as const);
      // The account can't always be told of a removal.
      const deed = act(one, other, chance, gone).catch(() => undefined);
      deeds.push(deed);
      // About two in three deeds are awaited; the others overlap with those that follow.
      if (chance.roll(3)) await deed;
    }
    await Promise.all(deeds);
    air.isBad = false;
    // One round isn't enough: the phone that syncs first can hear of the second one's late changes
    // only in the next.
    for (let round = 0; round < 3; round += 1) {
      for (const { home } of phones) await home.sync();
    }
    const [one, other] = phones.map(({ shown }) => shown());
    expect(one, `seed ${seed}`).toEqual(other);
    expect(one?.news, `seed ${seed}`).toBe(0);
    const there = [...Object.keys(account.devices), ...Object.keys(account.groups)];
    const here = [...phones[0].devices.devices, ...phones[0].groups.groups];
    // Phones that agree could still both differ from the account, so its ids are compared as well.
    expect(there.sort(), `seed ${seed}`).toEqual(
      here.map((it) => ('uuid' in it && 'deviceCodes' in it ? it.uuid : it.code)).sort(),
    );
    expect(
      there.filter((id) => gone.has(id)),
      `seed ${seed}`,
    ).toEqual([]);
  }
});
