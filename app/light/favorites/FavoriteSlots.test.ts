/*
 * Runs FavoriteSlots, FavoritesEditor and the looks against virtual controllers, with storage in
 * memory. Each test makes a phone and opens one or more pages on it, which share what that phone
 * has stored. Other phones are played by changing the favorite list or the memory of the virtual
 * light directly, which the page learns of only when it reads the light again. FavoriteSlots
 * forgets old names and reads the light again without anyone awaiting it, so such results are
 * polled, and a plain expect is for what must already hold.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { listenTo } from '../../../tests/listenTo';
import { MemoryDatabases, MemoryPreferences, testPlatform } from '../../../tests/testPlatform';
import { firstPort } from '../../../virtual/controllers/commands/ports';
import { sceneStrip, tarnelStrip, voskerMatrix } from '../../../virtual/controllers/models';
import type { VirtualController } from '../../../virtual/controllers/VirtualController';
import { effect } from '../../device/families/effect';
import { home } from '../../device/session/sessionFixture';
import { newAnimation } from '../../panel/animations/animations';
import { newDocument } from '../../panel/documents/EffectDocument';
import { favoriteDocumentsIn } from '../../panel/library/FavoriteDocuments';
import { Lifetime } from '../../shell/Lifetime';
import { PlatformService } from '../../shell/platform';
import { Preferences } from '../../shell/preferences';
import { services } from '../../shell/services';
import { FavoriteNames } from '../../store/FavoriteNames';
import { LocalStore } from '../../store/LocalStore';
import { effectsTab } from '../effects/effectsTab';
import { TabsModel } from '../frame/TabsModel';
import { lightOf } from '../lightOf';
import { ColorLooks } from './ColorLooks';
import { DocumentLooks } from './DocumentLooks';
import { FavoriteSlots } from './FavoriteSlots';
import { FavoritesEditor } from './FavoritesEditor';
import { favoritesTab } from './favoritesTab';

// Vitest hoists this above the imports, so FavoriteSlots gets these empty functions and its hints
// need no page to appear on.
vi.mock('../../common/notice/toasts', () => ({
  showErrorToast: vi.fn(),
  showToast: vi.fn(),
  showWarningToast: vi.fn(),
}));

beforeEach(() => {
  vi.clearAllMocks();
  // Registered anew before each test, because DocumentLooks and the documents of favorites reach
  // their files through this service.
  services.register(PlatformService, () => testPlatform());
});

/**
 * Read from the virtual light and not from the page, so it shows what has arrived there, in the
 * light's own order.
 */
const idsOf = (light: VirtualController) =>
  firstPort(light).favLfxModeIds.map(({ favId }) => favId);
const own = (number: number) => effect('diy', number, 'Static');

/**
 * The inner splice runs first, so the target index counts in the list without the moved one: from
 * 0 to 2, [1, 2, 3] becomes [2, 3] and then [2, 3, 1]. A copy is changed, and the editor hears of
 * it only through arrange.
 */
function move(editor: FavoritesEditor, from: number, to: number): void {
  const order = [...editor.favorites];
  order.splice(to, 0, ...order.splice(from, 1));
  editor.arrange(order);
}

/** A phone: its names and pictures stay when its pages close. */
async function phone() {
  // Made once per phone, outside the function that opens a page. Inside it, each page would start
  // with empty storage, and no test could tell whether a name was kept.
  const store = new LocalStore(new MemoryDatabases());
  const preferences = await Preferences.load(new MemoryPreferences());
  return async (virtual: VirtualController) => {
    const controller = await home().find(virtual);
    await controller.connect();
    const lifetime = new Lifetime();
    // Pages end with the test and not when the next one opens, so an earlier page of the same
    // phone still reacts to its light meanwhile.
    onTestFinished(() => lifetime.end());
    const light = lightOf({ kind: 'single', controller });
    const tabs = new TabsModel(light, [effectsTab, favoritesTab], lifetime);
    // Colors are used for panels here, too, where the app would take DocumentLooks; the test about
    // drawings makes that one itself.
    const parts = {
      names: new FavoriteNames(store),
      looks: new ColorLooks(controller.device.code, preferences),
    };
    const slots = new FavoriteSlots(tabs, parts, lifetime);
    const names = () => slots.favorites.map((favorite) => slots.nameOf(favorite));
    return { slots, names, parts, controller, tabs };
  };
}

