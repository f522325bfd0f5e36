/*
 * Checks how a catalogue is linked, stored, loaded and replaced, with databases and preferences
 * kept in memory. The fetch is answered by hand, so a test decides when each answer arrives and in
 * which order. Opening a second catalogue on the same databases plays the next start of the app.
 * Since load() stores the built-in catalogue without waiting for it, tests that need those rows
 * poll for them first.
 */
import { expect, test } from 'vitest';
import { MemoryDatabases, MemoryPreferences } from '../../../tests/testPlatform';
import { Preferences, preference } from '../../shell/preferences';
import { LocalStore } from '../../store/LocalStore';
import { categoryTable, modelTable } from '../../store/tables/devices';
import builtIn from './builtInCatalogue.json';
import { buildCatalogue, type CatalogueDocument, type ModelEntry } from './CatalogueDocument';
import { rootModelOf } from './DeviceModel';
import { ModelCatalogue } from './ModelCatalogue';

/**
 * The bits matter to the first test: 7 sets three connections, and 87 (64 + 16 + 4 + 2 + 1) sets
 * five features.
 */
const entry = (model: number, parent?: number): ModelEntry => ({
  model,
  parent,
  name: `M${model}`,
  image: '',
  homeUri: '/tarnel',
  connectCaps: 7,
  specFunctions: 87,
  colorCap: 0,
});

const documentOf = (version: number, ...models: ModelEntry[]): CatalogueDocument => ({
  version,
  models,
  categories: [{ id: 1, name: 'All', models: models.map(({ model }) => model) }],
});

/**
 * Pass the databases and preferences of an earlier catalogue to play a restart. Whatever is left
 * out starts empty, so without preferences the version is 0 again.
 */
function openCatalogue(
  databases = new MemoryDatabases(),
  preferences = new Preferences(new MemoryPreferences()),
) {
  const store = new LocalStore(databases);
  const version = preference('version', 'integer', 0, preferences);
  const answers: ((document: CatalogueDocument | undefined) => void)[] = [];
  const asked: number[] = [];
  const catalogue = new ModelCatalogue({
    store,
    version,
    // Notes the version asked for and stays pending until the test calls the answer with the same
    // index.
    fetchNewer: (known) => {
      asked.push(known);
      return new Promise((resolve) => answers.push(resolve));
    },
  });
  return { databases, preferences, store, version, answers, asked, catalogue };
}

const ids = ({ models }: { readonly models: readonly { identifier: number }[] }) =>
  models.map(({ identifier }) => identifier);

// The set 65537 is sorted first, then 2, 3, 4, 5, 6, 9. The first pass builds 65537 and 9, the
// second builds 2, whose parent is there by now. The third pass builds nothing, so 3 to 6 are
// given up.
test('models are linked to parents that come late; without one they are left out', () => {
  const { models, categories } = buildCatalogue(
    documentOf(
      1,
      entry(2, 9),
      entry(9, 65_537),
      entry(65_537),
      // Their parents are missing, each other, or themselves.
      entry(3, 77),
      entry(4, 5),
      entry(5, 4),
      entry(6, 6),
    ),
  );
  expect(ids({ models })).toEqual([65_537, 9, 2]);
  expect(models[2]).toMatchObject({
    parent: models[1],
    connection: ['bluetooth', 'lan', 'remote'],
    features: [
      'supportGrouped',
      'hasBuiltinMIC',
      'supportPhoneMIC',
      'supportAutoConnect',
      'supportPhoneAudioPlayer',
    ],
    colorChannelType: 'rgb',
  });
  expect(ids({ models: models.map(rootModelOf) })).toEqual([65_537, 65_537, 65_537]);
  // The category keeps the order of its own list, 2 before 9, and drops the ids that were left
  // out.
  expect(categories.map(ids)).toEqual([[2, 9, 65_537]]);
});

