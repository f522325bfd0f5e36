import { ByteReader } from '../../base/ByteReader';
import { counted, encode, joined, sequence, u8, u16 } from '../../base/layout';
import { logDebug } from '../../base/log';

/** What only remote controls of the Bluetooth mesh report. */
export interface RemoteControlExtra {
  zoneSlots: ZoneSlot[];
  /** Undefined when the remote control's report was cut off. */
  provisioner: ProvisionerConfig | undefined;
}

/** The mesh address that a key of the remote control switches. */
export interface ZoneSlot {
  zone: number;
  address: number;
}

/** The mesh addresses that a remote control may give to devices which it adds by itself. */
export interface ProvisionerConfig {
  enabled: boolean;
  parameter: number;
  /** Seconds. */
  duration: number;
  lowAddress: number;
  highAddress: number;
  remaining: number;
}

const PROVISIONER_FOLLOWS = 2;

const zoneSlotsLayout = counted(sequence({ zone: u8, address: u16 }));

/** What a remote control is told of them; it counts by itself how many are left. */
export const allotmentLayout = sequence<Omit<ProvisionerConfig, 'enabled' | 'remaining'>>({
  parameter: u16,
  duration: u8,
  lowAddress: u16,
  highAddress: u16,
});

const provisionerLayout = joined(
  allotmentLayout,
  sequence<Pick<ProvisionerConfig, 'remaining'>>({ remaining: u16 }),
);

const noProvisioner: ProvisionerConfig = {
  enabled: false,
  parameter: 0,
  duration: 90,
  lowAddress: 0,
  highAddress: 0,
  remaining: 0,
};

export function decodeRemoteControlExtra(bytes: readonly number[]): RemoteControlExtra {
  const reader = new ByteReader(bytes);
  let zoneSlots: ZoneSlot[] = [];
  try {
    zoneSlots = zoneSlotsLayout.read(reader);
    const [wanted = 0] = bytes;
    if (zoneSlots.length < wanted) throw new Error(`${zoneSlots.length} of ${wanted} zones`);
    const follows = reader.left > 0 && reader.u8() === PROVISIONER_FOLLOWS;
    const provisioner = follows
      ? { enabled: true, ...provisionerLayout.read(reader) }
      : { ...noProvisioner };
    return { zoneSlots, provisioner };
  } catch (error) {
    logDebug('RemoteControlExtra', `failed to parse extra data: ${error}`);
    return { zoneSlots, provisioner: undefined };
  }
}

export function encodeRemoteControlExtra({ zoneSlots, provisioner }: RemoteControlExtra): number[] {
  const slots = encode(zoneSlotsLayout, zoneSlots);
  if (!provisioner?.enabled) return [...slots, 0];
  return [...slots, PROVISIONER_FOLLOWS, ...encode(provisionerLayout, provisioner)];
}
