import {
  findFreeRange,
  groupAllotment,
  isInRange,
  spanOf,
  unicastAllotment,
  withoutReserved,
} from './addressRanges';
import {
  isProvisioner,
  isSameUuid,
  type MeshGroup,
  type MeshNetWork,
  type MeshNode,
  newPhone,
  nodeOf,
  type Provisioner,
  type ProvisionerRanges,
  withNode,
  withoutNode,
} from './MeshNetWork';

/** The network, with what only this phone has to remember of it. */
export interface KeptNetwork {
  readonly network: MeshNetWork;
  /** Nodes that left here, with the time of their creation. An older copy must not bring them back. */
  readonly removed: Readonly<Record<string, number>>;
  /** Nodes and groups that the account's copy has had. What it lacks later, another phone has removed. */
  readonly shared: readonly string[];
  /**
   * The first addresses that this phone has never given to anyone. A light that was removed without
   * power still answers at its old one.
   */
  readonly unused: { readonly unicast: number; readonly group: number };
  /**
   * Groups that lights may hear or not, by the light's code: the app ended while it told them, or they
   * left the network without power. They are told again with their next connection.
   */
  readonly unsure: Readonly<Record<string, readonly number[]>>;
  /**
   * Codes of lights that this phone has taken in lately, or is to let go. Those that aren't among the user's
   * at the next start leave then: the app ended in the middle, and nobody else could add them.
   */
  readonly unsettled: readonly string[];
  /**
   * Lights that were told to join and haven't answered: they may be in the network or not. Other phones don't
   * hear of them.
   */
  readonly joining: readonly MeshNode[];
}

export const keep = (network: MeshNetWork): KeptNetwork => ({
  network,
  removed: {},
  shared: [],
  unused: { unicast: 0, group: 0 },
  unsure: {},
  unsettled: [],
  joining: [],
});

/** Of all nodes and groups. */
export const uuidsIn = ({ nodes, groups }: MeshNetWork): string[] =>
  [...nodes, ...groups].map(({ uuid }) => uuid);

/** Phones have the lowest addresses; lights never get those. */
const PHONE_ADDRESSES = Array.from({ length: 15 }, (_, index) => index + 1);
const SMALLEST_RANGE = 255;

/** A sequence number has 24 bits. Behind this one, a phone goes on at another address. */
const LAST_SEQ_NUMBER = 0xff_0000;
/** More than anybody sends between two looks at the network. */
const NUMBERS_OF_OTHERS = 100_000;

export const isPhone = (node: MeshNode): node is Provisioner =>
  isProvisioner(node) && PHONE_ADDRESSES.includes(node.address);

/** This phone's own entry, unless its numbers have run out. */
export function phoneIn(network: MeshNetWork, uuid: string): Provisioner | undefined {
  const node = nodeOf(network, uuid);
  return node && isPhone(node) && node.seqNumber < LAST_SEQ_NUMBER ? node : undefined;
}

/** Gives this phone an address and those that it may give to lights, unless it has them. */
export function joinAs(uuid: string, network: MeshNetWork): MeshNetWork {
  if (phoneIn(network, uuid)) return network;
  const phones = network.nodes.filter(isPhone);
  const address = PHONE_ADDRESSES.find((free) => !phones.some((phone) => phone.address === free));
  const ranges = freeRangesIn(network);
  if (address !== undefined && ranges) return withNode(network, newPhone(uuid, address, ranges));
  // Phones that were replaced long ago still stand in the list. Two that share an address would
  // keep each other from being heard, so the new one goes on far above the other's numbers.
  const [oldest] = phones.toSorted((one, other) => one.createdAt - other.createdAt);
  if (!oldest) throw new Error('The mesh network has no address left for this phone');
  const seqNumber = oldest.seqNumber + NUMBERS_OF_OTHERS;
  const successor = { ...oldest, uuid, seqNumber, createdAt: Date.now() };
  return withNode(withoutNode(network, oldest.uuid), successor);
}

function freeRangesIn(network: MeshNetWork): ProvisionerRanges | undefined {
  const given = network.nodes.filter(isProvisioner).map(({ provisioner }) => provisioner);
  const unicast = freeUnicastRange(network);
  const group = withoutReserved(
    findFreeRange(
      given.map((ranges) => ranges.group),
      groupAllotment,
    ),
  );
  const areLargeEnough = [unicast, group].every((range) => spanOf(range) >= SMALLEST_RANGE);
  return areLargeEnough ? { unicast, group } : undefined;
}

/** For a phone, or a remote control that adds lights by itself. */
export const freeUnicastRange = (network: MeshNetWork) =>
  findFreeRange(
    network.nodes.filter(isProvisioner).map(({ provisioner }) => provisioner.unicast),
    unicastAllotment,
  );

export class NoAddressLeftException extends Error {
  override name = 'NoAddressLeftException';
}