test('favorites that are called alike are told apart by their kind', async () => {
  const open = await phone();
  const { slots, names } = await open(tarnelStrip());
  for (const mode of ['diy', 'diyGradient'] as const) await slots.add(effect(mode, 1, 'Static'));
  expect(names()).toEqual(['Static', 'Static']);
  // Number and style are equal, so only the mode differs. The name shown is the effect's own,
  // which detailOf therefore leaves out, and just the kind remains.
  expect(slots.favorites.map((each) => slots.detailOf(each))).toEqual(['Solid', 'Gradient']);
});

test('a favorite is what was there at the tap, not what was set a moment later', async () => {
  const open = await phone();
  const strip = tarnelStrip();
  const { slots, controller } = await open(strip);
  await controller.operations.setLfxSpeed(3);
  // Not awaited, so the next speed is asked for while the favorite is still being made. The stored
  // copy must have 3 while the light itself goes on with 8.
  const added = slots.add(own(1));
  await controller.operations.setLfxSpeed(8);
  // The number is undefined if the light didn't take the favorite; expect.fail throws then,
  // instead of letting the test go on without one.
  const kept = strip.memory.favorites.get((await added) ?? expect.fail());
  expect([kept?.speed, firstPort(strip).lfx.speed]).toEqual([3, 8]);
});

test('who taps twice keeps an effect once, but another one as well, be it only in another color', async () => {
  const open = await phone();
  const { slots, controller } = await open(sceneStrip());
  expect(slots.mayAdd(own(1))).toBe(true);
  const added = slots.add(own(1));
  // add notes effect and time before its first await, so a second tap is refused even before the
  // light has answered. Another number is another effect and passes.
  expect([own(1), own(2)].map((each) => slots.mayAdd(each))).toEqual([false, true]);
  expect(await added).toBe(1);
  const segments = [{ pixelCount: 10, position: 0, color: 0xff0000ff }];
  // The same effect in blue no longer equals what add has noted, so it may be kept at once,
  // without waiting for the second to pass.
  await controller.operations.saveDiyLfx({ modeId: 1, segments });
  expect(slots.mayAdd(own(1))).toBe(true);
  // Two at a time must not end up with the same number.
  expect(await Promise.all([slots.add(own(1)), slots.add(own(2))])).toEqual([2, 3]);
});

// Numbers differ by light: the own favorites of the tarnel strip start at 21, those of the scene
// strip at 1.
test.each([
  ['tarnel', tarnelStrip, [21, 22, 23]],
  ['scene', sceneStrip, [1, 2, 3]],
])('favorites of a %s strip keep their names', async (_, make, [first, second, third]) => {
  const virtual = make();
  const open = await phone();
  const { slots } = await open(virtual);
  for (const [index, name] of ['Dawn', 'Noon', 'Dusk'].entries()) {
    const favId = await slots.add(own(index + 1));
    await slots.rename(favId ?? expect.fail(), name);
  }
  await expect.poll(() => idsOf(virtual)).toEqual([first, second, third]);

  // Another phone puts them in order; the next day, this one opens the page again.
  firstPort(virtual).favLfxModeIds.reverse();
  const later = await open(virtual);
  // Names hang on numbers, not on places: with the list turned round, the third number comes first
  // and brings Dusk along.
  await expect.poll(() => later.names()).toEqual(['Dusk', 'Noon', 'Dawn']);

  expect(await later.slots.remove([second as number])).toBe(true);
  await expect.poll(() => idsOf(virtual)).toEqual([third, first]);
  expect(later.names()).toEqual(['Dusk', 'Dawn']);

  // Its number is used again, for something without a name.
  await later.slots.remove([third as number]);
  // Only the first is left, so the light gives the lower of the two free numbers, on the scene
  // strip 2. The new favorite comes last in the list, hence index 1 below.
  expect(await later.slots.add(own(4))).toBe(second);
  expect(later.names()[1]).not.toBe('Noon');
});

