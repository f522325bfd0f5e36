import { equalBytes } from '@noble/ciphers/utils.js';
import {
  computeAid,
  deriveIdentityKey,
  deriveNetKeyMaterial,
  deriveNetworkId,
  KEY_LENGTH,
  type NetworkKeyMaterial,
  randomKeyBytes,
} from '../security';
import type { AddressRange } from './addressRanges';

/** All that is needed to reach the user's lights in the mesh. Each change makes a new copy. */
export interface MeshNetWork {
  readonly netKeys: readonly NetworkKey[];
  readonly appKeys: readonly ApplicationKey[];
  readonly nodes: readonly MeshNode[];
  readonly groups: readonly MeshGroup[];
  readonly ivIndex: number;
  /** Milliseconds since the epoch. */
  readonly lastModifiedTime: number;
  /** The digest of the copy that the account has. */
  readonly lastModifiedDigest: string | undefined;
}

export interface NetworkKey extends NetworkKeyMaterial {
  readonly index: number;
  readonly key: Uint8Array;
  readonly networkId: Uint8Array;
  readonly identityKey: Uint8Array;
}

export interface ApplicationKey {
  readonly index: number;
  readonly key: Uint8Array;
  readonly aid: number;
}

/** A member of the network, with an address there: a light, a remote control or a phone. */
export interface MeshNode {
  /** Of a light, its code. */
  readonly uuid: string;
  /** The first of its elements has the same. */
  readonly address: number;
  readonly deviceKey: Uint8Array;
  readonly elements: readonly MeshElement[];
  readonly netKeyIndexes: readonly number[];
  readonly appKeyIndexes: readonly number[];
  /**
   * Of a phone: no message with a lower number is sent any more. Of a light: how often its entry has changed, by which
   * phones tell which of two entries is newer.
   */
  readonly seqNumber: number;
  readonly ttl: number;
  /** Milliseconds since the epoch. */
  readonly createdAt: number;
  /** For a node that adds others, the addresses that it gives to them. */
  readonly provisioner?: ProvisionerRanges | undefined;
}

export interface ProvisionerRanges {
  readonly unicast: AddressRange;
  readonly group: AddressRange;
}

export type Provisioner = MeshNode & { readonly provisioner: ProvisionerRanges };

/** A part of a light with an address of its own. */
export interface MeshElement {
  readonly address: number;
  readonly sigModels: readonly MeshModel[];
  readonly vendorModels: readonly MeshModel[];
}

/** One thing that an element can do. */
export interface MeshModel {
  /** For a maker's own model, the upper half is the number of the maker. */
  readonly modelId: number;
  readonly boundAppKeys: readonly number[];
  readonly subscribedAddresses: readonly number[];
}

export interface MeshGroup {
  readonly uuid: string;
  readonly address: number;
  readonly addressLabel: string | undefined;
}

export const PRIMARY_KEY_INDEX = 0;
const APP_KEY_INDEXES = [0, 1, 2];
const PHONE_TTL = 32;

export function networkKey(index: number, key: Uint8Array): NetworkKey {
  const networkId = deriveNetworkId(key);
  const identityKey = deriveIdentityKey(key);
  return { index, key, networkId, identityKey, ...deriveNetKeyMaterial(key) };
}

export const applicationKey = (index: number, key: Uint8Array): ApplicationKey => ({
  index,
  key,
  aid: computeAid(key),
});

/** A network for somebody who has none yet, with keys that nobody else has. */
export const newNetwork = (): MeshNetWork => ({
  netKeys: [networkKey(PRIMARY_KEY_INDEX, randomKeyBytes())],
  appKeys: APP_KEY_INDEXES.map((index) => applicationKey(index, randomKeyBytes())),
  nodes: [],
  groups: [],
  ivIndex: 0,
  lastModifiedTime: 0,
  lastModifiedDigest: undefined,
});

export function newPhone(
  uuid: string,
  address: number,
  provisioner: ProvisionerRanges,
): Provisioner {
  return {
    uuid,
    address,
    // Nobody configures a phone.
    deviceKey: new Uint8Array(KEY_LENGTH),
    elements: elementsAt(address, 1),
    netKeyIndexes: [PRIMARY_KEY_INDEX],
    appKeyIndexes: APP_KEY_INDEXES,
    seqNumber: 0,
    ttl: PHONE_TTL,
    createdAt: Date.now(),
    provisioner,
  };
}

/** The elements of a light of which nothing but its addresses is known yet. */
export const elementsAt = (address: number, count: number): MeshElement[] =>
  Array.from({ length: count }, (_, index) => ({
    address: address + index,
    sigModels: [],
    vendorModels: [],
  }));

export function primaryKeyOf({ netKeys }: MeshNetWork): NetworkKey {
  const primary = netKeys.find(({ index }) => index === PRIMARY_KEY_INDEX);
  if (!primary) throw new TypeError('The mesh network has no primary key');
  return primary;
}

/** The key with which all lights take commands. */
export function commandKeyOf({ appKeys }: MeshNetWork): ApplicationKey {
  const key = appKeys.at(-1);
  if (!key) throw new TypeError('The mesh network has no application key');
  return key;
}

export const isSameNetwork = (one: MeshNetWork, other: MeshNetWork) =>
  equalBytes(primaryKeyOf(one).key, primaryKeyOf(other).key);

export const isSameUuid = (one: string, other: string) => one.toUpperCase() === other.toUpperCase();

export const nodeOf = ({ nodes }: MeshNetWork, uuid: string): MeshNode | undefined =>
  nodes.find((node) => isSameUuid(node.uuid, uuid));

/** The node to which the address belongs, be it that of a further element. */
export const nodeAt = ({ nodes }: MeshNetWork, address: number): MeshNode | undefined =>
  nodes.find((node) => hasAddress(node, address));

export const hasAddress = ({ address, elements }: MeshNode, wanted: number): boolean =>
  address === wanted || elements.some((element) => element.address === wanted);

export const isProvisioner = (node: MeshNode): node is Provisioner =>
  node.provisioner !== undefined;

/** The light has told its address, but hasn't answered there yet. Its first answer tells what it is made of. */
export const isOnlyRecalled = ({ appKeyIndexes, elements }: MeshNode): boolean =>
  appKeyIndexes.length > 0 && elements.every(({ vendorModels }) => vendorModels.length === 0);

/** Puts a node in the place of what was known of the same device. */
export const withNode = (network: MeshNetWork, node: MeshNode): MeshNetWork => ({
  ...network,
  nodes: [...network.nodes.filter(({ uuid }) => !isSameUuid(uuid, node.uuid)), node],
});

/** Puts in a newer entry of the same node, of which something has changed. */
export const withRevised = (network: MeshNetWork, node: MeshNode): MeshNetWork =>
  withNode(network, { ...node, seqNumber: node.seqNumber + 1 });

export const withoutNode = (network: MeshNetWork, uuid: string): MeshNetWork => ({
  ...network,
  nodes: network.nodes.filter((node) => !isSameUuid(node.uuid, uuid)),
});
