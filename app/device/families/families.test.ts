/*
 * Checks the families together against the built-in models: that a report written and read back
 * keeps its values, which effects, controls and names a light gets, and how many pixels a
 * controller can drive. Models are found by id through builtInModels and drivers through driver;
 * listsOf hands both to effectsOf. The tables hold expected counts and numbers, so a change to a
 * family or a rule shows as a failing row. The test of names switches the locale of the phone,
 * which is shared state, and puts English back when it ends.
 */
import { expect, onTestFinished, test } from 'vitest';
import '../../l10n/messages';
import { followPhoneLocale } from '../../l10n/appLocale';
import { effectText } from '../../l10n/effectText';
import { builtInModels } from '../discovery/discoveryFixture';
import type { LfxMode } from '../enumerations';
import { defaultLightDriver, lightDrivers } from '../records/LightDriverTypeParam';
import { effectsOf } from './effectsOf';
import type { Effect } from './FamilyDescription';
import { families, familyOf } from './familyOf';
import { mostPixels } from './mostPixels';
import { decodeReport } from './reportFixture';

/**
 * Gives a pair of name and id for each model that a family lists and for each of its variants. The
 * keys of an object are strings, hence the Number.
 */
const described = families.flatMap(({ name, models, variants }) =>
  [...models, ...Object.keys(variants).map(Number)].map((id) => [name, id] as const),
);

test.each(described)('what a light of the family %s (%i) reports reads back', (_, id) => {
  const model = builtInModels.modelOf(id);
  const { report, channelTypeOf } = familyOf(model);
  const config = report.assume({ model, lastDriver: defaultLightDriver.lightDriverType });
  const [firstList] = effectsOf(model, driver(PIXELS));
  // Takes the last regular effect of the first list. Where there is no list or no such effect, the
  // fallbacks below make it recScene 9.
  const own = firstList?.effects.findLast(({ mode }) => mode === 'regular');
  const shown = {
    modeType: own?.mode ?? 'recScene',
    modeId: own?.number ?? 9,
    brightness: 0.2,
    speed: 3,
  };
  // A light with white needs four letters for its channel order, any other three.
  const hasWhite = channelTypeOf(defaultLightDriver, model) === 'rgbw';
  const told = { isLightOn: false, colorChannelOrder: hasWhite ? 'grbw' : 'grb' };
  // Changes the config in place and alike on each port, so the report written from it below has to
  // carry these values for all of them.
  for (const lights of config.ports.values()) {
    Object.assign(lights, told);
    Object.assign(lights.lfx, shown);
  }
  const read = decodeReport(report.write(config), { model });
  // Compared as arrays, so the ports must also come back in the same order.
  expect([...read.ports.keys()]).toEqual([...config.ports.keys()]);
  for (const lights of read.ports.values()) {
    // Looks only at the fields set above; whatever else was read may differ.
    expect(lights).toMatchObject({ ...told, lfx: shown });
  }
});

const driver = (id: number) => {
  const found = lightDrivers.find(({ lightDriverType }) => lightDriverType === id);
  if (!found) throw new Error(`No driver ${id}`);
  return found;
};
const DIMMED = 10;
const PIXELS = 11;
const PIXELS_WITH_DIMMED_WHITE = 9;

const listsOf = (model: number, driverId = PIXELS) =>
  effectsOf(builtInModels.modelOf(model), driver(driverId));

test.each([
  ['tarnel', 31, PIXELS, { color: [146, 18], white: [10, 5] }],
  ['tarnel without pixels', 91, DIMMED, { color: [12, 3], white: [3, 1] }],
  ['scene', 121, PIXELS, { color: [31, 8], white: [22, 4] }],
  ['scene without pixels', 121, DIMMED, { color: [7, 3], white: [4, 1] }],
  ['scene with few effects', 134, PIXELS, { color: [13, 4], white: [22, 4] }],
  ['mesh', 165, PIXELS, { color: [31, 8], white: [22, 4] }],
  ['vosker', 158, PIXELS, { color: [17, 5], white: [] }],
  ['quillet', 157, PIXELS, { color: [], white: [] }],
  ['car', 257, PIXELS, { color: [146, 18], white: [] }],
  ['microphone of a car', 44_033, PIXELS, { color: [], white: [] }],
  ['melkar', 1, PIXELS, { color: [24, 16], white: [] }],
  ['qmsck', 5, PIXELS, { color: [24, 16], white: [] }],
  ['pirrel', 15, PIXELS, { color: [20, 3], white: [] }],
  ['sennik', 26, PIXELS, { color: [142, 18], white: [] }],
  ['sennik with white', 23, PIXELS, { color: [142, 18], white: [10] }],
])('a light of the family %s (%i, driver %i) has its effects', (_, model, driverId, expected) => {
  // Own effects are left out of the counts. What remains keeps the order of the lists, so [146,
  // 18] means 146 effects in the first list of that side and 18 in the second.
  const lists = listsOf(model, driverId).filter(({ page }) => page !== 'ownEffects');
  const counts = (side: string) =>
    lists.filter((list) => list.side === side).map(({ effects }) => effects.length);
  expect({ color: counts('color'), white: counts('white') }).toEqual(expected);
});