test('a name goes with its favorite, whoever has deleted that', async () => {
  const virtual = sceneStrip();
  const open = await phone();
  const { slots } = await open(virtual);
  for (const number of [1, 2]) await slots.rename((await slots.add(own(number))) ?? 0, 'Dawn');
  const favorites = firstPort(virtual).favLfxModeIds;
  firstPort(virtual).favLfxModeIds = favorites.slice(0, 1);
  const { names, parts } = await open(virtual);
  // Waits until the new page has compared its looks with the shortened list; only then does
  // putting the second one back count as a new use of its number.
  await expect.poll(() => parts.looks.looks).toHaveLength(1);
  expect(names()).toEqual(['Dawn']);
  // Somebody uses the number again.
  firstPort(virtual).favLfxModeIds = favorites;
  const later = await open(virtual);
  await expect.poll(() => later.names()).toEqual(['Dawn', 'Segment']);
  // Before this phone has looked again, another one has something else in the place.
  firstPort(virtual).favLfxModeIds = [{ favId: 1, lfxMode: { modeType: 'diy', modeId: 2 } }];
  const last = await open(virtual);
  // Number 1 is still listed, so the number alone would keep Dawn. The effect behind it has
  // changed from 1 to 2, and that is how keepOnly finds the name outdated.
  await expect.poll(() => last.names()).toEqual(['Segment']);
});

test('a name and a look are those of what was kept, not of the number that another phone uses again', async () => {
  const virtual = sceneStrip();
  const open = await phone();
  const { slots, names, parts, controller } = await open(virtual);
  // Always paints effect 1, so both favorites have the same mode and number of effect and differ
  // in color alone.
  const paint = (color: number) =>
    controller.operations.saveDiyLfx({
      modeId: 1,
      segments: [{ pixelCount: 10, position: 0, color }],
    });
  const colors = () => parts.looks.looks.map(({ segments }) => segments[0]?.color);
  for (const [color, name] of [
    [0xffff0000, 'Dawn'],
    [0xff00ff00, 'Noon'],
  ] as const) {
    await paint(color);
    await slots.rename((await slots.add(own(1))) ?? expect.fail(), name);
  }
  // Playing a favorite makes the page compare its look with the remembered one. Where they match,
  // the name must survive.
  for (const number of [1, 2]) {
    await slots.play(number);
    await controller.settle();
  }
  expect(names()).toEqual(['Dawn', 'Noon']);

  // Whoever looks on sees that one is gone before the other is there.
  const favorites = firstPort(virtual).favLfxModeIds;
  firstPort(virtual).favLfxModeIds = favorites.slice(0, 1);
  await controller.readConfiguration();
  // The shorter list has to be noticed before the old one returns. Otherwise the page would see
  // the same numbers with the same effects and find nothing changed.
  await expect.poll(colors).toEqual([0xffff0000]);
  firstPort(virtual).favLfxModeIds = favorites;
  await controller.readConfiguration();
  await expect.poll(names).toEqual(['Dawn', 'Static']);

  // Whoever was away sees it when it is played.
  const kept = virtual.memory.favorites.get(1)?.diy ?? expect.fail();
  // Changes the colors inside the light only. List, number and effect stay as they were, so
  // nothing but playing the favorite can reveal it.
  kept.segments = [{ pixelCount: 10, position: 0, color: 0xff0000ff }];
  await slots.play(1);
  await expect.poll(names).toEqual(['Static', 'Static']);
  // Green is there again because favorite 2 was still playing when the full list was read, so its
  // look was learned. The blue look of favorite 1 takes the place of the red one and comes last.
  expect(colors()).toEqual([0xff00ff00, 0xff0000ff]);
});

