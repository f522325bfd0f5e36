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
   * The next address behind that of each light or group that ever got one. Addresses aren't given twice: a light that
   * was removed without power still answers at its old one.
   */
  readonly unused: readonly number[];
  /**
   * Codes of lights that may hear other groups than the network says: the app ended while it told them, for example.
   * They are asked with their next connection.
   */
  readonly unsure: readonly string[];
  /**
   * Lights on their way into the network or out of it, each with its place there: this phone has told them to join
   * lately, or is about to remove them. Only a light's answer shows whether it has joined; until then, neither the
   * network nor other phones have it. If the app ends in the middle, nobody else could add such a light, so it is told
   * to leave later, unless it is the user's.
   */
  readonly halfway: readonly MeshNode[];
}

export const keep = (network: MeshNetWork): KeptNetwork => ({
  network,
  removed: {},
  shared: [],
  unused: [],
  unsure: [],
  halfway: [],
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
const NUMBERS_SINCE = 10_000;
/** More lights than a phone adds in that time. */
const ADDRESSES_SINCE = 32;

export const isPhone = (node: MeshNode): node is Provisioner =>
  isProvisioner(node) && PHONE_ADDRESSES.includes(node.address);

/** This phone's own entry, unless its sequence numbers have run out. */
export function phoneIn(network: MeshNetWork, uuid: string): Provisioner | undefined {
  const node = nodeOf(network, uuid);
  return node && isPhone(node) && node.seqNumber < LAST_SEQ_NUMBER ? node : undefined;
}

/** For the entry of a phone whose last numbers are forgotten: lights ignore senders that begin anew with lower ones. */
export const withLaterNumber = (phone: MeshNode): MeshNode => ({
  ...phone,
  seqNumber: phone.seqNumber + NUMBERS_SINCE,
});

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
  const hasRival = network.nodes
    .filter(isProvisioner)
    .some((other) => other !== phone && isFirst(other) && shareAddresses(other, phone));
  const provisioner = hasRival ? freeRangesIn(network) : undefined;
  // Other phones take the entry with the higher number.
  return provisioner ? withRevised(network, { ...phone, provisioner }) : network;
}

const shareAddresses = ({ provisioner: one }: Provisioner, { provisioner: other }: Provisioner) =>
  haveCommon(one.unicast, other.unicast) || haveCommon(one.group, other.group);

function freeRangesIn(network: MeshNetWork): ProvisionerRanges | undefined {
  const unicast = freeUnicastRange(network);
  const given = network.nodes.flatMap(({ provisioner }) => provisioner?.group ?? []);
  const group = withoutReserved(findFreeRange(given, groupAllotment));
  const areLargeEnough = [unicast, group].every((range) => spanOf(range) >= SMALLEST_RANGE);
  return areLargeEnough ? { unicast, group } : undefined;
}

/** A free range for a phone, or for a remote control that adds lights by itself. */
export function freeUnicastRange(
  network: MeshNetWork,
  alsoTaken: readonly AddressRange[] = [],
): AddressRange {
  const given = network.nodes.flatMap(({ provisioner }) => provisioner?.unicast ?? []);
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

/** The next addresses in the range, so many of them. No address is given twice, not even to the same light. */
export function nextAddress(kept: KeptNetwork, range: AddressRange, count = 1): number {
  const next = firstUnusedIn(kept, range);
  if (next + count > range.end) throw new Error('This phone has no address left');
  return next;
}

/** The first address in the range behind all that were ever given, as far as this phone knows. */
export function firstUnusedIn({ network, unused }: KeptNetwork, range: AddressRange): number {
  const behind = [
    ...network.nodes.map(({ address, elements }) => address + elements.length),
    ...network.groups.map(({ address }) => address + 1),
    ...unused,
  ];
  return Math.max(range.start, ...behind.filter((next) => isInRange(range, next - 1)));
}

/** The addresses that a phone or a remote control can still give to lights, as far as this phone knows. */
export const unusedRangeOf = (kept: KeptNetwork, { provisioner }: Provisioner): AddressRange => ({
  start: firstUnusedIn(kept, provisioner.unicast),
  end: provisioner.unicast.end,
});

const withTaken = (kept: KeptNetwork, next: number): KeptNetwork => ({
  ...kept,
  unused: [...new Set([...kept.unused, next])],
});

/** Skips some addresses: this phone may have given them, and forgotten that. */
export function withSomeTaken(kept: KeptNetwork, uuid: string): KeptNetwork {
  const phone = nodeOf(kept.network, uuid);
  if (!phone || !isPhone(phone)) return kept;
  return Object.values(phone.provisioner).reduce((rest, range) => {
    const next = firstUnusedIn(rest, range) + ADDRESSES_SINCE;
    return withTaken(rest, Math.min(next, range.end));
  }, kept);
}

export const withHalfway = (kept: KeptNetwork, node: MeshNode): KeptNetwork => ({
  ...withTaken(kept, node.address + node.elements.length),
  halfway: [...withoutHalfway(kept, node.uuid).halfway, node],
});

const withoutHalfway = (kept: KeptNetwork, uuid: string): KeptNetwork => ({
  ...kept,
  halfway: kept.halfway.filter((node) => !isSameUuid(node.uuid, uuid)),
});

/** Nothing if somebody else has taken the light in since. */
export const halfwayNode = ({ network, halfway }: KeptNetwork, uuid: string) =>
  halfway.find(
    (node) =>
      isSameUuid(node.uuid, uuid) && node.createdAt >= (nodeOf(network, uuid)?.createdAt ?? 0),
  );

/** Where a light was last told to be, whether it is there or hasn't answered yet. */
export function latestNode(kept: KeptNetwork, uuid: string): MeshNode | undefined {
  const [node, told] = [nodeOf(kept.network, uuid), halfwayNode(kept, uuid)];
  return told?.createdAt === node?.createdAt ? node : (told ?? node);
}

/** Adds a light that has told this phone that it is there. */
export const withLight = (kept: KeptNetwork, node: MeshNode): KeptNetwork => ({
  ...withTaken(kept, node.address + node.elements.length),
  network: withNode(kept.network, node),
});

export function withoutLight(kept: KeptNetwork, uuid: string): KeptNetwork {
  const node = nodeOf(kept.network, uuid);
  const removed = node && { [uuid.toUpperCase()]: node.createdAt };
  return {
    ...withoutHalfway(kept, uuid),
    network: withoutNode(kept.network, uuid),
    removed: { ...kept.removed, ...removed },
  };
}

/** The groups that a light hears, as far as anybody knows. */
export const heardGroups = ({ elements }: MeshNode): number[] =>
  elements.flatMap(({ vendorModels }) =>
    vendorModels.flatMap(({ subscribedAddresses }) => subscribedAddresses),
  );

export const isUnsure = ({ unsure }: KeptNetwork, code: string): boolean =>
  unsure.some((uuid) => isSameUuid(uuid, code));

export const withSure = (kept: KeptNetwork, code: string): KeptNetwork => ({
  ...kept,
  unsure: kept.unsure.filter((uuid) => !isSameUuid(uuid, code)),
});

export const withUnsure = (kept: KeptNetwork, code: string): KeptNetwork => ({
  ...kept,
  unsure: [...withSure(kept, code).unsure, code],
});

/** To be called when this phone may have forgotten groups, which remote controls still switch. */
export const withAllUnsure = (kept: KeptNetwork): KeptNetwork =>
  kept.network.nodes
    .filter((node) => !isProvisioner(node))
    .reduce((rest, { uuid }) => withUnsure(rest, uuid), kept);

/** Groups that a light has to be told to join or to leave, so that it hears those that are wanted, and no others. */
export function membershipNews({ elements }: MeshNode, wanted: readonly number[]): number[] {
  const models = elements.flatMap(({ vendorModels }) => vendorModels);
  const heard = models.flatMap(({ subscribedAddresses }) => subscribedAddresses);
  const isRight = (group: number) =>
    models.length > 0 &&
    models.every(
      ({ subscribedAddresses }) => subscribedAddresses.includes(group) === wanted.includes(group),
    );
  return [...new Set([...wanted, ...heard])].filter((group) => !isRight(group));
}

export const withGroup = (kept: KeptNetwork, group: MeshGroup): KeptNetwork => ({
  ...withTaken(kept, group.address + 1),
  network: { ...kept.network, groups: [...kept.network.groups, group] },
});

export const withoutGroup = (kept: KeptNetwork, uuid: string): KeptNetwork => ({
  ...kept,
  network: {
    ...kept.network,
    groups: kept.network.groups.filter((group) => group.uuid !== uuid),
  },
});
