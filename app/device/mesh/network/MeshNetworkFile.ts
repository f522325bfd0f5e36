import { equalBytes } from '@noble/ciphers/utils.js';
import {
  integer,
  type JsonReader,
  listOf,
  map,
  optional,
  readable,
  record,
  text,
} from '../../../base/json';
import { logDebug, logError, timeText } from '../../../base/log';
import type { Files } from '../../../platform/Files';
import type { KeyStore } from '../../../platform/KeyStore';
import { readText, writeText } from '../../../platform/textFiles';
import { protectText, revealText } from '../../../store/protectedText';
import { type KeptNetwork, keep, withLaterNumber } from './KeptNetwork';
import { isProvisioner, type MeshNetWork } from './MeshNetWork';
import { networkJson, nodeJson, readNetwork, readNode } from './meshJson';

const TAG = 'MeshNetworkFile';
const FOLDER = 'bluetooth_mesh';
const readOwn = (network: MeshNetWork): JsonReader<Omit<KeptNetwork, 'network'>> => {
  const readNodes = (json: unknown) => optional(listOf(readNode))(json) ?? [];
  const read = record<Omit<KeptNetwork, 'network' | 'halfway'>>({
    removed: byUuid(integer),
    shared: listOf(text),
    unused: readUnused,
    // Earlier versions wrote which groups a light may hear, or didn't write this field.
    unsure: (json) =>
      Array.isArray(json) ? listOf(text)(json) : Object.keys(optional(map)(json) ?? {}),
  });
  return (json) => {
    // Earlier versions wrote lights that were joining, and of those in the network only the codes.
    const { halfway, joining, unsettled } = map(json);
    const codes = optional(listOf(text))(unsettled) ?? [];
    const inside = network.nodes.filter(({ uuid }) => codes.includes(uuid));
    return { ...read(json), halfway: [...readNodes(halfway), ...readNodes(joining), ...inside] };
  };
};

/** Earlier versions wrote those of groups apart, and of lights at first only the highest. */
function readUnused(json: unknown): number[] {
  if (Array.isArray(json)) return listOf(integer)(json);
  const { unicast, group } = map(json);
  return [unicast, group].flat().map(integer);
}

function byUuid<Value>(read: JsonReader<Value>): JsonReader<Record<string, Value>> {
  return (json) =>
    Object.fromEntries(Object.entries(map(json)).map(([uuid, value]) => [uuid, read(value)]));
}

const UNREADABLE = Symbol('unreadable');

type StoredFiles = Pick<Files, 'read' | 'write' | 'remove'>;

/** The network of one account, encrypted: whoever has its keys can switch the user's lights. */
export class MeshNetworkFile {
  readonly #files: StoredFiles;
  readonly #keyStore: KeyStore;
  readonly #path: string;
  /** The keys of the user's lights are there, but can't be read any more, and no others have taken their place. */
  hasLost = false;

  constructor(files: StoredFiles, keyStore: KeyStore, accountKey: string) {
    this.#files = files;
    this.#keyStore = keyStore;
    this.#path = `${FOLDER}/mesh_network_${encodeURIComponent(accountKey)}.json`;
  }

  /**
   * A file that can't be read is put aside before anybody writes a new one: with the right secret, it can be read
   * again.
   */
  async read(): Promise<KeptNetwork | undefined> {
    const kept = await this.#readFrom(this.#path);
    if (kept && kept !== UNREADABLE) return kept;
    const second = await this.#readFrom(this.#secondPath);
    if (kept === UNREADABLE) await this.#putAside(this.#path);
    if (second && second !== UNREADABLE) return withHigherNumbers(second);
    if (second === UNREADABLE) await this.#putAside(this.#secondPath);
    if (kept === undefined && second === undefined) return undefined;
    const found = await this.#readAside();
    this.hasLost = found === undefined;
    return found && withHigherNumbers(found);
  }

  /** Writes two files, one after the other: a broken disk or a bad moment leaves one of them whole. */
  async write(kept: KeptNetwork): Promise<void> {
    const { network, halfway, ...rest } = kept;
    logDebug(TAG, `save network to local file: ${timeText(network.lastModifiedTime)}`);
    const own = { ...rest, halfway: halfway.map(nodeJson) };
    const json = JSON.stringify({ ...networkJson(network), own });
    const sealed = await protectText(this.#keyStore, json);
    await writeText(this.#files, this.#path, sealed);
    await writeText(this.#files, this.#secondPath, sealed);
  }

  async remove(): Promise<void> {
    await this.#files.remove(this.#path);
    await this.#files.remove(this.#secondPath);
  }

  get #secondPath(): string {
    return `${this.#path}.copy`;
  }

  /** Files that were put aside earlier stay there, too. */
  async #putAside(path: string): Promise<void> {
    const content = await this.#files.read(path);
    if (!content) return;
    for (let number = 1; ; number += 1) {
      const other = await this.#files.read(this.#asidePath(number));
      if (other && !equalBytes(other, content)) continue;
      if (!other) await this.#files.write(this.#asidePath(number), content);
      logError(TAG, `${path} can't be read, and is kept as ${this.#asidePath(number)}`);
      return;
    }
  }

  /** The newest of the files put aside that can be read again. */
  async #readAside(): Promise<KeptNetwork | undefined> {
    let found: KeptNetwork | undefined;
    for (let number = 1; ; number += 1) {
      const kept = await this.#readFrom(this.#asidePath(number));
      if (kept === undefined) break;
      if (kept !== UNREADABLE) found = kept;
    }
    return found;
  }

  #asidePath(number: number): string {
    return `${this.#path}.unreadable${number}`;
  }

  async #readFrom(path: string): Promise<KeptNetwork | typeof UNREADABLE | undefined> {
    const sealed = await readText(this.#files, path);
    if (sealed === undefined) return undefined;
    // Fails while the host is away, which says nothing of the file.
    const text = await revealText(this.#keyStore, sealed);
    try {
      const json = map(JSON.parse(text ?? ''));
      const network = readNetwork(json);
      return { ...keep(network), ...readable(readOwn(network))(json.own) };
    } catch (error) {
      // The parser's own message quotes the text, which holds keys.
      const reason = error instanceof SyntaxError ? 'it is no JSON' : error;
      logError(TAG, `${path} can't be read: ${reason}`);
      return UNREADABLE;
    }
  }
}

function withHigherNumbers({ network, ...own }: KeptNetwork): KeptNetwork {
  const nodes = network.nodes.map((node) => (isProvisioner(node) ? withLaterNumber(node) : node));
  return { ...own, network: { ...network, nodes } };
}
