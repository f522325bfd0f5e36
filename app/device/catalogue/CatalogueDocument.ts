import { integer, type JsonReader, listOf, map, optional, record, text } from '../../base/json';
import { logWarn } from '../../base/log';
import { ColorChannelType, ConnectionCapability, DeviceFeature } from '../enumerations';
import type { DeviceCategory, DeviceModel } from './DeviceModel';

/** A catalogue as the cloud sends it. */
export interface CatalogueDocument {
  version: number;
  models: ModelEntry[];
  categories: CategoryEntry[];
}

export interface ModelEntry {
  model: number;
  parent?: number | undefined;
  name: string;
  image: string;
  homeUri: string;
  /** Bits of `ConnectionCapability`. */
  connectCaps: number;
  /** Bits of `DeviceFeature`. */
  specFunctions: number;
  /** A code of `ColorChannelType`. */
  colorCap: number;
  friendlyName?: string | undefined;
  extra?: Record<string, unknown> | undefined;
}

export interface CategoryEntry {
  id: number;
  name: string;
  /** In the order in which they are shown. */
  models: number[];
}

/** Throws when anything is missing: half a catalogue is worse than an old one. */
export const readCatalogueDocument: JsonReader<CatalogueDocument> = record({
  version: integer,
  models: listOf(
    record<ModelEntry>({
      model: integer,
      parent: optional(integer),
      name: text,
      image: text,
      homeUri: text,
      connectCaps: integer,
      specFunctions: integer,
      colorCap: integer,
      friendlyName: optional(text),
      extra: optional(map),
    }),
  ),
  categories: listOf(record<CategoryEntry>({ id: integer, name: text, models: listOf(integer) })),
});

export interface Catalogue {
  /** Parents stand before the models that derive from them. */
  models: DeviceModel[];
  categories: DeviceCategory[];
}

/** A document without models sorts those that are known anew. */
export function buildCatalogue(
  { models, categories }: Pick<CatalogueDocument, 'models' | 'categories'>,
  known: readonly DeviceModel[] = [],
): Catalogue {
  const built = linkModels([...models].sort(byRank));
  const all = built.size > 0 ? built : new Map(known.map((model) => [model.identifier, model]));
  return { models: [...built.values()], categories: categories.map(categoryFrom(all)) };
}

/** Models from this id on are sets, from which models of lower ids derive. */
const FIRST_SET_ID = 0x10001;

function byRank({ model: one }: ModelEntry, { model: other }: ModelEntry): number {
  return Number(other >= FIRST_SET_ID) - Number(one >= FIRST_SET_ID) || one - other;
}

/**
 * Builds each model after its parent, even if the parent stands later in the list. Models whose parent is missing, or
 * that derive from themselves, are left out.
 */
function linkModels(entries: readonly ModelEntry[]): Map<number, DeviceModel> {
  const built = new Map<number, DeviceModel>();
  let waiting = entries;
  for (;;) {
    const left = waiting.filter((entry) => {
      if (built.has(entry.model)) return false;
      const parent = entry.parent === undefined ? undefined : built.get(entry.parent);
      if (entry.parent !== undefined && !parent) return true;
      built.set(entry.model, modelFrom(entry, parent));
      return false;
    });
    if (left.length === 0) return built;
    if (left.length === waiting.length) {
      logWarn('ModelCatalogue', `without parent: ${left.map(({ model }) => model)}`);
      return built;
    }
    waiting = left;
  }
}

function modelFrom(entry: ModelEntry, parent: DeviceModel | undefined): DeviceModel {
  return {
    identifier: entry.model,
    name: entry.name,
    parent,
    imageUrl: entry.image,
    homeUri: entry.homeUri,
    connection: ConnectionCapability.fromBits(entry.connectCaps),
    features: DeviceFeature.fromBits(entry.specFunctions),
    colorChannelType: ColorChannelType.fromCode(entry.colorCap, 'rgb'),
    friendlyName: entry.friendlyName,
    extra: entry.extra,
  };
}

function categoryFrom(models: ReadonlyMap<number, DeviceModel>) {
  return ({ id, name, models: ids }: CategoryEntry): DeviceCategory => ({
    id,
    name,
    models: ids.flatMap((identifier) => models.get(identifier) ?? []),
  });
}
