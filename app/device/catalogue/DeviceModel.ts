import { isSetModel } from '../../store/deviceCode';
import type { ColorChannelType, ConnectionCapability, DeviceFeature } from '../enumerations';

/** What the app knows of a controller model before it has talked to one. */
export interface DeviceModel {
  readonly identifier: number;
  readonly name: string;
  /** The model that this one derives from. */
  readonly parent: DeviceModel | undefined;
  readonly imageUrl: string;
  /** Route of the page that operates it. */
  readonly homeUri: string;
  readonly connection: readonly ConnectionCapability[];
  readonly features: readonly DeviceFeature[];
  readonly colorChannelType: ColorChannelType;
  readonly friendlyName: string | undefined;
  readonly extra: DeviceModelExtra | undefined;
}

/** Settings of single models; a newer catalogue may bring keys that this app doesn't know. */
export type DeviceModelExtra = Readonly<Record<string, unknown>>;

export interface DeviceCategory {
  readonly id: number;
  readonly name: string;
  readonly models: readonly DeviceModel[];
}

/** Over the network, lights tell their model in one byte. */
const canBeOnNetwork = (identifier: number) => identifier > 0 && identifier < 256;

/** Stands in for a model that the catalogue doesn't have; -1 when not even the id is known. */
export function unknownModel(identifier: number): DeviceModel {
  return {
    identifier,
    name: 'unknown',
    parent: undefined,
    imageUrl: '',
    homeUri: '/sennik',
    connection: canBeOnNetwork(identifier) ? ['bluetooth', 'lan'] : ['bluetooth'],
    features: [],
    colorChannelType: 'rgb',
    friendlyName: undefined,
    extra: undefined,
  };
}

/** The model at the end of the chain of parents; a model without parent is its own. */
export function rootModelOf(model: DeviceModel): DeviceModel {
  let root = model;
  while (root.parent) root = root.parent;
  return root;
}

/** Several of its controllers are one set, as in a car. */
export const belongsToSet = (model: DeviceModel): boolean =>
  isSetModel(rootModelOf(model).identifier);

/** Whether controllers of this model join the user's Bluetooth mesh network. */
export const isOfMesh = ({ connection }: DeviceModel): boolean => connection.includes('bleMesh');

/** The nearest model that all of these are or derive from: what they have in common. */
export function commonModelOf(models: readonly DeviceModel[]): DeviceModel | undefined {
  const isOrDerivesFrom = (model: DeviceModel | undefined, wanted: DeviceModel): boolean =>
    model !== undefined &&
    (model.identifier === wanted.identifier || isOrDerivesFrom(model.parent, wanted));
  for (let common = models[0]; common; common = common.parent) {
    const wanted = common;
    if (models.every((model) => isOrDerivesFrom(model, wanted))) return common;
  }
  return undefined;
}

/** A number among a model's own settings. */
export function modelSetting(model: DeviceModel, key: string): number | undefined {
  const value = model.extra?.[key];
  return typeof value === 'number' ? value : undefined;
}

export const hasFeature = (model: DeviceModel, setting: string) =>
  ((modelSetting(model, setting) ?? 0) & 1) !== 0;
