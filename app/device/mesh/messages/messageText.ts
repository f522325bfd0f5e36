/*
 * Turns opcodes, addresses and named values into short text for log lines and error messages. A
 * message's opcode is looked up in a fixed table, and one that isn't listed gets a general name,
 * with its number still behind it. Nothing here changes after loading, so the functions can be
 * called in any order.
 */
import { makersOpcodes } from './makersOpcodes';

/** What the log calls messages, by their opcodes. */
const names: ReadonlyMap<number, string> = new Map([
  [0x00, 'ConfigAppKeyAdd'],
  [0x02, 'ConfigCompositionDataStatus'],
  [0x06, 'ConfigHeartbeatPublicationStatus'],
  [0x8002, 'ConfigAppKeyList'],
  [0x8003, 'ConfigAppKeyStatus'],
  [0x8008, 'ConfigCompositionDataGet'],
  [0x800b, 'ConfigBeaconStatus'],
  [0x800c, 'ConfigDefaultTtlGet'],
  [0x800e, 'ConfigDefaultTtlStatus'],
  [0x8017, 'ConfigKeyRefreshPhaseStatus'],
  [0x801b, 'ConfigModelSubscriptionAdd'],
  [0x801c, 'ConfigModelSubscriptionDelete'],
  [0x801f, 'ConfigModelSubscriptionStatus'],
  [0x8024, 'ConfigNetworkTransmitSet'],
  [0x8025, 'ConfigNetworkTransmitStatus'],
  [0x802a, 'ConfigSigModelSubscriptionList'],
  [0x802b, 'ConfigVendorModelSubscriptionGet'],
  [0x802c, 'ConfigVendorModelSubscriptionList'],
  [0x803c, 'ConfigHeartbeatSubscriptionStatus'],
  [0x803d, 'ConfigModelAppBind'],
  [0x803e, 'ConfigModelAppStatus'],
  [0x8043, 'ConfigNetKeyList'],
  [0x8044, 'ConfigNetKeyStatus'],
  [0x8048, 'ConfigNodeIdentityStatus'],
  [0x8049, 'ConfigNodeReset'],
  [0x804a, 'ConfigNodeResetStatus'],
  [0x804c, 'ConfigSigModelAppList'],
  [0x804e, 'ConfigVendorModelAppList'],
  [makersOpcodes.ask, 'VendorGet'],
  [makersOpcodes.askWithArguments, 'VendorGetWithArguments'],
  [makersOpcodes.tell, 'VendorSet'],
  [makersOpcodes.answer, 'VendorStatus'],
]);

/**
 * Pads but never cuts: 5 with four digits gives 0x0005, while a value that needs more digits keeps
 * them all.
 */
const hex = (value: number, digits: number) => `0x${value.toString(16).padStart(digits, '0')}`;

/**
 * The transport also writes the opcodes of control messages with this, so those show four digits
 * too.
 */
export const addressText = (address: number) => hex(address, 4);

/** Two digits for each byte. */
function opcodeText(opcode: number): string {
  // Must come first, since the next line would write 0x02 as 0x0002.
  if (opcode <= 0xff) return hex(opcode, 2);
  // 0x8003 keeps four digits; the maker's opcodes, from 0xd00000 on, take six.
  return hex(opcode, opcode <= 0xffff ? 4 : 6);
}

/** Without what the message says: that may be a key. */
export const messageText = ({ opcode }: { opcode: number }) =>
  `${names.get(opcode) ?? 'UnrecognizedMessage'}(${opcodeText(opcode)})`;

/** One "name = value" after the other. */
export const valuesText = (values: Readonly<Record<string, number | boolean>>) =>
  Object.entries(values)
    .map(([name, value]) => `${name} = ${value}`)
    .join(', ');
