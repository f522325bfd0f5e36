/*
 * Answers the owner's requests about a light's settings. The opcode picks a handler, which reads
 * the parameters, changes the membership where needed and returns the bytes of the answer; those
 * that can fail put a status first and repeat the parameters after it. The membership object is
 * shared with the caller, so changes take effect at once.
 */
import { ByteReader } from '../../app/base/ByteReader';
import { ByteWriter } from '../../app/base/ByteWriter';
import {
  COMMAND_MODEL,
  SETTING,
  SETTING_STATUS,
  SETTINGS_MODEL,
  STANDARD_MODELS,
} from '../wire/meshNumbers';
import { MAKER_ID } from '../wire/numbers';
import { digitsOf, type MeshMembership } from './MeshMembership';

export interface SettingAnswer {
  opcode: number;
  parameters: Uint8Array;
  /** After it, the light belongs to nobody. */
  isLast?: boolean;
}

export interface SetUpLight {
  mesh: MeshMembership;
  elementCount: number;
}

const TTL = 5;

/** How a light takes its settings in the network. All numbers are little-endian. */
export function answerSetting(
  light: SetUpLight,
  opcode: number,
  parameters: Uint8Array,
): SettingAnswer | undefined {
  const name = (Object.keys(SETTING) as (keyof typeof SETTING)[]).find(
    (each) => SETTING[each][0] === opcode,
  );
  // An opcode that isn't in the table gets no answer at all, in contrast to a known one with bad
  // parameters, which gets a status.
  if (!name) return undefined;
  const answer = handlers[name](light, parameters);
  // The handler of `reset` changes nothing itself; the caller has to act on this flag.
  const isLast = name === 'reset';
  return { opcode: SETTING[name][1], parameters: Uint8Array.from(answer), isLast };
}

type Handler = (light: SetUpLight, parameters: Uint8Array) => Iterable<number>;

const handlers: Record<keyof typeof SETTING, Handler> = {
  addKey: ({ mesh }, parameters) => {
    const [low = 0, middle = 0, high = 0, ...key] = parameters;
    // Three bytes hold two indexes of 12 bits, and the second is the one used here. With 00 10 00
    // it is 1, with 00 00 01 it is 16.
    mesh.applicationKeys[(middle >> 4) + high * 16] = digitsOf(Uint8Array.from(key));
    return [SETTING_STATUS.success, low, middle, high];
  },
  composition: ({ elementCount }) => {
    const page = new ByteWriter().u8(0).u16(MAKER_ID, true).bytes(new Uint8Array(8));
    for (let element = 0; element < elementCount; element += 1) {
      page.u16(0).u8(STANDARD_MODELS.length).u8(1);
      for (const model of STANDARD_MODELS) page.u16(model, true);
      // The upper half goes first, each half little-endian, which is the order in which `modelIn`
      // reads it back.
      page.u16(Math.floor(COMMAND_MODEL / 65_536), true).u16(COMMAND_MODEL % 65_536, true);
    }
    return page.toList();
  },
  ttl: () => [TTL],
  transmit: (_, parameters) => parameters,
  bind: ({ mesh }, parameters) => {
    const reader = new ByteReader(parameters);
    reader.skip(2);
    const key = reader.u16(true);
    const model = modelIn(reader);
    // A model can be bound only to a key added before, so `addKey` has to come first.
    if (!mesh.applicationKeys[key]) return [SETTING_STATUS.invalidKey, ...parameters];
    if (!isKnown(model)) return [SETTING_STATUS.invalidModel, ...parameters];
    mesh.bound[model] = key;
    return [SETTING_STATUS.success, ...parameters];
  },
  subscribe: (light, parameters) =>
    changeGroups(light, parameters, (groups, group) => [...groups, group]),
  unsubscribe: (light, parameters) =>
    changeGroups(light, parameters, (groups, group) => groups.filter((other) => other !== group)),
  subscriptions: ({ mesh }, parameters) => {
    const reader = new ByteReader(parameters);
    reader.skip(2);
    if (modelIn(reader) !== COMMAND_MODEL) return [SETTING_STATUS.invalidModel, ...parameters];
    const groups = new ByteWriter();
    for (const group of mesh.groups) groups.u16(group, true);
    return [SETTING_STATUS.success, ...parameters, ...groups.toBytes()];
  },
  reset: () => [],
};

function changeGroups(
  { mesh }: SetUpLight,
  parameters: Uint8Array,
  change: (groups: number[], group: number) => number[],
): number[] {
  const reader = new ByteReader(parameters);
  reader.skip(2);
  const group = reader.u16(true);
  const model = modelIn(reader);
  if (!isKnown(model)) return [SETTING_STATUS.invalidModel, ...parameters];
  // The set drops duplicates, so subscribing twice to a group keeps it once. The other known
  // models get a success too, but leave the groups as they are.
  if (model === COMMAND_MODEL) mesh.groups = [...new Set(change(mesh.groups, group))];
  return [SETTING_STATUS.success, ...parameters];
}

/** A light's settings are nobody's business but those of its owner. */
const isKnown = (model: number) =>
  model !== SETTINGS_MODEL && [...STANDARD_MODELS, COMMAND_MODEL].includes(model);

function modelIn(reader: ByteReader): number {
  const first = reader.u16(true);
  // What is left decides the form, so the model must come last: 03 00 is 3, while 02 00 03 00 is 2
  // * 65,536 + 3 = 131,075.
  return reader.left >= 2 ? first * 65_536 + reader.u16(true) : first;
}
