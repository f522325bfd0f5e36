/*
 * Checks the universes of outputs, the playlist draft, the playing of scenes, the library and the
 * Art-Net settings against a virtual node. Most tests find the node through `home()`, connect, act
 * through the code under test and then compare what the node's memory holds or which messages it
 * received. Several write to that memory directly, which stands for another phone acting
 * unnoticed. Where the outcome arrives later, the test polls for it.
 */
import { reaction } from 'mobx';
import { afterEach, beforeEach, describe, expect, it, onTestFinished, test, vi } from 'vitest';
import { SharedLocks } from '../../../host/SharedLocks';
import { MemoryPreferences, phoneWithLocks, testPlatform } from '../../../tests/testPlatform';
import { quilletNode } from '../../../virtual/controllers/models';
import { saveArtNetConfig } from '../../device/session/saveArtNetConfig';
import { dice, home, soon } from '../../device/session/sessionFixture';
import { lightOf } from '../../light/lightOf';
import { Lifetime } from '../../shell/Lifetime';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { ArtNetModel } from './artNet/ArtNetModel';
import { addressText, outputUniverses, universeAt } from './artNet/universes';
import { NodeLibrary } from './library/NodeLibrary';
import { isPlayed, isShown, play } from './library/played';
import { PlaylistDraft } from './playlist/PlaylistDraft';

// Start 15 with counts 2, 0 and 1: the first output takes 15 and 16, the second none, the third
// 17, written as 0 : 1 : 1. The last case begins at the highest address, 0x7fff, so its second
// universe wraps round to 0.
test.each<[number, number[], string[]]>([
  [15, [2, 0, 1], ['0 : 0 : 15 - 0 : 1 : 0', '', '0 : 1 : 1 - 0 : 1 : 1']],
  [0, [2, 0, 3], ['0 : 0 : 0 - 0 : 0 : 1', '', '0 : 0 : 2 - 0 : 0 : 4']],
  [0x7fff, [2], ['127 : 15 : 15 - 0 : 0 : 0']],
])('from universe %i on, outputs with %j have theirs without gaps', (start, counts, texts) => {
  const config = { startUniverse: start, channelsPerUniverse: 512, portUniverseCounts: counts };
  const places = outputUniverses(config).map(({ count, first, last }) =>
    count > 0 ? `${addressText(first)} - ${addressText(last)}` : '',
  );
  expect(places).toEqual(texts);
  // The net counts 256, the subnet 16: 1 × 256 + 2 × 16 + 3 = 291, which is 0x123.
  expect(universeAt({ net: 1, subNet: 2, universe: 3 })).toBe(0x123);
});

describe('a playlist', () => {
  it('keeps its order when nothing is changed, also where a scene comes again', () => {
    // Only neighbours are merged, so the two 2s become one entry while the 1 at the end keeps its
    // own.
    const draft = new PlaylistDraft([1, 2, 2, 1]);
    expect(draft.entries.map(({ sceneId, count }) => [sceneId, count])).toEqual([
      [1, 1],
      [2, 2],
      [1, 1],
    ]);
    // The first entry goes from 1 to 2 and the second from 2 to 1, so the total stays at four
    // scenes. `isChanged` must notice it by the order of ids, not by their number.
    const [first, second] = draft.entries;
    if (first) draft.repeat(first);
    if (second) draft.drop(second);
    expect(draft.sceneIds).toEqual([1, 1, 2, 1]);
    expect(draft.isChanged).toBe(true);
  });

  it('has room for 255 scenes, and for 64 times the same in a row', () => {
    // The ids run 0, 1, 2, 0 and so on, so no neighbours merge. 255 − 253 leaves room for two, and
    // the 9 is cut off.
    const draft = new PlaylistDraft(Array.from({ length: 253 }, (_, index) => index % 3));
    draft.add([7, 8, 9]);
    expect(draft.sceneIds.slice(-2)).toEqual([7, 8]);
    // This entry plays just once, so it is the full playlist that forbids repeating it.
    const [entry] = draft.entries;
    expect(entry && draft.canRepeat(entry)).toBe(false);
    // Here the other limit holds: 64 equal ids make one entry with a count of 64, although there
    // is room for 191 more scenes.
    const many = new PlaylistDraft(new Array(64).fill(5));
    expect(many.entries.map((each) => many.canRepeat(each))).toEqual([false]);
  });
});

