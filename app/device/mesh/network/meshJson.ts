/*
 * Turns the mesh network into the JSON that is stored and shared, and back. Reading goes down from
 * the network through nodes and elements to models, and an error in any field ends the whole
 * reading. Writing mirrors this with the same field names, and contentJson serves both the stored
 * text and the digest, so a change to it alters both. Keys pass as hex digits in both directions.
 */
import { hexToBytes } from '@noble/ciphers/utils.js';
import { utf8ToBytes } from '@noble/hashes/utils.js';
import { hexOf } from '../../../base/digits';
import { integer, type JsonReader, listOf, map, optional, record, text } from '../../../base/json';
import { md5 } from '../../../base/md5';
import { KEY_LENGTH } from '../security';
import {
  applicationKey,
  elementsAt,
  type MeshElement,
  type MeshGroup,
  type MeshModel,
  type MeshNetWork,
  type MeshNode,
  networkKey,
  type ProvisionerRanges,
} from './MeshNetWork';

/** How far messages of phones go, where older versions of the app didn't say. */
const TTL = 32;
/**
 * The same as the first ranges of unicastAllotment and groupAllotment: 0x0010 + 2047 = 0x080f and
 * 0xc000 + 1008 = 0xc3f0. Each end is the first address behind the range.
 */
const firstRanges: ProvisionerRanges = {
  unicast: { start: 0x0010, end: 0x080f },
  group: { start: 0xc000, end: 0xc3f0 },
};

/**
 * Each byte takes two digits, so a key of 16 bytes has 32. An empty text passes the pattern, but
 * fails at the length. Small letters are accepted, though digits() writes capitals.
 */
const keyBytes: JsonReader<Uint8Array> = (json) => {
  const digits = text(json);
  // The error doesn't quote the key, since errors are logged.
  if (!/^[\da-f]*$/i.test(digits) || digits.length !== 2 * KEY_LENGTH) {
    throw new TypeError('A key of 16 bytes expected');
  }
  return hexToBytes(digits);
};

const readKey = record<{ index: number; key: Uint8Array }>({ index: integer, key: keyBytes });

const readModel: JsonReader<MeshModel> = (json) => {
  const { model_id, bind_app_keys, subscribed_addresses } = map(json);
  return {
    modelId: integer(model_id),
    boundAppKeys: listOf(integer)(bind_app_keys),
    subscribedAddresses: listOf(integer)(subscribed_addresses),
  };
};

const readElement: JsonReader<MeshElement> = (json) => {
  const { address, sig_models, vendor_models } = map(json);
  return {
    address: integer(address),
    sigModels: listOf(readModel)(sig_models),
    vendorModels: listOf(readModel)(vendor_models),
  };
};

export const readNode: JsonReader<MeshNode> = (json) => {
  const node = map(json);
  const address = integer(node.address);
  const ranges = readRanges(node);
  // A node stored without elements gets a single one at its own address. Without created_at it
  // counts as made at 0, so that in a merge an entry that tells a later time wins. The keys, the
  // address and seq_number have no such fallback.
  return {
    uuid: text(node.uuid),
    address,
    deviceKey: keyBytes(node.device_key),
    elements: optional(listOf(readElement))(node.elements) ?? elementsAt(address, 1),
    netKeyIndexes: listOf(integer)(node.added_net_keys),
    appKeyIndexes: listOf(integer)(node.added_app_keys),
    seqNumber: integer(node.seq_number),
    ttl: optional(integer)(node.ttl) ?? TTL,
    createdAt: optional(integer)(node.created_at) ?? 0,
    ...(ranges && { provisioner: ranges }),
  };
};

function readRanges(node: Record<string, unknown>): ProvisionerRanges | undefined {
  const start = optional(integer)(node.unicast_address_start);
  // The start alone decides whether a node has addresses to give; without it, the other three
  // fields aren't looked at. With it, each missing field takes its value from firstRanges.
  if (start === undefined) return undefined;
  const or = (value: unknown, fallback: number) => optional(integer)(value) ?? fallback;
  const { unicast, group } = firstRanges;
  return {
    unicast: { start, end: or(node.unicast_address_end, unicast.end) },
    group: {
      start: or(node.group_address_start, group.start),
      end: or(node.group_address_end, group.end),
    },
  };
}

