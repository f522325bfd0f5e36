/*
 * Lets several phones share one `SharedRadio` on a virtual radio and checks who gets a light, who
 * is refused and what each of them hears. Every test builds a home of its own, joins phones to it
 * and reads back the connection states and found devices recorded for each. Found devices come
 * with the radio's reports, some time after a search starts, so tests poll for them. Connection
 * states are compared directly once the awaited call is through.
 */
import { expect, test } from 'vitest';
import type { BleFoundDevice } from '../../app/platform/Bluetooth';
import { sceneStrip } from '../../virtual/controllers/models';
import { DATA_CHARACTERISTIC } from '../../virtual/radio/VirtualPeripheral';
import { VirtualRadio } from '../../virtual/radio/VirtualRadio';
import { SharedRadio } from './SharedRadio';

function home(connectMs = 0) {
  const radio = new VirtualRadio({ connectMs });
  const shared = new SharedRadio(radio);
  const { id } = radio.place(sceneStrip());
  const join = (phone: string) => {
    const user = { holder: { phone }, isAwake: async () => !sleeping.has(phone) };
    const share = shared.join(user);
    const states: boolean[] = [];
    let found: BleFoundDevice[] = [];
    share.onConnectionState(({ connected }) => states.push(connected));
    share.onDevicesFound((devices) => {
      found = devices;
    });
    // Each report replaces the list, so this reads the latest one, and gives an empty array before
    // the first.
    return { share, states, holders: () => found.map(({ heldBy }) => heldBy ?? 'free') };
  };
  // `join` reads this set when `isAwake` is called, so a test can put a phone to sleep after it
  // has joined.
  const sleeping = new Set<string>();
  return { radio, shared, id, join, sleeping };
}
const search = { clear: false, aliveMs: 15_000 };

test('a light talks to one phone, others are told which, and get it when it is free', async () => {
  const { id, join } = home();
  const [anna, ben] = [join('iPhone'), join('Pixel 7')];
  await ben.share.startDiscovery(search);
  await expect.poll(ben.holders).toEqual(['free']);
  await anna.share.connect(id, 1000);
  await expect(ben.share.connect(id, 1000)).rejects.toMatchObject({
    message: expect.stringContaining('in use'),
    details: { phone: 'iPhone' },
  });
  // A changed hold sends no list by itself. It shows with the radio's next report, which may take
  // longer than the second that `poll` waits by default.
  await expect.poll(ben.holders, { timeout: 3000 }).toEqual([{ phone: 'iPhone' }]);
  await expect(ben.share.write(id, '', DATA_CHARACTERISTIC, [])).rejects.toThrow('not connected');
  // Ben holds nothing, so this returns without touching Anna's link, and her states stay at one
  // `true`.
  await ben.share.disconnect(id);
  expect([anna.states, ben.states]).toEqual([[true], []]);

  await anna.share.leave();
  await expect.poll(ben.holders, { timeout: 3000 }).toEqual(['free']);
  await ben.share.connect(id, 1000);
  expect(ben.states).toEqual([true]);
});

test('a light that was connected before anybody looked is there for those who look later', async () => {
  const { id, join } = home();
  const [anna, ben] = [join('iPhone'), join('Pixel 7')];
  await anna.share.connect(id, 1000);
  // An age limit of 0 drops whatever was heard even a moment ago. The light reaches Ben through
  // Anna's hold, which gets its description from the radio's report.
  await ben.share.startDiscovery({ ...search, aliveMs: 0 });
  await expect.poll(ben.holders).toEqual([{ phone: 'iPhone' }]);
});

test('what a light shows comes from the phone that has it, and only to those who follow it', async () => {
  const { id, join } = home();
  const [anna, ben, cleo] = [join('iPhone'), join('Pixel 7'), join('stranger')];
  const light = (...report: number[]) => ({ address: id, report: Uint8Array.from(report) });
  const heard: unknown[] = [];
  ben.share.onShown(({ report }) => heard.push(...report));
  cleo.share.onShown(() => expect.fail('It never asked'));
  await anna.share.connect(id, 1000);
  // Nobody follows the light yet. The report stays with the hold, and `follow` hands it to Ben
  // later.
  anna.share.tellShown(light(1));
  cleo.share.tellShown(light(9));
  ben.share.follow([id]);
  anna.share.tellShown(light(2));
  // 100,000 bytes are more than the 16,384 that a report may have, so this one is dropped.
  anna.share.tellShown(light(...new Array(100_000).fill(3)));
  expect(heard).toEqual([1, 2]);

  await anna.share.disconnect(id);
  cleo.share.follow([id]);
});

test('a phone that sleeps keeps no light from others', async () => {
  const { id, join, sleeping } = home();
  const [anna, ben] = [join('iPhone'), join('Pixel 7')];
  await anna.share.connect(id, 1000);
  sleeping.add('iPhone');
  await ben.share.connect(id, 1000);
  expect([anna.states, ben.states]).toEqual([[true, false], [true]]);
  await expect(anna.share.connect(id, 1000)).rejects.toThrow('in use');
});

test('a link that fails or is given up leaves the light free, and its phone knows', async () => {
  const { id, join, sleeping } = home();
  const [anna, ben] = [join('iPhone'), join('Pixel 7')];
  await anna.share.connect(id, 1000);
  // The failed attempt ends the earlier link too. Its hold stays until the radio has disconnected,
  // so Anna still hears `false`.
  await expect(anna.share.connect(id, 50)).rejects.toThrow('does not answer');
  expect(anna.states).toEqual([true, false]);

  await ben.share.connect(id, 1000);
  sleeping.add('Pixel 7');
  // Not awaited: the disconnect must withdraw the wish while `connect` still asks whether Ben is
  // awake. Otherwise his light would be taken, as he sleeps.
  const late = anna.share.connect(id, 1000);
  await anna.share.disconnect(id);
  await expect(late).rejects.toThrow('Given up');
  expect(ben.states).toEqual([true]);
});

test('a link that comes up after the radio was off for a moment is there for its phone, or not at all', async () => {
  const { radio, id, join } = home(100);
  const [anna, ben] = [join('iPhone'), join('Pixel 7')];
  const connecting = anna.share.connect(id, 1000).catch(() => undefined);
  // The link is being made by now.
  await new Promise((resolve) => setTimeout(resolve, 50));
  // Clears all holds in the middle of connecting. A link that still comes up has no holder, so
  // `connect` ends it and rejects.
  radio.setPower(false);
  radio.setPower(true);
  await connecting;
  await anna.share.disconnect(id);
  await ben.share.connect(id, 1000);
  expect(ben.states).toEqual([true]);
});

test('one search serves all who look, until the last has seen enough', async () => {
  const { radio, join } = home();
  const [anna, ben] = [join('iPhone'), join('Pixel 7')];
  await anna.share.startDiscovery(search);
  await ben.share.startDiscovery(search);
  await anna.share.stopDiscovery();
  // A share reports its own search: the radio goes on looking for Ben.
  expect((await anna.share.adapterState()).discovering).toBe(false);
  await expect.poll(ben.holders).toEqual(['free']);
  radio.setPower(false);
  expect((await ben.share.adapterState()).discovering).toBe(false);
  radio.setPower(true);
  // The loss of power ended Ben's search, and its return doesn't bring it back.
  await ben.share.startDiscovery(search);
  await ben.share.leave();
  expect((await radio.adapterState()).discovering).toBe(false);
});
