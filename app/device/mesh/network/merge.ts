import { equalBytes } from '@noble/ciphers/utils.js';
import { logWarn } from '../../../base/log';
import {
  heardGroups,
  isPhone,
  type KeptNetwork,
  uuidsIn,
  withAllUnsure,
  withLaterNumber,
  withSomeTaken,
  withUnsure,
} from './KeptNetwork';
import {
  hasAddress,
  isProvisioner,
  isSameNetwork,
  isSameUuid,
  type MeshGroup,
  type MeshNetWork,
  type MeshNode,
  nodeOf,
} from './MeshNetWork';

export interface MergeParts {
  /** The number by which the network knows this phone. */
  uuid: string;
  /** Whether the light still is among the user's. */
  isOwned: (uuid: string) => boolean;
  /** The account's copy as this phone last saw it, since the app started. */
  before?: MeshNetWork | undefined;
}

/** A new light is in the network a while before it is among the user's. */
const ADDING_MS = 10 * 60_000;

export class DifferentNetworkException extends Error {
  override name = 'DifferentNetworkException';
}

/**
 * Takes over what other phones have written into the account's copy. No lights get lost, no address is there twice,
 * and what was removed on one phone doesn't come back from another.
 */
export function mergeNetworks(
  kept: KeptNetwork,
  copy: MeshNetWork,
  { uuid, isOwned, before }: MergeParts,
): KeptNetwork {
  const { network, removed, shared } = kept;
  if (!isSameNetwork(network, copy)) throw new DifferentNetworkException('Can not merge.');
  const wasRemovedHere = (node: MeshNode) =>
    node.createdAt <= (removed[node.uuid.toUpperCase()] ?? Number.NEGATIVE_INFINITY);
  const wasRemovedElsewhere = (node: MeshNode) =>
    !isProvisioner(node) &&
    shared.includes(node.uuid) &&
    !isOwned(node.uuid) &&
    Date.now() - node.createdAt > ADDING_MS;

  const own = nodeOf(network, uuid);
  const told = nodeOf(copy, uuid);
  const wasPutBack = own !== undefined && told !== undefined && knowsBetter(told, own);
  const news = copy.nodes.filter((node) => !wasRemovedHere(node));
  const staying = network.nodes.filter(
    (node) => nodeOf(copy, node.uuid) || !wasRemovedElsewhere(node),
  );
  const nodes = staying.map((node) => {
    const other = news.find((each) => isSameUuid(each.uuid, node.uuid));
    if (!other) return node;
    if (node === own) return wasPutBack ? withLaterNumber(other) : node;
    return isNewer(other, node) ? withRangesOf(node, other) : withRangesOf(other, node);
  });
  const added = news.filter((node) => !nodeOf(network, node.uuid));
  const merged: MeshNetWork = {
    ...network,
    netKeys: withMissing(network.netKeys, copy.netKeys),
    appKeys: withMissing(network.appKeys, copy.appKeys),
    nodes: withoutClashes([...nodes, ...added], copy),
    groups: mergeGroups(network.groups, copy.groups),
    ivIndex: Math.max(network.ivIndex, copy.ivIndex),
    lastModifiedDigest: copy.lastModifiedDigest,
  };
  const groups = [...network.groups, ...copy.groups];
  const isNewGroup = (address: number) =>
    groups.some((group) => group.address === address && !shared.includes(group.uuid));
  const isDoubted = (node: MeshNode) => {
    const other = nodeOf(copy, node.uuid);
    if (!other || isProvisioner(node)) return false;
    const known = { before: before && nodeOf(before, node.uuid), isNewGroup };
    return isNewer(other, node) ? isInDoubt(other, node, known) : isInDoubt(node, other, known);
  };
  const doubted = network.nodes.filter(isDoubted).map(({ uuid: id }) => id);
  // The group has another address now, and lights may still listen at the one that this phone had for it.
  const hasMoved = ({ uuid: id, address }: MeshGroup) =>
    merged.groups.some((group) => group.uuid === id && group.address !== address);
  const joint = doubted.reduce(withUnsure, { ...kept, network: merged });
  const current = network.groups.some(hasMoved) ? withAllUnsure(joint) : joint;
  const known = new Set([...shared, ...uuidsIn(copy)]);
  return {
    ...(wasPutBack ? withSomeTaken(current, uuid) : current),
    shared: uuidsIn(merged).filter((each) => known.has(each)),
    removed: Object.fromEntries(
      Object.entries(removed).filter(([removedUuid]) => nodeOf(copy, removedUuid)),
    ),
  };
}