const readGroup: JsonReader<MeshGroup> = (json) => {
  const { uuid, address, address_label } = map(json);
  return {
    uuid: text(uuid),
    address: integer(address),
    addressLabel: optional(text)(address_label),
  };
};

/** The whole network or, with an error, nothing: half of its keys would be worse than none. */
export const readNetwork: JsonReader<MeshNetWork> = (json) => {
  const network = map(json);
  return {
    netKeys: listOf(readKey)(network.net_keys).map(({ index, key }) => networkKey(index, key)),
    appKeys: listOf(readKey)(network.app_keys).map(({ index, key }) => applicationKey(index, key)),
    nodes: optional(listOf(readNode))(network.nodes) ?? [],
    groups: optional(listOf(readGroup))(network.groups) ?? [],
    ivIndex: integer(network.iv_index),
    lastModifiedTime: optional(integer)(network.last_modified_time) ?? 0,
    lastModifiedDigest: optional(text)(network.last_modified_digest),
  };
};

/**
 * Capitals matter beyond looks: the digest is made of this text, so the same key in small letters
 * would give another digest.
 */
const digits = (bytes: Uint8Array) => hexOf(bytes).toUpperCase();

const keyJson = ({ index, key }: { index: number; key: Uint8Array }) => ({
  index,
  key: digits(key),
});

const modelJson = ({ modelId, boundAppKeys, subscribedAddresses }: MeshModel) => ({
  model_id: modelId,
  bind_app_keys: boundAppKeys,
  subscribed_addresses: subscribedAddresses,
});

/**
 * netkey_index repeats the first of added_net_keys, and readNode doesn't look at it. The ranges
 * lie flat among the other fields and are left out for a plain light, which is how readRanges
 * tells the two apart.
 */
export const nodeJson = (node: MeshNode) => ({
  uuid: node.uuid,
  netkey_index: node.netKeyIndexes[0],
  device_key: digits(node.deviceKey),
  elements: node.elements.map(({ address, sigModels, vendorModels }) => ({
    address,
    sig_models: sigModels.map(modelJson),
    vendor_models: vendorModels.map(modelJson),
  })),
  address: node.address,
  seq_number: node.seqNumber,
  added_net_keys: node.netKeyIndexes,
  added_app_keys: node.appKeyIndexes,
  created_at: node.createdAt,
  ...(node.provisioner && rangesJson(node.provisioner)),
});

const rangesJson = ({ unicast, group }: ProvisionerRanges) => ({
  unicast_address_start: unicast.start,
  unicast_address_end: unicast.end,
  group_address_start: group.start,
  group_address_end: group.end,
});

/**
 * All that the digest covers. The time and the digest itself stay out, or the same content saved
 * at another moment would pass for a change. A missing label is written as null, because
 * JSON.stringify would drop an undefined field.
 */
const contentJson = ({ netKeys, appKeys, nodes, groups, ivIndex }: MeshNetWork) => ({
  net_keys: netKeys.map(keyJson),
  app_keys: appKeys.map(keyJson),
  nodes: nodes.map(nodeJson),
  groups: groups.map(({ uuid, address, addressLabel }) => ({
    uuid,
    address,
    address_label: addressLabel ?? null,
  })),
  iv_index: ivIndex,
});

/** The order of the fields counts, since the digest is made of this text. */
export const networkJson = (network: MeshNetWork) => ({
  ...contentJson(network),
  last_modified_time: network.lastModifiedTime,
  last_modified_digest: network.lastModifiedDigest ?? null,
});

/** Tells whether two copies of the network hold the same. */
export const networkDigest = (network: MeshNetWork): string =>
  hexOf(md5(utf8ToBytes(JSON.stringify(contentJson(network)))));