test('the names of tarnel effects stand at their numbers', () => {
  // If there is no first list, the default calls expect.fail, and the test ends there instead of
  // reading effects from undefined.
  const [{ effects } = expect.fail()] = listsOf(31, PIXELS);
  // Looks effects up by their place, which is the number less one: 15 reads effects[14], 'Red
  // Comet'. An effect put in or taken out before that place would shift the names.
  expect([1, 8, 15, 29, 49, 57, 77, 85, 97, 118, 139].map((id) => effects[id - 1]?.name)).toEqual([
    'Rainbow',
    'Rainbow Spin',
    'Red Comet',
    'Red Green Gradual Snake',
    'Purple White Gradual Snake',
    'Red Green Wave',
    'Purple White Wave',
    'Red Background Stars',
    'White White Background Stars',
    'Purple to White Stack',
    'Red Segment Spin',
  ]);
});

/**
 * An effect has a length or a color to set when the parameter isn't listed as unused, and "length"
 * here means the parameter 'pixel'. A direction counts from the first entry in directions.
 */
const features = {
  direction: ({ directions }: Effect) => directions.length > 0,
  length: ({ unused }: Effect) => !unused.includes('pixel'),
  color: ({ unused }: Effect) => !unused.includes('color'),
  pause: ({ canPause }: Effect) => canPause,
};

test.each<[number, LfxMode, keyof typeof features, number[], number[]]>([
  [PIXELS, 'regular', 'direction', [5, 6, 8, 9, 77, 78, 104, 105, 124, 125], [5, 9, 77, 105, 124]],
  [PIXELS, 'regularW', 'direction', [1, 2, 3, 4, 6, 7], [3, 7]],
  [PIXELS, 'regular', 'length', [5, 6, 7, 8, 78, 104, 125, 145, 146], [5, 8, 125, 145]],
  [PIXELS, 'regularW', 'length', [1, 2, 3], [3]],
  [PIXELS, 'rhythm', 'length', [1, 4, 5, 6, 7, 8, 9, 14, 15, 18], [5, 6, 9, 14]],
  [PIXELS, 'rhythmW', 'length', [1, 2, 3, 4], [2, 4]],
  [PIXELS, 'rhythm', 'color', [1, 2, 13, 14, 15, 16], [2, 14]],
  [DIMMED, 'rhythm', 'color', [1, 2, 3], [3]],
  [
    PIXELS,
    'regular',
    'pause',
    [1, 2, 14, 15, 22, 28, 29, 78, 104, 105, 138, 139],
    [1, 15, 29, 105, 139],
  ],
  [PIXELS, 'regularW', 'pause', [4, 5, 9, 10], [5, 9]],
  [PIXELS_WITH_DIMMED_WHITE, 'regularW', 'pause', [1, 3], []],
  [DIMMED, 'regular', 'pause', [1, 2], [1, 2]],
])('driver %i: which %s effects have a %s', (driverId, mode, feature, asked, expected) => {
  // Joins the lists of all pages and sides, since the mode below is enough to pick the right
  // effects.
  const effects = listsOf(78, driverId).flatMap((list) => list.effects);
  const having = effects.filter((one) => one.mode === mode && features[feature](one));
  // Numbers that the row doesn't ask about are dropped, so a row can name just the ends of the
  // ranges. The rest stay in the order of the lists, which the expected numbers have to follow.
  expect(having.map(({ number }) => number).filter((number) => asked.includes(number))).toEqual(
    expected,
  );
});

