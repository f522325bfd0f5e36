import { integer, type JsonReader, listOf, map, optional, record, text } from '../../../base/json';
import { logError } from '../../../base/log';
import type { Files } from '../../../platform/Files';
import type { KeyStore } from '../../../platform/KeyStore';
import { readText, writeText } from '../../../platform/textFiles';
import { protectText, revealText } from '../../../store/protectedText';
import { type KeptNetwork, keep, NUMBERS_SINCE } from './KeptNetwork';
import { isProvisioner } from './MeshNetWork';
import { networkJson, nodeJson, readNetwork, readNode } from './meshJson';

const FOLDER = 'bluetooth_mesh';
const readOwn = record<Omit<KeptNetwork, 'network'>>({
  removed: byUuid(integer),
  shared: listOf(text),
  unused: record({ unicast: oneOrMore, group: integer }),
  // Earlier versions didn't write it.
  unsure: (json) => optional(byUuid(listOf(integer)))(json) ?? {},
  unsettled: (json) => optional(listOf(text))(json) ?? [],
  joining: (json) => optional(listOf(readNode))(json) ?? [],
});

/** Earlier versions knew only the highest one. */
function oneOrMore(json: unknown): number[] {
  return Array.isArray(json) ? listOf(integer)(json) : [integer(json)];
}

function byUuid<Value>(read: JsonReader<Value>): JsonReader<Record<string, Value>> {
  return (json) =>
    Object.fromEntries(Object.entries(map(json)).map(([uuid, value]) => [uuid, read(value)]));
}

type StoredFiles = Pick<Files, 'read' | 'write' | 'remove'>;

/** The network of one account, encrypted: whoever has its keys can switch the user's lights. */
export class MeshNetworkFile {
  readonly #files: StoredFiles;
  readonly #keyStore: KeyStore;
  readonly #path: string;

  constructor(files: StoredFiles, keyStore: KeyStore, accountKey: string) {
    this.#files = files;
    this.#keyStore = keyStore;
    this.#path = `${FOLDER}/mesh_network_${encodeURIComponent(accountKey)}.json`;
  }

  async read(): Promise<KeptNetwork | undefined> {
    const kept = await this.#readFrom(this.#path);
    if (kept) return kept;
    const second = await this.#readFrom(this.#secondPath);
    return second && withHigherNumbers(second);
  }

  /** Twice, one after the other: a broken disk or a bad moment leaves one of them whole. */
  async write(kept: KeptNetwork): Promise<void> {
    const { network, joining, ...rest } = kept;
    const own = { ...rest, joining: joining.map(nodeJson) };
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

  async #readFrom(path: string): Promise<KeptNetwork | undefined> {
    const sealed = await readText(this.#files, path);
    if (sealed === undefined) return undefined;
    // Fails while the host is away, which says nothing of the file.
    const text = await revealText(this.#keyStore, sealed);
    try {
      const json = map(JSON.parse(text ?? ''));
      const network = readNetwork(json);
      return { ...keep(network), ...optional(readOwn)(json.own) };
    } catch (error) {
      // The parser's own message quotes the text, which holds keys.
      const reason = error instanceof SyntaxError ? 'it is no JSON' : error;
      logError('MeshNetworkFile', `${path} can't be read: ${reason}`);
      return undefined;
    }
  }
}

/** Lights ignore who begins again with lower ones. */
function withHigherNumbers({ network, ...own }: KeptNetwork): KeptNetwork {
  const nodes = network.nodes.map((node) =>
    isProvisioner(node) ? { ...node, seqNumber: node.seqNumber + NUMBERS_SINCE } : node,
  );
  return { ...own, network: { ...network, nodes } };
}
