import { MAKER_ID } from './numbers';

/** What virtual lights know of the mesh. The app has numbers of its own for the same things. */

export const MESH_SERVICES = {
  joining: {
    uuid: '00001827-0000-1000-8000-00805F9B34FB',
    write: '00002ADB-0000-1000-8000-00805F9B34FB',
    notify: '00002ADC-0000-1000-8000-00805F9B34FB',
  },
  proxy: {
    uuid: '00001828-0000-1000-8000-00805F9B34FB',
    write: '00002ADD-0000-1000-8000-00805F9B34FB',
    notify: '00002ADE-0000-1000-8000-00805F9B34FB',
  },
} as const;

/** First byte of a packet between phone and light: what it carries, and which part of it. */
export const CARRIED = { network: 0x00, beacon: 0x01, joining: 0x03 } as const;
export const PART = { whole: 0x00, first: 0x40, middle: 0x80, last: 0xc0 } as const;

/** What is said while a light joins. */
export const JOINING = {
  invite: 0,
  capabilities: 1,
  start: 2,
  publicKey: 3,
  confirmation: 5,
  random: 6,
  data: 7,
  complete: 8,
  failed: 9,
} as const;

export const JOINING_ERROR = { unexpected: 3, confirmation: 4, decryption: 6 } as const;

/** How a light is set up in the network, and what it answers. */
export const SETTING = {
  addKey: [0x00, 0x8003],
  composition: [0x8008, 0x02],
  ttl: [0x800c, 0x800e],
  subscribe: [0x801b, 0x801f],
  unsubscribe: [0x801c, 0x801f],
  transmit: [0x8024, 0x8025],
  subscriptions: [0x802b, 0x802c],
  bind: [0x803d, 0x803e],
  reset: [0x8049, 0x804a],
} as const;

export const SETTING_STATUS = { success: 0, invalidModel: 2, invalidKey: 3 } as const;

/** Commands of the maker: asked without arguments, asked with some, and told. The last one answers. */
const ofMaker = (first: number) => first * 0x1_0000 + MAKER_ID;
export const COMMAND_MESSAGE = {
  ask: ofMaker(0xd0),
  askWith: ofMaker(0xd1),
  tell: ofMaker(0xd2),
  answer: ofMaker(0xd3),
} as const;

/** In front of the command's number. */
export const COMMAND_KIND = 1;

export const ALL_NODES = 0xffff;

/** Lights of one model hear a group of their own from the start: the first model and its group. */
export const MODEL_GROUPS: readonly (readonly [first: number, last: number, group: number])[] = [
  [161, 172, 0xfeff],
  [177, 188, 0xfef3],
];

/** The models of each light: its settings, its health, on and off, and the maker's commands. */
export const SETTINGS_MODEL = 0x0000;
export const STANDARD_MODELS = [SETTINGS_MODEL, 0x0002, 0x1000] as const;
export const COMMAND_MODEL = MAKER_ID * 0x1_0000;
