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

/** The user's mesh network, and what only this phone has to remember of it. */
export interface KeptNetwork {
  readonly network: MeshNetWork;
  /**
   * Nodes that this phone has removed, with the time of their creation: an older copy of the network must not bring
   * them back.
   */
  readonly removed: Readonly<Record<string, number>>;
  /**
   * Nodes and groups that the account's copy has had. If any of them is missing there later, another phone has removed
   * it.
   */
  readonly shared: readonly string[];
  /**
   * The first addresses that were never given to anyone; for unicast addresses, one in each range that a phone or a
   * remote control gives from. Addresses aren't given twice: a light that was removed without power still answers at
   * its old one.
   */
  readonly unused: { readonly unicast: readonly number[]; readonly group: number };
  /**
   * By a light's code, groups of which nobody knows whether the light hears them: the app ended while it told the
   * light, or the light left the network without power. The light is told again with its next connection.
   */
  readonly unsure: Readonly<Record<string, readonly number[]>>;
  /**
   * Codes of lights that this phone has taken in lately, or is about to remove. If the app ends in the middle, nobody
   * else could add them: those that aren't among the user's at the next start leave the network then.
   */
  readonly unsettled: readonly string[];
  /**
   * Lights that were told to join and haven't answered, so that they may be in the network or not. Other phones don't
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

/** A sequence number has 24 bits. After this one, a phone takes another address and begins anew. */
const LAST_SEQ_NUMBER = 0xff_0000;
/** More than anybody sends between two looks at the network. */
const NUMBERS_OF_OTHERS = 100_000;

/** More messages than a phone sends between two copies of the network. */
export const NUMBERS_SINCE = 10_000;
/** More lights than a phone adds in that time. */
const ADDRESSES_SINCE = 32;

export const isPhone = (node: MeshNode): node is Provisioner =>
  isProvisioner(node) && PHONE_ADDRESSES.includes(node.address);

/** This phone's own entry, unless its sequence numbers have run out. */
export function phoneIn(network: MeshNetWork, uuid: string): Provisioner | undefined {
  const node = nodeOf(network, uuid);
  return node && isPhone(node) && node.seqNumber < LAST_SEQ_NUMBER ? node : undefined;
}

/** Gives this phone an address of its own, and ranges of addresses for lights and groups, unless it has them. */
export function joinAs(uuid: string, network: MeshNetWork): MeshNetWork {
  const phone = phoneIn(network, uuid);
  if (phone) return withRangesOfItsOwn(phone, network);
  const phones = network.nodes.filter(isPhone);
  const address = PHONE_ADDRESSES.find((free) => !phones.some((phone) => phone.address === free));
  const ranges = freeRangesIn(network);
  if (address !== undefined && ranges) return withNode(network, newPhone(uuid, address, ranges));
  // No address is left, but phones that were replaced long ago still have theirs. The new phone takes over the oldest
  // entry. If the old phone is still used, lights listen to whichever of both has the higher sequence numbers, so the
  // new one goes on far above.
  const [oldest] = phones.toSorted((one, other) => one.createdAt - other.createdAt);
  if (!oldest) throw new Error('The mesh network has no address left for this phone');
  const seqNumber = oldest.seqNumber + NUMBERS_OF_OTHERS;
  const successor = { ...oldest, uuid, seqNumber, createdAt: Date.now() };
  return withNode(withoutNode(network, oldest.uuid), successor);
}

/**
 * While the account was silent, another phone may have given this phone's addresses to a remote control, or taken
 * them for itself. Then this phone looks for other ones: a remote control would hear of new addresses only when
 * somebody opens its page.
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

/**
 * Lights have addresses from the range of this remote control by now. It gets another range when its page is opened
 * next.
 */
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

/** A free range for a phone, or for a remote control that adds lights by itself. */
export function freeUnicastRange(
  network: MeshNetWork,
  alsoTaken: readonly AddressRange[] = [],
): AddressRange {
  const given = network.nodes.filter(isProvisioner).map(({ provisioner }) => provisioner.unicast);
  return findFreeRange([...given, ...alsoTaken], unicastAllotment);
}

/**
 * A range for a remote control that adds lights by itself, while the account is silent: the end of this phone's own
 * range. No other phone gives addresses from there, even if the account hears of the change much later. If too few
 * are left, the range is one that nobody has.
 */
export function rangeForRemote(
  kept: KeptNetwork,
  phone: Provisioner,
  alsoTaken: readonly AddressRange[],
): AddressRange {
  const { start, end } = unusedRangeOf(kept, phone);
  // The remote control also uses the last address of its range.
  const share = { start: end - SMALLEST_RANGE, end: end - 1 };
  const isFree = !alsoTaken.some((range) => haveCommon(range, share));
  const isEnough = share.start - start >= SMALLEST_RANGE;
  return isFree && isEnough ? share : freeUnicastRange(kept.network, alsoTaken);
}

/** Notes which addresses a remote control gives to lights. If this phone had them, the phone no longer gives them. */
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
  // With fewer addresses left, the phone gets a new range of its own.
  if (spanOf(own) < SMALLEST_RANGE) return { ...kept, network };
  const ranges = { ...phone.provisioner, unicast: own };
  return { ...kept, network: withRevised(network, { ...phone, provisioner: ranges }) };
}

