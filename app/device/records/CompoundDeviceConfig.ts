import {
  counted,
  flag,
  hexDigits,
  joined,
  type Layout,
  mapped,
  openSequence,
  sequence,
  u8,
  u16,
  u32,
} from '../../base/layout';

/** Kept by the leader of a set of controllers: who belongs to it, and how they are grouped. */
export interface CompoundDeviceConfig {
  groupId: number;
  leaderAddress: number;
  /** The member and the port that the leader last passed commands on to. */
  currentAddress: number | undefined;
  currentPort: number | undefined;
  /**
   * Ports of all lamps that this phone has told something together, the newest last: the leader names only
   * those that heard something last.
   */
  portsTogether?: readonly number[];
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

export const subDevicesLayout: Layout<SubDeviceEntry[]> = counted(
  sequence({
    hardwareAddress: mapped(
      hexDigits(6),
      (digits) => digits.toUpperCase(),
      (digits) => digits,
    ),
    model: u16,
    address: u16,
  }),
);

export const subgroupsLayout: Layout<SubDeviceGroup[]> = counted(
  sequence({ address: u16, members: counted(u16) }),
);

const membersLayout = openSequence<Omit<CompoundDeviceConfig, 'groupId' | 'leaderAddress'>>(
  {
    currentAddress: u16,
    currentPort: u8,
    entries: subDevicesLayout,
    subgroups: subgroupsLayout,
    isHeartbeatOn: flag,
  },
  () => ({
    currentAddress: undefined,
    currentPort: undefined,
    entries: [],
    subgroups: [],
    isHeartbeatOn: undefined,
  }),
);

export const compoundDeviceLayout: Layout<CompoundDeviceConfig> = joined(
  sequence({ groupId: u32, leaderAddress: u16 }),
  membersLayout,
);