test('a favorite of a panel keeps the drawing that it was made of, as long as the panel has it', async () => {
  const virtual = voskerMatrix();
  const open = await phone();
  const { slots, parts, controller } = await open(virtual);
  const drawing = newDocument('text', newAnimation('Text'), 'Hello');
  const light = slots.light;
  const documents = favoriteDocumentsIn(
    services.get(PlatformService).files,
    controller.device.code,
  );
  const scene = { modeType: 'recScene', modeId: 3 } as const;
  // Asked of the controller directly and not through slots.add, so no look is noted and the
  // drawing can be saved by hand.
  const favId = await controller.operations.favoriteLfx(scene);
  const [favorite = expect.fail()] = slots.favorites;
  expect(favorite.favId).toBe(favId);
  await documents.save(favorite, drawing);

  // What it plays now is made a favorite once more.
  const looks = new DocumentLooks(light, parts.looks);
  expect(looks.nameOf(favorite)).toBe('Hello');
  // Pretends that the light plays the scene, as note finds the drawing by the mode and number of
  // what is playing.
  const lfx = { ...light.state.lfx, ...scene };
  const again = { favId: 7, lfxMode: scene };
  await looks.note({ ...light.state, lfx })(again);
  expect(documents.of(again)).toEqual(drawing);
  // Before that, this phone had put something else in its place.
  await documents.save({ favId: 7, lfxMode: { modeType: 'recScene', modeId: 2 } }, drawing);
  // Number 7 has two drawings now, for scenes 2 and 3. The one for scene 2 goes, but the listed
  // favorite still has its own, so 7 isn't reported as gone and would keep its name. Only the
  // unlisted number is.
  expect(await looks.keepOnly([again])).toEqual([favId]);
  expect(documents.of(favorite)).toBeUndefined();
});

test('a panel ends a drawing that is deleted while it plays', async () => {
  const virtual = voskerMatrix();
  const { slots, controller } = await (await phone())(virtual);
  // The name may be empty, since the page looks it up by mode and number.
  await slots.add(effect('regular', 8, ''));
  const drawn = (await slots.add(effect('recScene', 3, ''))) ?? expect.fail();
  // Nobody has said what it is, as when it was drawn on another phone.
  expect(slots.favorites.map((each) => slots.nameOf(each))).toEqual(['Metaballs', 'Creative']);
  // As it plays what it has just been given to keep.
  await controller.operations.setLfxMode('recScene', 3);
  // The light reports the scene here, not a favorite. Were only favorite numbers compared, the
  // drawing would go on playing after it was deleted; so its scene is compared, too, and the
  // remaining favorite 1 is played.
  await slots.remove([drawn]);
  await expect
    .poll(() => firstPort(virtual).lfx)
    .toMatchObject({ modeType: 'favorite', modeId: 1 });
});

test('a panel that has gone through its favorites stays with the one that it shows', async () => {
  const virtual = voskerMatrix();
  const { slots } = await (await phone())(virtual);
  for (const number of [8, 9]) await slots.add(effect('regular', number, ''));
  await slots.play(2);
  await slots.setLoop(true, 7);
  // Listening starts once the loop is on, so that only what ends it is recorded: a single change
  // of the loop mode, with no favorite played again.
  const told = listenTo(virtual);
  await slots.setLoop(false, 7);
  await expect.poll(told).toEqual([['setLfxLoopMode', 0, 7]]);
  expect([slots.isLooping, slots.played]).toEqual([false, 2]);
});

test('a favorite keeps the colors that it was made of, whatever the light is given next', async () => {
  const { slots, parts, controller } = await (await phone())(sceneStrip());
  const color = (value: number) => ({
    modeId: 1,
    segments: [{ pixelCount: 10, position: 0, color: value }],
  });
  await controller.operations.saveDiyLfx(color(0xffff0000));
  // The look is noted before add first waits. Were it read after the light has answered, it would
  // be blue.
  const added = slots.add(own(1));
  await controller.operations.saveDiyLfx(color(0xff0000ff));
  await added;
  expect(parts.looks.looks[0]?.segments[0]?.color).toBe(0xffff0000);

  const still = effect('solidColor', 1, 'Static');
  await controller.operations.setSolidColor(0xff00ff00, 1);
  await slots.add(still);
  await controller.operations.setSolidColor(0xff0000ff, 1);
  // add itself doesn't ask mayAdd, so the test can add quickly. These two have the same effect and
  // number and must each keep their own color.
  await slots.add(still);
  const pictured = slots.favorites.map((favorite) =>
    parts.looks.lightWith(slots.light.state, favorite),
  );
  // The first favorite is the drawn one from above, so it is left out.
  expect(pictured.slice(1).map((lights) => lights?.lfx.solidColor)).toEqual([
    0xff00ff00, 0xff0000ff,
  ]);
});

