import {
  type AddressRange,
  findFreeRange,
  groupAllotment,
  haveCommon,
  isInRange,
  noGroups,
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
  withRevised,
} from './MeshNetWork';

/** The network, with what only this phone has to remember of it. */
export interface KeptNetwork {
  readonly network: MeshNetWork;
  /** Nodes that left here, with the time of their creation. An older copy must not bring them back. */
  readonly removed: Readonly<Record<string, number>>;
  /** Nodes and groups that the account's copy has had. What it lacks later, another phone has removed. */
  readonly shared: readonly string[];
  /**
   * The first addresses that were never given to anyone; of unicast ones, one for each range that somebody gives
   * from. A light that was removed without power still answers at its old one.
   */
  readonly unused: { readonly unicast: readonly number[]; readonly group: number };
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
  unused: { unicast: [], group: 0 },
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

/** More than a phone sends, and lights that it adds, between two copies of what it knows. */
export const NUMBERS_SINCE = 10_000;
const ADDRESSES_SINCE = 32;

export const isPhone = (node: MeshNode): node is Provisioner =>
  isProvisioner(node) && PHONE_ADDRESSES.includes(node.address);

/** This phone's own entry, unless its numbers have run out. */
export function phoneIn(network: MeshNetWork, uuid: string): Provisioner | undefined {
  const node = nodeOf(network, uuid);
  return node && isPhone(node) && node.seqNumber < LAST_SEQ_NUMBER ? node : undefined;
}

/** Gives this phone an address and those that it may give to lights, unless it has them. */
export function joinAs(uuid: string, network: MeshNetWork): MeshNetWork {
  const phone = phoneIn(network, uuid);
  if (phone) return withRangesOfItsOwn(phone, network);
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

/**
 * While the account was silent, another phone may have given the same addresses to a remote control, or taken them
 * itself. A remote control hears of new ones only when somebody opens its page, so phones give way.
 */
function withRangesOfItsOwn(phone: Provisioner, network: MeshNetWork): MeshNetWork {
  const isFirst = (other: Provisioner) => !isPhone(other) || other.createdAt < phone.createdAt;
  const rivals = network.nodes
    .filter(isProvisioner)
    .filter((other) => other !== phone && isFirst(other) && shareAddresses(other, phone));
  const provisioner = rivals.length > 0 ? freeRangesIn(network) : undefined;
  if (!provisioner) return network;
  // Other phones take the entry with the higher number.
  const moved = withRevised(network, { ...phone, provisioner });
  return rivals.filter((rival) => !isPhone(rival)).reduce(withOthersFor, moved);
}

/** When its page is opened next, the remote control gets addresses of which lights have none yet. */
function withOthersFor(network: MeshNetWork, remote: Provisioner): MeshNetWork {
  const { unicast, group } = remote.provisioner;
  const isSpoilt = network.nodes.some(({ address }) => isInRange(unicast, address));
  if (!isSpoilt) return network;
  const provisioner = { unicast: freeUnicastRange(network), group };
  return withRevised(network, { ...remote, provisioner });
}

const shareAddresses = ({ provisioner: one }: Provisioner, { provisioner: other }: Provisioner) =>
  haveCommon(one.unicast, other.unicast) || haveCommon(one.group, other.group);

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
export function freeUnicastRange(
  network: MeshNetWork,
  alsoTaken: readonly AddressRange[] = [],
): AddressRange {
  const given = network.nodes.filter(isProvisioner).map(({ provisioner }) => provisioner.unicast);
  return findFreeRange([...given, ...alsoTaken], unicastAllotment);
}

/**
 * For a remote control that adds lights by itself, while the account is silent: the last of those that this phone may
 * give. Nobody else gives them, though the account may hear of it much later. Without enough of them, those that nobody
 * has.
 */
export function rangeForRemote(
  kept: KeptNetwork,
  phone: Provisioner,
  alsoTaken: readonly AddressRange[],
): AddressRange {
  const { start, end } = unusedRangeOf(kept, phone);
  // It gives the last one, too.
  const share = { start: end - SMALLEST_RANGE, end: end - 1 };
  const isFree = !alsoTaken.some((range) => haveCommon(range, share));
  const isEnough = share.start - start >= SMALLEST_RANGE;
  return isFree && isEnough ? share : freeUnicastRange(kept.network, alsoTaken);
}

/** Notes which addresses a remote control gives to others. The phone of that uuid no longer gives them. */
export function withRangeOfRemote(
  kept: KeptNetwork,
  { code, unicast, phoneUuid }: { code: string; unicast: AddressRange; phoneUuid: string },
): KeptNetwork {
  const remote = nodeOf(kept.network, code);
  if (!remote) return kept;
  const provisioner = { unicast, group: noGroups };
  const network = withRevised(kept.network, { ...remote, provisioner });
  const phone = phoneIn(network, phoneUuid);
  if (!phone || !isInRange(phone.provisioner.unicast, unicast.start)) return { ...kept, network };
  const own = { ...phone.provisioner.unicast, end: unicast.start };
  // With too few left, it looks for others.
  if (spanOf(own) < SMALLEST_RANGE) return { ...kept, network };
  const ranges = { ...phone.provisioner, unicast: own };
  return { ...kept, network: withRevised(network, { ...phone, provisioner: ranges }) };
}

export class NoAddressLeftException extends Error {
  override name = 'NoAddressLeftException';
}

/** For a light with that many elements. Each is given only once, also when the light comes back. */
export function nextUnicastAddress(
  kept: KeptNetwork,
  phone: Provisioner,
  elementCount: number,
): number {
  const next = firstUnusedUnicast(kept, phone);
  if (next + elementCount > phone.provisioner.unicast.end) {
    throw new NoAddressLeftException('This phone has no address left for another light');
  }
  return next;
}

const firstUnusedUnicast = (kept: KeptNetwork, { provisioner }: Provisioner) =>
  firstUnusedIn(kept, provisioner.unicast);

/** Behind all that have ever been given there, as far as anybody knows. */
export function firstUnusedIn({ network, unused }: KeptNetwork, unicast: AddressRange): number {
  const behind = network.nodes
    .filter(({ address }) => isInRange(unicast, address))
    .map(({ address, elements }) => address + elements.length);
  return Math.max(unicast.start, ...unused.unicast.filter(isBehindAnyOf(unicast)), ...behind);
}

/** What a phone or a remote control can still give, as far as anybody knows. */
export const unusedRangeOf = (kept: KeptNetwork, giver: Provisioner): AddressRange => ({
  start: firstUnusedUnicast(kept, giver),
  end: giver.provisioner.unicast.end,
});

const isBehindAnyOf = (range: AddressRange) => (next: number) => isInRange(range, next - 1);

export function nextGroupAddress(kept: KeptNetwork, phone: Provisioner): number {
  const next = firstUnusedGroup(kept, phone);
  if (next >= phone.provisioner.group.end) {
    throw new NoAddressLeftException('This phone has no address left for another group');
  }
  return next;
}

function firstUnusedGroup({ network, unused }: KeptNetwork, { provisioner }: Provisioner): number {
  const { group } = provisioner;
  const behind = network.groups
    .filter(({ address }) => isInRange(group, address))
    .map(({ address }) => address + 1);
  const inRange = isBehindAnyOf(group)(unused.group) ? unused.group : group.start;
  return Math.max(group.start, inRange, ...behind);
}

/** All addresses of the same range below this one are given. */
export function withTaken(kept: KeptNetwork, next: number): KeptNetwork {
  const { network, unused } = kept;
  const ranges = network.nodes.filter(isProvisioner).map(({ provisioner }) => provisioner.unicast);
  const range = ranges.find((each) => isBehindAnyOf(each)(next)) ?? { start: next - 1, end: next };
  const isOfRange = isBehindAnyOf(range);
  const others = unused.unicast.filter((each) => !isOfRange(each));
  const furthest = Math.max(next, ...unused.unicast.filter(isOfRange));
  return { ...kept, unused: { ...unused, unicast: [...others, furthest] } };
}

/** For a phone that may have given addresses which it has forgotten. */
export function withSomeTaken(kept: KeptNetwork, uuid: string): KeptNetwork {
  const phone = nodeOf(kept.network, uuid);
  if (!phone || !isPhone(phone)) return kept;
  const { unicast, group } = phone.provisioner;
  const next = Math.min(firstUnusedUnicast(kept, phone) + ADDRESSES_SINCE, unicast.end);
  const nextGroup = Math.min(firstUnusedGroup(kept, phone) + ADDRESSES_SINCE, group.end);
  return withTaken({ ...kept, unused: { ...kept.unused, group: nextGroup } }, next);
}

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

/** One that has told its place itself. Which groups it hears there, nobody here knows. */
export function withRecalled(kept: KeptNetwork, node: MeshNode): KeptNetwork {
  const groups = kept.network.groups.map(({ address }) => address);
  const recalled = withLight(kept, node);
  return [...new Set([...unsureGroups(kept, node.uuid), ...groups])].reduce(
    (rest, group) => withUnsure(rest, node.uuid, { group, isUnsure: true }),
    recalled,
  );
}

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

/** Stands among those of which a light is unsure when only the light itself knows which ones it hears. */
const ANY_GROUP = 0;

export const isAnyGroupUnsure = (kept: KeptNetwork, code: string): boolean =>
  unsureGroups(kept, code).includes(ANY_GROUP);

/** For a phone that may have forgotten groups, which remote controls still switch. */
export const withAllGroupsUnsure = (kept: KeptNetwork): KeptNetwork =>
  kept.network.nodes
    .filter((node) => !isProvisioner(node))
    .reduce((rest, { uuid }) => withUnsure(rest, uuid, { group: ANY_GROUP, isUnsure: true }), kept);

/** The light has told them. */
export const withToldGroups = (kept: KeptNetwork, node: MeshNode): KeptNetwork =>
  withUnsure({ ...kept, network: withRevised(kept.network, node) }, node.uuid, {
    group: ANY_GROUP,
    isUnsure: false,
  });

/** What a light has to be told, so that it hears these groups and no others. */
export function membershipNews(
  kept: KeptNetwork,
  code: string,
  wanted: readonly number[],
): { group: number; isMember: boolean }[] {
  const node = nodeOf(kept.network, code);
  if (!node) return [];
  const heard = heardGroups(node);
  const unsure = unsureGroups(kept, code).filter((group) => group !== ANY_GROUP);
  return [...new Set([...wanted, ...heard, ...unsure])]
    .map((group) => ({ group, isMember: wanted.includes(group) }))
    .filter(({ group, isMember }) => isMember !== heard.includes(group) || unsure.includes(group));
}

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