test('the first start has the built-in catalogue, the next one the same from the file', async () => {
  const first = openCatalogue();
  await first.catalogue.load();
  const { models, categories } = first.catalogue;
  expect(models).toHaveLength(builtIn.models.length);
  expect(categories.map((category) => [category.name, category.models.length])).toEqual(
    builtIn.categories.map((category) => [category.name, category.models.length]),
  );
  expect(first.catalogue.findDeviceModel(105)).toMatchObject({
    name: 'QM099K',
    parent: { identifier: 99, parent: { identifier: 91 } },
    imageUrl: '/corvalo/img/models/99.png',
    extra: { customFeature: 1, maxPixelChannels: 3600, otherFeature: 1, maxDataLength: 185 },
  });
  // Direct children only: a model whose grandparent is 65537 isn't among them.
  expect(ids({ models: first.catalogue.childrenOf(65_537) })).toEqual([257, 258, 44_033]);
  expect(first.catalogue.modelOf(9999)).toMatchObject({ name: 'unknown', homeUri: '/sennik' });

  // Models and categories are written in one transaction, so once the three categories can be
  // read, the models are there too.
  await expect.poll(() => first.store.table(categoryTable).list()).toHaveLength(3);
  const next = openCatalogue(first.databases);
  await next.catalogue.load();
  expect(next.catalogue.models).toEqual(models);
  expect(next.catalogue.categories).toEqual(categories);
});

test('a newer catalogue replaces the stored one; an older answer that comes late does not', async () => {
  const { catalogue, answers, asked, databases, preferences, store, version } = openCatalogue();
  await catalogue.load();
  // Neither refresh has an answer yet, so both ask with version 0. Version 6 is then answered
  // first. Version 5 is still newer than the 0 that its refresh started from, and is dropped only
  // because 6 has already come.
  const early = catalogue.refresh();
  const late = catalogue.refresh();
  answers[1]?.(documentOf(6, entry(1), entry(2, 1)));
  await late;
  answers[0]?.(documentOf(5, entry(1)));
  await early;
  expect(ids(catalogue)).toEqual([1, 2]);
  expect(version.get()).toBe(6);

  const nothing = catalogue.refresh();
  answers[2]?.(undefined);
  await nothing;
  const onlyCategories = catalogue.refresh();
  // With no models in the document, its category is filled from the models already known, and
  // these stay in place.
  answers[3]?.({ version: 7, models: [], categories: [{ id: 4, name: 'New', models: [2] }] });
  await onlyCategories;
  expect(asked).toEqual([0, 0, 6, 6]);
  expect(ids(catalogue)).toEqual([1, 2]);
  expect(catalogue.categories).toMatchObject([{ id: 4, name: 'New', models: [{ name: 'M2' }] }]);

  // The empty piece and the x aren't digits, and 99 is a number without a model. That leaves 2 and
  // 1, in the order of the text.
  await store.table(categoryTable).update({}, { deviceModels: '2,,x,99,1' });
  // The preferences carry version 7 over, so this load reads the tables and not the built-in
  // catalogue.
  const next = openCatalogue(databases, preferences);
  await next.catalogue.load();
  expect(ids(next.catalogue)).toEqual([1, 2]);
  expect(next.catalogue.categories.map(ids)).toEqual([[2, 1]]);
});

test('a catalogue that could not be stored is asked for again', async () => {
  const { catalogue, answers, databases, version } = openCatalogue();
  await catalogue.load();
  const database = await databases.open('tav_data.db');
  // The built-in catalogue is still being stored in the background. Its rows have to be there
  // before the table goes, as the last check counts the models.
  await expect.poll(() => database.query('SELECT id FROM device_category')).toHaveLength(3);
  // Without this table the next save fails halfway through its transaction.
  await database.execute('DROP TABLE device_category');
  const refresh = catalogue.refresh();
  answers[0]?.(documentOf(6, entry(1)));
  await expect(refresh).rejects.toThrow();
  // The new catalogue is shown before it is stored, so it stays visible although saving failed.
  // The version is set only after a save, so it is still 0 and the next refresh asks from there.
  expect(ids(catalogue)).toEqual([1]);
  expect(version.get()).toBe(0);
  // Both tables change together.
  expect(await database.query(`SELECT id FROM ${modelTable.name}`)).toHaveLength(
    builtIn.models.length,
  );
});

test('a stored catalogue that got lost is asked for again', async () => {
  // The preferences claim version 6 while the databases are empty.
  const preferences = new Preferences(new MemoryPreferences(), { version: 6 });
  const { catalogue, answers, asked } = openCatalogue(new MemoryDatabases(), preferences);
  await catalogue.load();
  expect(catalogue.models).toHaveLength(builtIn.models.length);
  const refresh = catalogue.refresh();
  // load() has put the version back to 0. Had it stayed at 6, the answer below would be dropped as
  // not newer. refresh() asks before its first await, so the call is already noted here.
  expect(asked).toEqual([0]);
  answers[0]?.(documentOf(6, entry(1)));
  await refresh;
  expect(ids(catalogue)).toEqual([1]);
});