export class NoAddressLeftException extends Error {
  override name = 'NoAddressLeftException';
}

/** The next address for a light with so many elements. No address is given twice, not even to the same light. */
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

/** The first address in the range behind all that were ever given, as far as this phone knows. */
export function firstUnusedIn({ network, unused }: KeptNetwork, unicast: AddressRange): number {
  const behind = network.nodes
    .filter(({ address }) => isInRange(unicast, address))
    .map(({ address, elements }) => address + elements.length);
  return Math.max(unicast.start, ...unused.unicast.filter(isBehindAnyOf(unicast)), ...behind);
}

/** The addresses that a phone or a remote control can still give, as far as this phone knows. */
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

/** Notes that all addresses below this one are taken, as far as its range goes. */
export function withTaken(kept: KeptNetwork, next: number): KeptNetwork {
  const { network, unused } = kept;
  const ranges = network.nodes.filter(isProvisioner).map(({ provisioner }) => provisioner.unicast);
  const range = ranges.find((each) => isBehindAnyOf(each)(next)) ?? { start: next - 1, end: next };
  const isOfRange = isBehindAnyOf(range);
  const others = unused.unicast.filter((each) => !isOfRange(each));
  const furthest = Math.max(next, ...unused.unicast.filter(isOfRange));
  return { ...kept, unused: { ...unused, unicast: [...others, furthest] } };
}

/** Skips some addresses: this phone may have given them, and forgotten that. */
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

/** Adds a light that has just joined, and remembers nothing of an earlier time in the network. */
export const withNewLight = (kept: KeptNetwork, node: MeshNode): KeptNetwork =>
  withUnsettled(withLight({ ...kept, unsure: without(kept.unsure, node.uuid) }, node), [node.uuid]);

/** Adds a light that has told its place itself. Nobody here knows which groups it hears there. */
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

/** The groups that a light hears, as far as anybody knows. */
export const heardGroups = ({ elements }: MeshNode): number[] =>
  elements.flatMap(({ vendorModels }) =>
    vendorModels.flatMap(({ subscribedAddresses }) => subscribedAddresses),
  );

export const unsureGroups = ({ unsure }: KeptNetwork, uuid: string): readonly number[] =>
  unsure[uuid.toUpperCase()] ?? [];

/** Stands in the list of a light's unsure groups when the light may hear any group, known or not. */
const ANY_GROUP = 0;

export const isAnyGroupUnsure = (kept: KeptNetwork, code: string): boolean =>
  unsureGroups(kept, code).includes(ANY_GROUP);

/** To be called when this phone may have forgotten groups, which remote controls still switch. */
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

/** What a light has to be told so that it hears these groups, and no others. */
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