test('one that is added while others are forgotten keeps its looks', async () => {
  const { slots, parts } = await (await phone())(sceneStrip());
  for (const number of [1, 2]) await slots.add(own(number));
  // Adds a favorite in the middle of forgetting: the looks have been sorted out by then, the names
  // not yet. Only one call is replaced; later ones run the real method.
  const forgotten = vi.spyOn(parts.names, 'keepOnly').mockImplementationOnce(async () => {
    await slots.add(own(3));
  });
  await slots.remove([1]);
  await expect.poll(() => forgotten.mock.settledResults[0]?.type).toBe('fulfilled');
  // Compared by effect and not by favorite, because the new one may have been given the number 1
  // that was just freed.
  await expect.poll(() => parts.looks.looks.map(({ modeId }) => modeId)).toEqual([2, 3]);
});

test('built-in favorites of a tarnel strip outlast all that is done with the own ones', async () => {
  const virtual = tarnelStrip();
  firstPort(virtual).favLfxModeIds = [{ favId: 0, lfxMode: { modeType: 'regular', modeId: 5 } }];
  const { slots } = await (await phone())(virtual);
  // This strip's slots hold own effects, so the built-in favorite doesn't show on the page, though
  // the light has it.
  expect(slots.favorites).toEqual([]);
  await slots.add(own(1));
  await slots.add(own(2));
  const editor = new FavoritesEditor(slots, undefined);
  move(editor, 0, 1);
  // No finish is needed here: this strip gets the new order at once. The page asks for 22 and 21
  // only, and 0 must still be in front.
  await expect.poll(() => idsOf(virtual)).toEqual([0, 22, 21]);
  editor.toggleAll();
  await slots.remove([...editor.chosen]);
  await expect.poll(() => idsOf(virtual)).toEqual([0]);
});

test('what a light has not heard costs no name', async () => {
  const virtual = sceneStrip();
  const open = await phone();
  const { slots, controller, names } = await open(virtual);
  const favId = (await slots.add(own(1))) ?? expect.fail();
  await slots.rename(favId, 'Dawn');
  await controller.disconnect();
  // remove stops when arrange fails, before anything else is played or read again.
  expect(await slots.remove([favId])).toBe(false);
  expect(names()).toEqual(['Dawn']);
  // A new page reads the names from storage, which shows that the name wasn't dropped there
  // either.
  const later = await open(virtual);
  await expect.poll(() => later.names()).toEqual(['Dawn']);
});

test('what another phone adds meanwhile outlasts whatever is done here', async () => {
  const virtual = sceneStrip();
  const { slots, controller } = await (await phone())(virtual);
  const theirs = async (favId: number) => {
    // Until then, what differs from what was asked for here counts as missed.
    await controller.settle();
    firstPort(virtual).favLfxModeIds.push({ favId, lfxMode: { modeType: 'diy', modeId: 9 } });
  };
  // Takes number 1 before the page knows of it, so the own ones get 2 and 3.
  await theirs(1);
  for (const number of [1, 2]) await slots.add(own(number));
  await theirs(4);
  await slots.arrange([3, 2, 1]);
  await controller.settle();
  // arrange reads the list first and finds 4, which the asked order lacks, so it is put at the
  // end.
  expect(idsOf(virtual)).toEqual([3, 2, 1, 4]);
  await theirs(5);
  await slots.remove([2]);
  await controller.settle();
  expect(idsOf(virtual)).toEqual([3, 1, 4, 5]);
  // Also in the place of one that is deleted here only now.
  firstPort(virtual).favLfxModeIds = [{ favId: 3, lfxMode: { modeType: 'diy', modeId: 9 } }];
  // The page still takes 3 for its own effect 2, but the light has effect 9 there by now. Number
  // and effect must both match for a favorite to be dropped, so this one stays.
  await slots.remove([3]);
  await controller.settle();
  expect(idsOf(virtual)).toEqual([3]);
});

