/** Kept by the host of a set of controllers: who belongs to it, and how they are grouped. */
export interface CompoundDeviceConfig {
  groupId: number;
  hostAddress: number;
  /** The member and the port that the host last passed commands on to. */
  currentAddress: number | undefined;
  currentPort: number | undefined;
  entries: SubDeviceEntry[];
  subgroups: SubDeviceGroup[];
  isHeartbeatOn: boolean | undefined;
}

export interface SubDeviceEntry {
  /** Twelve upper-case hexadecimal digits. */
  hardwareAddress: string;
  model: number;
  address: number;
}

export interface SubDeviceGroup {
  address: number;
  members: number[];
}