test('a scene plays at once, also when another app has left the node without letting go', async () => {
  const node = quilletNode();
  // Set before connecting, so the node is already taken when the light first sees it.
  node.config.operationMode = 'tavNet';
  const controller = await home().find(node);
  await controller.connect();
  const light = lightOf({ kind: 'single', controller });
  // The first call has to switch the mode and set the scene. The second finds scene 0 playing and
  // the node free, and must send neither.
  await play(light, 'recScene', 0);
  await play(light, 'recScene', 0);
  await play(light, 'playlist', 3);
  await expect.poll(() => node.config.operationMode).toBe('regular');
  await expect.poll(() => node.receivedOf('playPlaylist')).toHaveLength(1);
  // One in all: the repeated call sent none, and the playlist went out as `playPlaylist`.
  expect(node.receivedOf('setLfxMode')).toHaveLength(1);
});

test('while any phone draws on a node, no scene is said to be shown', async () => {
  const controller = await home().find(quilletNode());
  await controller.connect();
  const light = lightOf({ kind: 'single', controller });
  await play(light, 'recScene', 2);
  expect(isShown(light, 'recScene', 2)).toBe(true);
  // Sent straight to the node and not through `play`, as the drawing isn't started by the scenes.
  // The played scene stays noted, but `isShown` has to turn false.
  await controller.operations.switchOperatingMode('tavNet');
  expect(isShown(light, 'recScene', 2)).toBe(false);
  // The node goes on with it afterwards, so it can't be deleted.
  expect(isPlayed(light, 'recScene', 2)).toBe(true);
});

test('what other apps have done with the playlists of a node stays', async () => {
  const node = quilletNode();
  const controller = await home().find(node);
  await controller.connect();
  const library = new NodeLibrary(controller);
  // Waiting for the empty list makes sure that the library has read the node before a playlist
  // appears there behind its back.
  await expect.poll(() => library.playlists.value).toEqual([]);
  node.memory.playlists.push({ id: 1, name: 'Theirs', createdAt: 1, sceneIds: [2] });
  // Adding from the stale empty list would lose the other playlist or reuse its id 1. Ours must
  // come after it with id 2.
  await library.addPlaylist('Ours', [1]);
  expect(node.memory.playlists.map(({ id, name }) => [id, name])).toEqual([
    [1, 'Theirs'],
    [2, 'Ours'],
  ]);

  const [ours] = library.playlists.value ?? [];
  // The scenes change on the node after the library has taken its copy. A new name must therefore
  // not carry the old scenes along.
  for (const playlist of node.memory.playlists) playlist.sceneIds = [3, 4];
  await library.changePlaylist(ours ?? expect.fail(), { name: 'All of us' });
  expect(node.memory.playlists.at(-1)).toMatchObject({ name: 'All of us', sceneIds: [3, 4] });
});

test('playlists keep their new order on the page while the node takes it', async () => {
  const node = quilletNode();
  const names = ['A', 'B', 'C', 'D'];
  // `createdAt` rises with the position, as the order of playlists is stored in it and not in
  // their place in memory.
  node.memory.playlists = names.map((name, id) => ({ id, name, createdAt: id, sceneIds: [1] }));
  const controller = await home().find(node);
  await controller.connect();
  const library = new NodeLibrary(controller);
  await library.load();
  const orders: unknown[] = [];
  const orderOf = () => library.playlists.value?.map(({ name }) => name).join('');
  // A reaction doesn't report the value it starts with, so `orders` holds only the changes from
  // here on.
  onTestFinished(reaction(orderOf, (order) => orders.push(order)));
  const [first, ...others] = library.playlists.value ?? [];
  await library.arrangePlaylists([...others, first ?? expect.fail()]);
  // Exactly one change: falling back to ABCD in between, while the node is still being told, would
  // add further orders and fail.
  expect(orders).toEqual(['BCDA']);
  const stored = node.memory.playlists.toSorted((one, other) => one.createdAt - other.createdAt);
  expect(stored.map(({ name }) => name).join('')).toBe('BCDA');
});

test('what another phone has recorded in the place of a deleted scene stays', async () => {
  const node = quilletNode();
  const scene = { id: 1, name: 'Rain', data: new Uint8Array(32) };
  // The two scenes agree in id, name and data. Only `createdAt`, 10 and later 20, tells them
  // apart.
  node.memory.scenes = [{ ...scene, createdAt: 10 }];
  const controller = await home().find(node);
  await controller.connect();
  const library = new NodeLibrary(controller);
  await library.load();
  const [opened] = library.scenes.value ?? [];
  node.memory.scenes = [{ ...scene, createdAt: 20 }];
  // Removing resolves without touching the new scene, whereas renaming below rejects, since there
  // is nothing left to carry the name.
  await library.removeScene(opened ?? expect.fail());
  await expect(library.renameScene(opened ?? expect.fail(), 'Sun')).rejects.toThrow('meanwhile');
  expect(node.memory.scenes.map(({ name }) => name)).toEqual(['Rain']);
});