test('a new order goes out when the user is done, if the light wants it so', async () => {
  const virtual = sceneStrip();
  const { slots } = await (await phone())(virtual);
  for (const number of [1, 2, 3]) await slots.add(own(number));
  const editor = new FavoritesEditor(slots, undefined);
  move(editor, 0, 2);
  expect(editor.favorites.map(({ favId }) => favId)).toEqual([2, 3, 1]);
  // The editor shows the new order already, while the light hasn't been told.
  expect(virtual.receivedOf('updateFavoriteLfxList')).toEqual([]);
  await editor.finish();
  await expect.poll(() => idsOf(virtual)).toEqual([2, 3, 1]);
  expect(virtual.receivedOf('updateFavoriteLfxList')[0]?.args).toEqual([1, 2, 3, 1]);
  // Back from another tab, people go on while the order before is still on its way.
  move(editor, 0, 2);
  // Traced from [2, 3, 1]: the first move gives [3, 1, 2], which is on its way when the second
  // move leads back to [2, 3, 1]. The second finish has to send that, or the light would stay with
  // the order in between.
  const before = editor.finish();
  move(editor, 2, 0);
  await before;
  await editor.finish();
  await expect.poll(() => idsOf(virtual)).toEqual([2, 3, 1]);

  // Whoever deletes or names one after that is done, too.
  const later = new FavoritesEditor(slots, 3);
  move(later, 0, 2);
  await later.removeChosen();
  await expect.poll(() => idsOf(virtual)).toEqual([1, 2]);
  const last = new FavoritesEditor(slots, 1);
  move(last, 0, 1);
  // The move hasn't gone out yet, so the first favorite of the page is still number 1. It gets the
  // name and then comes second.
  await last.rename(slots.favorites[0] ?? expect.fail(), 'Dawn');
  await expect.poll(() => idsOf(virtual)).toEqual([2, 1]);
  expect(slots.favorites.map((favorite) => slots.givenNameOf(favorite))).toEqual([
    undefined,
    'Dawn',
  ]);
});

test('what the user does while favorites are deleted counts', async () => {
  const virtual = sceneStrip();
  const { slots, tabs } = await (await phone())(virtual);
  for (const number of [1, 2, 3]) await slots.add(own(number));
  await slots.play(1);
  const editor = new FavoritesEditor(slots, 1);
  move(editor, 2, 1);
  const removed = editor.removeChosen();
  // Chosen after the removal has begun, so 2 must not be deleted along with 1.
  editor.toggle(2);
  await slots.play(2);
  await removed;
  await expect.poll(() => idsOf(virtual)).toEqual([3, 2]);

  const playedIsRemoved = slots.remove([2]);
  // The user picks something else while the playing favorite is being deleted. remove looks at
  // what plays only after the list has changed, so it must not put another favorite over that
  // choice.
  await tabs.play(effect('regular', 5, ''));
  await playedIsRemoved;
  expect(slots.played).toBeUndefined();
});

test('a loop ends with what was played before it, and with the last favorite', async () => {
  const virtual = sceneStrip();
  const { slots, tabs } = await (await phone())(virtual);
  for (const number of [1, 2]) await slots.add(own(number));
  await slots.play(2);
  await slots.setLoop(true, 7);
  expect([slots.played, slots.isLooping, slots.seconds]).toEqual([undefined, true, 7]);
  // Only the seconds change. The loop was on already, so what played before it, favorite 2, must
  // not be overwritten by the undefined of now.
  await slots.setLoop(true, 9);

  // The page opens again, and the light goes on.
  const { length } = virtual.receivedOf('setLfxMode');
  // Commands before this point are cut off below, so the one left is from ending the loop: opening
  // the page again must not play anything.
  tabs.select(1);
  await slots.setLoop(false, 9);
  expect(slots.played).toBe(2);
  expect(
    virtual
      .receivedOf('setLfxMode')
      .slice(length)
      .map(({ args }) => args),
  ).toEqual([[1, 16, 2]]);

  await slots.setLoop(true, 9);
  // With no favorite left, the loop has nothing to go on with, so the first effect of the first
  // tab is played instead, which is solid color 1 here.
  await slots.remove([1, 2]);
  await expect.poll(() => firstPort(virtual).lfxLoopMode).toBe('single');
  expect(firstPort(virtual).lfx).toMatchObject({ modeType: 'solidColor', modeId: 1 });
});