/**
 * Only this phone knows its own address and the sequence numbers that it has used. But after an older copy of its
 * data folder was put back, the account's copy is newer, though it lacks what was sent since it was written.
 */
const knowsBetter = (told: MeshNode, own: MeshNode) =>
  told.createdAt === own.createdAt
    ? told.seqNumber > own.seqNumber
    : told.createdAt > own.createdAt;

/**
 * A phone that has only asked a remote control for its place doesn't know which addresses the control gives to lights.
 */
const withRangesOf = (older: MeshNode, newer: MeshNode): MeshNode =>
  newer.address === older.address && !newer.provisioner && older.provisioner
    ? { ...newer, provisioner: older.provisioner }
    : newer;

function isNewer(one: MeshNode, other: MeshNode): boolean {
  const differences = [
    one.createdAt - other.createdAt,
    one.seqNumber - other.seqNumber,
    one.address - other.address,
    // A remote control has got new addresses to give.
    (one.provisioner?.unicast.start ?? 0) - (other.provisioner?.unicast.start ?? 0),
  ];
  const difference = differences.find((each) => each !== 0);
  // Neither entry is newer. All phones have to choose the same one of both, or they would correct each other forever.
  return difference === undefined ? JSON.stringify(one) > JSON.stringify(other) : difference > 0;
}

function withMissing<Key extends { index: number; key: Uint8Array }>(
  own: readonly Key[],
  others: readonly Key[],
): Key[] {
  const isKnown = ({ index, key }: Key) =>
    own.some((each) => each.index === index && equalBytes(each.key, key));
  return [...own, ...others.filter((each) => !isKnown(each))];
}

/**
 * Two phones may have given two addresses to one group, or one address to two groups. The account's copy wins, so
 * that all phones agree, and a group that is left without an address gets another one.
 */
function mergeGroups(own: readonly MeshGroup[], shared: readonly MeshGroup[]): MeshGroup[] {
  const merged: MeshGroup[] = [];
  for (const group of [...shared, ...own]) {
    const isTaken = merged.some(
      ({ uuid, address }) => uuid === group.uuid || address === group.address,
    );
    if (!isTaken) merged.push(group);
  }
  return merged;
}

interface KnownBefore {
  /** The entry that both phones began with. */
  before: MeshNode | undefined;
  /** Whether only one of both phones knows the group at this address. */
  isNewGroup(address: number): boolean;
}

/**
 * Two phones that knew nothing of each other may both have told a light of groups, and only the newer entry stays.
 * Gives whether the light may hear other groups than that says.
 */
function isInDoubt(newer: MeshNode, older: MeshNode, { before, isNewGroup }: KnownBefore): boolean {
  const [heard, heardBefore] = [heardGroups(newer), heardGroups(older)];
  const left = heardBefore.filter((group) => !heard.includes(group));
  const count = left.length + heard.filter((group) => !heardBefore.includes(group)).length;
  // The phone that wrote the newer entry knew nothing of such a group, and can't have told the light to leave it.
  if (count === 0 || left.some(isNewGroup)) return count > 0;
  // With another key, the light has joined anew since, and begun without groups. With the same key, each phone has only
  // asked the light for its place.
  if (newer.createdAt !== older.createdAt) return equalBytes(newer.deviceKey, older.deviceKey);
  const haveBothChanged =
    before !== undefined && [newer, older].every(({ seqNumber }) => seqNumber !== before.seqNumber);
  // Each revision of an entry is about one group, as a rule.
  return haveBothChanged || count > newer.seqNumber - older.seqNumber;
}

/**
 * Two phones that joined at the same time, without a word from each other, may have taken the same addresses. Phones
 * give way to what the account has, and look for another address. Of two lights, the later one has to be added again.
 */
function withoutClashes(nodes: readonly MeshNode[], copy: MeshNetWork): MeshNode[] {
  const rank = (node: MeshNode) => (isPhone(node) && !nodeOf(copy, node.uuid) ? 1 : 0);
  const byRight = nodes.toSorted(
    (one, other) => rank(one) - rank(other) || one.createdAt - other.createdAt,
  );
  const staying = new Set<MeshNode>();
  for (const node of byRight) {
    const rival = [...staying].find((other) =>
      node.elements.some(({ address }) => hasAddress(other, address)),
    );
    if (rival) logWarn('mergeNetworks', `${node.uuid} has the address of ${rival.uuid}`);
    else staying.add(node);
  }
  return nodes.filter((node) => staying.has(node));
}