test('what a model has and how its white is driven decide about the controls', () => {
  // The keys join page and side, such as 'music white'. Two lists with the same pair would leave
  // only the later one.
  const controls = (model: number, driverId: number) =>
    Object.fromEntries(
      listsOf(model, driverId).map((list) => [`${list.page} ${list.side}`, list.controls.join()]),
    );
  // Lists not named here are ignored, but a named one must match its whole string, so the order of
  // its controls counts too.
  expect(controls(31, PIXELS)).toMatchObject({
    'music color': 'sensitivity,pixel,color',
    'music white': 'sensitivity,pixel,cct',
  });
  expect(controls(78, PIXELS)).toMatchObject({
    'effects white': 'whiteBrightness,speed,pixel,effectDir,cct',
    'music color': 'brightness,sensitivity',
    'music white': 'whiteBrightness,sensitivity,pixel,cct',
  });
  expect(controls(121, DIMMED)).toMatchObject({
    'effects color': 'brightness,speed,color',
    'music white': 'whiteBrightness,sensitivity,cct',
  });
  expect(controls(257, PIXELS)).toMatchObject({
    'effects color': 'brightness,speed,pixel,effectDir',
    'music color': 'brightness,sensitivity,pixel,color',
  });
  const ofCar = listsOf(257).flatMap(({ effects }) => effects);
  // By effectRules, regular effect 1 could pause on this driver; the entry for cars in effectsOf
  // sets canPause to false on each effect.
  expect(ofCar.some(({ canPause }) => canPause)).toBe(false);
});

/** Invented words, the same everywhere. */
const properNames = /^(Love&Peace|Hiphotic|Metaballs|Squaredswirl|GEQ|Waverly)$|hyper/i;

test('each effect has a name in other languages, and its own in English', async () => {
  // A set, because many models and drivers share the same names and one look at each is enough.
  const names = new Set(
    described.flatMap(([, id]) =>
      lightDrivers.flatMap((drivers) =>
        effectsOf(builtInModels.modelOf(id), drivers).flatMap((list) =>
          list.effects.map(({ name }) => name),
        ),
      ),
    ),
  );
  // Has to come before the locale changes, since here each text must equal the name itself.
  expect([...names].filter((name) => effectText(name) !== name)).toEqual([]);
  // Registered before the switch, so that English comes back even when an expectation below fails.
  onTestFinished(() => followPhoneLocale('en'));
  await followPhoneLocale('ru');
  const texts = [...names].map(effectText).filter((text) => !properNames.test(text));
  // A Latin letter in a Russian text means that a word was left untranslated. The proper names are
  // taken out first because they may keep theirs.
  expect(texts.filter((text) => /[a-z]/i.test(text))).toEqual([]);
  expect(effectText('Red to Green Stack')).toBe('Стопка · красный, зелёный');
  expect(effectText('Full Color Ejection Backward')).toBe('Выброс · разноцветно, назад');
  expect(effectText('Strip Music Mode 2')).toBe('Музыка ленты 2');
  expect(effectText('Red Blue White')).toBe('Красный, синий, белый');
  await followPhoneLocale('zh');
  expect(['Red Wave', 'Red Yellow Wave'].map(effectText)).toEqual(['红光波浪', '红黄波浪']);
});

// The count is the channels divided by those of one pixel: 2700 with driver 8 gives 675, so four
// for each. A text in place of the number is passed over for the usual 3600, which gives 720 at
// five each, and a negative number counts as 0.
test.each<[string, number, object | undefined, number, number]>([
  ['a matrix', 158, undefined, 6, 1200],
  ['a matrix without pixels', 158, undefined, 5, 3600],
  ['a strip that tells nothing', 31, undefined, 6, 600],
  ['a model that tells', 158, { maxPixelChannels: 2700 }, 8, 675],
  ['a model of a damaged catalogue', 158, { maxPixelChannels: '2700' }, 14, 720],
  ['a model that has none', 158, { maxPixelChannels: -5 }, 6, 0],
])('%s (%i) has as many pixels as its channels allow', (_, id, extra, driverId, count) => {
  // Works on a copy, so the built-in model keeps its own settings. Where a row gives extra, it
  // replaces that of the model as a whole.
  const model = { ...builtInModels.modelOf(id), ...(extra && { extra: { ...extra } }) };
  expect(mostPixels(model, driver(driverId))).toBe(count);
});