/** For a light with that many elements. Each is given only once, also when the light comes back. */
export function nextUnicastAddress(
  { network, unused }: KeptNetwork,
  phone: Provisioner,
  elementCount: number,
): number {
  const { unicast } = phone.provisioner;
  const behind = network.nodes
    .filter(({ address }) => isInRange(unicast, address))
    .map(({ address, elements }) => address + elements.length);
  const inRange = isInRange(unicast, unused.unicast) ? unused.unicast : unicast.start;
  const next = Math.max(unicast.start, inRange, ...behind);
  if (next + elementCount > unicast.end) {
    throw new NoAddressLeftException('This phone has no address left for another light');
  }
  return next;
}

export function nextGroupAddress({ network, unused }: KeptNetwork, phone: Provisioner): number {
  const { group } = phone.provisioner;
  const behind = network.groups
    .filter(({ address }) => isInRange(group, address))
    .map(({ address }) => address + 1);
  const inRange = isInRange(group, unused.group) ? unused.group : group.start;
  const next = Math.max(group.start, inRange, ...behind);
  if (next >= group.end) {
    throw new NoAddressLeftException('This phone has no address left for another group');
  }
  return next;
}

/** All unicast addresses below this one are given. */
export const withTaken = (kept: KeptNetwork, next: number): KeptNetwork => ({
  ...kept,
  unused: { ...kept.unused, unicast: Math.max(kept.unused.unicast, next) },
});

export const withJoining = (kept: KeptNetwork, node: MeshNode): KeptNetwork => ({
  ...withTaken(kept, node.address + node.elements.length),
  joining: [...withoutJoining(kept, node.uuid).joining, node],
});

export const withoutJoining = (kept: KeptNetwork, uuid: string): KeptNetwork => ({
  ...kept,
  joining: kept.joining.filter((node) => !isSameUuid(node.uuid, uuid)),
});

export const joiningNode = ({ joining }: KeptNetwork, uuid: string): MeshNode | undefined =>
  joining.find((node) => isSameUuid(node.uuid, uuid));

export const withLight = (kept: KeptNetwork, node: MeshNode): KeptNetwork => ({
  ...withTaken(withoutJoining(kept, node.uuid), node.address + node.elements.length),
  network: withNode(kept.network, node),
  removed: without(kept.removed, node.uuid),
});

/** One that has joined just now, and remembers nothing of an earlier time here. */
export const withNewLight = (kept: KeptNetwork, node: MeshNode): KeptNetwork =>
  withUnsettled(withLight({ ...kept, unsure: without(kept.unsure, node.uuid) }, node), [node.uuid]);

export const withUnsettled = (kept: KeptNetwork, codes: readonly string[]): KeptNetwork => ({
  ...kept,
  unsettled: [...new Set([...kept.unsettled, ...codes])],
});

export const withSettled = (kept: KeptNetwork, codes: readonly string[]): KeptNetwork => ({
  ...kept,
  unsettled: kept.unsettled.filter((code) => !codes.includes(code)),
});

export function withoutLight(kept: KeptNetwork, uuid: string): KeptNetwork {
  const node = nodeOf(kept.network, uuid);
  if (!node) return kept;
  return {
    ...withSettled(kept, [uuid]),
    network: withoutNode(kept.network, uuid),
    removed: { ...kept.removed, [uuid.toUpperCase()]: node.createdAt },
    unsure: {
      ...kept.unsure,
      [uuid.toUpperCase()]: [...new Set([...unsureGroups(kept, uuid), ...heardGroups(node)])],
    },
  };
}

/** What a light hears, as far as anybody knows. */
export const heardGroups = ({ elements }: MeshNode): number[] =>
  elements.flatMap(({ vendorModels }) =>
    vendorModels.flatMap(({ subscribedAddresses }) => subscribedAddresses),
  );

export const unsureGroups = ({ unsure }: KeptNetwork, uuid: string): readonly number[] =>
  unsure[uuid.toUpperCase()] ?? [];

export function withUnsure(
  kept: KeptNetwork,
  uuid: string,
  { group, isUnsure }: { group: number; isUnsure: boolean },
): KeptNetwork {
  const others = unsureGroups(kept, uuid).filter((address) => address !== group);
  const groups = isUnsure ? [...others, group] : others;
  const rest = without(kept.unsure, uuid);
  return {
    ...kept,
    unsure: groups.length > 0 ? { ...rest, [uuid.toUpperCase()]: groups } : rest,
  };
}

export function withGroup(kept: KeptNetwork, group: MeshGroup): KeptNetwork {
  const groups = [...kept.network.groups.filter(({ uuid }) => uuid !== group.uuid), group];
  return {
    ...kept,
    network: { ...kept.network, groups },
    unused: { ...kept.unused, group: Math.max(kept.unused.group, group.address + 1) },
  };
}

export const withoutGroup = (kept: KeptNetwork, uuid: string): KeptNetwork => ({
  ...kept,
  network: {
    ...kept.network,
    groups: kept.network.groups.filter((group) => group.uuid !== uuid),
  },
});

function without<Value>(record: Readonly<Record<string, Value>>, uuid: string) {
  return Object.fromEntries(Object.entries(record).filter(([key]) => !isSameUuid(key, uuid)));
}
