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
