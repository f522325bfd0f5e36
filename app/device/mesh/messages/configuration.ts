import { ByteReader } from '../../../base/ByteReader';
import { ByteWriter } from '../../../base/ByteWriter';
import { enumeration, type MemberOf } from '../../../base/enumeration';
import type { ApplicationKey } from '../network/MeshNetWork';
import type { MeshMessages } from './MeshMessageTransport';

/** What a node says to a change of its settings in the network. */
export const MeshConfigStatus = enumeration('StatusCode', {
  success: 0,
  invalidAddress: 1,
  invalidModel: 2,
  invalidAppKeyIndex: 3,
  invalidNetKeyIndex: 4,
  insufficientResources: 5,
  keyIndexAlreadyStored: 6,
  invalidPublishParameters: 7,
  notSubscribeModel: 8,
  storageFailure: 9,
  featureNotSupported: 10,
  cannotUpdate: 11,
  cannotRemove: 12,
  cannotBind: 13,
  temporarilyUnableToChangeState: 14,
  cannotSet: 15,
  unspecifiedError: 16,
  invalidBinding: 17,
  rfu: 18,
});
export type MeshConfigStatus = MemberOf<typeof MeshConfigStatus>;

export class MeshConfigurationException extends Error {
  override name = 'MeshConfigurationException';
  readonly status: MeshConfigStatus;

  constructor(status: MeshConfigStatus) {
    super(`${MeshConfigStatus.codeOf(status)}, ${status}`);
    this.status = status;
  }
}

/** A request with the status that answers it. All numbers are little-endian. */
interface Request {
  readonly opcode: number;
  readonly answer: number;
}

const requests = {
  addAppKey: { opcode: 0x00, answer: 0x8003 },
  getCompositionData: { opcode: 0x8008, answer: 0x02 },
  getDefaultTtl: { opcode: 0x800c, answer: 0x800e },
  addSubscription: { opcode: 0x801b, answer: 0x801f },
  deleteSubscription: { opcode: 0x801c, answer: 0x801f },
  setNetworkTransmit: { opcode: 0x8024, answer: 0x8025 },
  getSubscriptions: { opcode: 0x802b, answer: 0x802c },
  bindModel: { opcode: 0x803d, answer: 0x803e },
  resetNode: { opcode: 0x8049, answer: 0x804a },
} satisfies Record<string, Request>;

/** Asks for the last page that the light has. */
const ANY_PAGE = 0xff;

/** What an element can do, by the numbers of its models. */
export interface CompositionElement {
  readonly sigModels: readonly number[];
  readonly vendorModels: readonly number[];
}

/** Where a model is. */
export interface ModelPlace {
  readonly element: number;
  readonly modelId: number;
}

/** How often a node says everything, and how soon again. */
const REPEATS = 2;
const INTERVAL_STEPS = 1;

/** Sets up one node, which is known by the address of its first element. */
export class ConfigurationClient {
  readonly #transport: MeshMessages;
  readonly #dst: number;

  constructor(transport: MeshMessages, dst: number) {
    this.#transport = transport;
    this.#dst = dst;
  }

  async compositionData(): Promise<CompositionElement[]> {
    const reader = await this.#ask(requests.getCompositionData, Uint8Array.of(ANY_PAGE));
    return readCompositionData(reader);
  }

  async defaultTtl(): Promise<number> {
    return (await this.#ask(requests.getDefaultTtl)).u8();
  }

  async setNetworkTransmit(): Promise<void> {
    await this.#ask(requests.setNetworkTransmit, Uint8Array.of(REPEATS | (INTERVAL_STEPS << 3)));
  }

  async addAppKey({ index, key }: ApplicationKey, netKeyIndex: number): Promise<void> {
    const indexes = netKeyIndex | (index << 12);
    const parameters = new ByteWriter()
      .u16(indexes, true)
      .u8(indexes >> 16)
      .bytes(key);
    await this.#change(requests.addAppKey, parameters);
  }

  async bindModel({ element, modelId }: ModelPlace, appKeyIndex: number): Promise<void> {
    const parameters = new ByteWriter().u16(element, true).u16(appKeyIndex, true);
    await this.#change(requests.bindModel, writeModelId(parameters, modelId));
  }

  /** Has one of the light's models hear a group, or no longer. */
  async subscribe({ element, modelId }: ModelPlace, group: number, hears: boolean): Promise<void> {
    const parameters = new ByteWriter().u16(element, true).u16(group, true);
    const request = hears ? requests.addSubscription : requests.deleteSubscription;
    await this.#change(request, writeModelId(parameters, modelId));
  }

  /** The groups that one of the maker's models hears. */
  async subscriptions({ element, modelId }: ModelPlace): Promise<number[]> {
    const place = writeModelId(new ByteWriter().u16(element, true), modelId);
    const reader = await this.#change(requests.getSubscriptions, place);
    reader.skip(place.toBytes().length);
    return Array.from({ length: reader.left >> 1 }, () => reader.u16(true));
  }

  /** The light forgets the network. */
  async resetNode(): Promise<void> {
    await this.#ask(requests.resetNode);
  }

  /**
   * Has the light with this key forget the network, when it shares its address with another light. Nobody waits for
   * its answer: it can't be read, since the network has the other light's key for that address.
   */
  async dropNode(deviceKey: Uint8Array): Promise<void> {
    const { opcode } = requests.resetNode;
    const parameters = new Uint8Array();
    await this.#transport.send({
      dst: this.#dst,
      opcode,
      parameters,
      isForDevice: true,
      deviceKey,
    });
  }

  /** Gives what stands behind the status. */
  async #change(request: Request, parameters: ByteWriter): Promise<ByteReader> {
    const answer = await this.#ask(request, parameters.toBytes());
    const status = MeshConfigStatus.fromCode(answer.u8(), 'rfu');
    if (status !== 'success') throw new MeshConfigurationException(status);
    return answer;
  }

  async #ask(
    { opcode, answer }: Request,
    parameters: Uint8Array = new Uint8Array(),
  ): Promise<ByteReader> {
    const message = { dst: this.#dst, opcode, parameters, isForDevice: true };
    return this.#transport.ask(message, (received) =>
      received.opcode === answer ? new ByteReader(received.parameters) : undefined,
    );
  }
}

/** A model of a maker has the maker's number in front of its own; standard models have none. */
function writeModelId(writer: ByteWriter, modelId: number): ByteWriter {
  if (modelId > 0xffff) writer.u16(modelId >>> 16, true);
  return writer.u16(modelId, true);
}

/** Page, maker, product, version, how many senders the light remembers, and its features. */
const COMPOSITION_HEADER = 11;
/** Where on the light the element is. */
const LOCATION = 2;

function readCompositionData(reader: ByteReader): CompositionElement[] {
  reader.skip(COMPOSITION_HEADER);
  const elements: CompositionElement[] = [];
  while (reader.left > 0) {
    reader.skip(LOCATION);
    const [sigCount, vendorCount] = [reader.u8(), reader.u8()];
    const sigModels = Array.from({ length: sigCount }, () => reader.u16(true));
    const vendorModels = Array.from(
      { length: vendorCount },
      () => reader.u16(true) * 0x1_0000 + reader.u16(true),
    );
    elements.push({ sigModels, vendorModels });
  }
  return elements;
}