test('a node may tell of more outputs than it has', async () => {
  const controller = await home().find(quilletNode());
  await controller.connect();
  const config = { startUniverse: 1, channelsPerUniverse: 512, portUniverseCounts: [1, 2] };
  // Outputs with a count of 0 at the end don't make it differ from `config`, so the first save
  // must succeed.
  const told = { ...config, portUniverseCounts: [1, 2, 0, 0] };
  const { device, operations } = controller;
  // The answer stays the same whatever is sent. Asking for start universe 2 is then answered with
  // 1, which has to reject and not pass as saved.
  const answering = { ...operations, getArtNetConfig: async () => told };
  await saveArtNetConfig({ device, operations: answering }, config);
  await expect(
    saveArtNetConfig({ device, operations: answering }, { ...config, startUniverse: 2 }),
  ).rejects.toThrow('kept what it had');
});

test('a node that was away is asked again for what desks are patched by', async () => {
  services.register(PlatformService, () => testPlatform());
  const node = quilletNode();
  const controller = await home().find(node);
  await controller.connect();
  const lifetime = new Lifetime();
  onTestFinished(() => lifetime.end());
  const { config } = new ArtNetModel(controller, lifetime);
  await expect.poll(() => config.value?.startUniverse).toBe(1);
  await controller.disconnect();
  // Changed while disconnected, so no message can tell of it; only asking again after the
  // connection is back brings the 9.
  Object.assign(node.memory.artNet, { startUniverse: 9 });
  await controller.connect();
  await expect.poll(() => config.value?.startUniverse).toBe(9);
});

test.each([
  { artNet: { startUniverse: 9, channelsPerUniverse: 510, portUniverseCounts: [2, 2, 2, 2] } },
  // As earlier versions noted it.
  '9,510,2,2,2,2',
])(
  'while another phone draws on a node, its settings for desks are seen, and can’t be changed',
  async (note) => {
    // Both phones take their locks from this one host, which is how the note of the second reaches
    // the first.
    const host = new SharedLocks(new MemoryPreferences());
    const { locks } = phoneWithLocks(host);
    services.register(PlatformService, () => testPlatform({ locks }));
    const node = quilletNode();
    const controller = await home().find(node);
    await controller.connect();
    // The note carries start universe 9, as an object or as text. The node isn't asked to store
    // it, so the 9 seen below comes from the note.
    await phoneWithLocks(host).locks.take(node.code, note);
    const lifetime = new Lifetime();
    onTestFinished(() => lifetime.end());
    const model = new ArtNetModel(controller, lifetime);
    await expect.poll(() => model.config.value?.startUniverse).toBe(9);
    // Resolves without an error, yet no message may reach the node and the 9 has to stay.
    await model.change(() => ({ startUniverse: 7 }));
    expect(node.receivedOf('setArtNetConfig')).toEqual([]);
    expect(model.config.value?.startUniverse).toBe(9);
  },
);

describe('in a network that loses every fifth packet', () => {
  beforeEach(() => {
    vi.useFakeTimers();
  });
  afterEach(() => {
    vi.useRealTimers();
  });

  async function lossyNode(seed: number) {
    const node = quilletNode();
    const controller = await home().find(node);
    // Connects before any loss is switched on, so a failure further on belongs to the work being
    // tested and not to connecting.
    await soon(controller.connect());
    const chance = dice(seed);
    // The draws come from the seed, and about one in five falls below 0.2.
    node.loses = () => chance() < 0.2;
    return { node, controller };
  }

  it.each([1, 2, 3, 4, 5, 6])('what is said to be done is done (%i)', async (seed) => {
    const { node, controller } = await lossyNode(seed);
    const library = new NodeLibrary(controller);
    // The start differs from seed to seed, 301 to 306, so a value left from the beginning can't be
    // taken for a saved one.
    const config = { startUniverse: 300 + seed, channelsPerUniverse: 512, portUniverseCounts: [1] };
    // Turns a rejection into `false`, so that a reported failure can be compared with what the
    // node holds.
    const isDone = (work: Promise<void>) =>
      soon(work).then(
        () => true,
        () => false,
      );
    const isAdded = await isDone(library.addPlaylist('Rain', [1, 2]));
    // Fails only when success is reported without the playlist being there, or with it there
    // twice. A reported failure passes at this point.
    expect(!isAdded || node.memory.playlists.length === 1).toBe(true);
    const isSaved = await isDone(saveArtNetConfig(controller, config));
    expect(!isSaved || node.memory.artNet.startUniverse === config.startUniverse).toBe(true);
    // Without this, a run in which everything fails would satisfy both checks above.
    expect(isAdded && isSaved).toBe(true);
  });
});
