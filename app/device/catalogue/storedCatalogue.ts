/*
 * Keeps the catalogue in two tables, one row for each model and one for each category. Saving
 * flattens the links: a model stores the id of its parent, a category a text of model ids. Loading
 * turns the rows back into document entries and lets buildCatalogue link them, so stored and
 * fetched catalogues follow the same rules.
 */
import { map, optional } from '../../base/json';
import { logWarn } from '../../base/log';
import type { LocalStore } from '../../store/LocalStore';
import {
  categoryTable,
  modelTable,
  type StoredCategory,
  type StoredModel,
} from '../../store/tables/devices';
import { ColorChannelType, ConnectionCapability, DeviceFeature } from '../enumerations';
import { buildCatalogue, type Catalogue, type ModelEntry } from './CatalogueDocument';
import type { DeviceCategory, DeviceModel } from './DeviceModel';

/** The catalogue that was last stored; empty when none was. */
export async function loadCatalogue(store: LocalStore): Promise<Catalogue> {
  const [models, categories] = await Promise.all([
    store.table(modelTable).list(),
    store.table(categoryTable).list(),
  ]);
  // The rows may come in any order, as parents are linked by id. Pieces that aren't digits are
  // skipped before Number sees them, since Number('') would give a model 0. Ids without a model
  // fall out when the categories are built: with models 1 and 2, '2,,x,99,1' gives 2 and 1.
  return buildCatalogue({
    models: models.map(entryOf),
    categories: categories.map(({ identifier, name, deviceModels }) => ({
      id: identifier,
      name,
      models: deviceModels.split(',').flatMap((id) => (/^\s*\d+\s*$/.test(id) ? Number(id) : [])),
    })),
  });
}

/** Asks for its few categories: they are stored together with the many models. */
export async function hasCatalogue(store: LocalStore): Promise<boolean> {
  // An empty filter matches any row, so one category is enough.
  return (await store.table(categoryTable).find({})) !== undefined;
}

/** Replaces the stored catalogue as a whole, or not at all. */
export async function saveCatalogue(
  store: LocalStore,
  { models, categories }: { readonly [List in keyof Catalogue]: Readonly<Catalogue[List]> },
): Promise<void> {
  const times = { createdTime: Date.now(), modifiedTime: Date.now() };
  // All at once: whatever else is stored waits until it is done.
  await store.transaction((tables) => {
    const modelRows = tables.table(modelTable);
    const categoryRows = tables.table(categoryTable);
    // Each table is cleared before its new rows are inserted; otherwise rows of the old catalogue
    // would remain beside them. One failing statement rejects the whole, which fails the
    // transaction.
    return Promise.all([
      modelRows.remove({}),
      ...models.map((model) => modelRows.insert({ ...modelRow(model), ...times })),
      categoryRows.remove({}),
      ...categories.map((category) => categoryRows.insert({ ...categoryRow(category), ...times })),
    ]);
  });
}

/**
 * The reverse of modelRow. Bits and codes stay numbers here, because buildCatalogue decodes them.
 */
function entryOf(row: StoredModel): ModelEntry {
  return {
    model: row.identifier,
    parent: row.parent,
    name: row.name,
    image: row.imageUrl,
    homeUri: row.homeUri,
    connectCaps: row.connectionCapabilities,
    specFunctions: row.features,
    colorCap: row.colorMode,
    friendlyName: row.friendlyName,
    extra: extraOf(row),
  };
}

function extraOf({ identifier, extra }: StoredModel): Record<string, unknown> | undefined {
  try {
    // A row without settings is read as the JSON text null.
    return optional(map)(JSON.parse(extra ?? 'null'));
  } catch (error) {
    logWarn('ModelCatalogue', `settings of model ${identifier} left out: ${error}`);
    // Unreadable settings cost this model its extras, not the whole catalogue.
    return undefined;
  }
}

function modelRow(model: DeviceModel): StoredModel {
  const { parent, friendlyName } = model;
  // Parent and friendly name are left out of the row when the model has none, instead of being set
  // to undefined.
  return {
    identifier: model.identifier,
    ...(parent ? { parent: parent.identifier } : {}),
    name: model.name,
    imageUrl: model.imageUrl,
    homeUri: model.homeUri,
    connectionCapabilities: ConnectionCapability.toBits(model.connection),
    features: DeviceFeature.toBits(model.features),
    colorMode: ColorChannelType.codeOf(model.colorChannelType),
    ...(friendlyName === undefined ? {} : { friendlyName }),
    extra: JSON.stringify(model.extra ?? null),
  };
}

function categoryRow({ id, name, models }: DeviceCategory): StoredCategory {
  // The order of the ids is the order of display. A category without models gives an empty text,
  // which loads as an empty list.
  const deviceModels = models.map(({ identifier }) => identifier).join(',');
  return { identifier: id, name, deviceModels };
}
