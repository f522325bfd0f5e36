/*
 * Answers the app's requests from two tables that map a path to a handler: open endpoints get the
 * body and the cloud, those of signed-in users also get the account and the session the request
 * came with. A handler answers with a payload, with an empty object for plain success, or with one
 * of the shared refusals. Accounts are changed in place, so later requests see the result at once.
 * Devices and groups live in records of the account by their codes, and nearly everything written
 * there goes through merge, which keeps what a request leaves out.
 */
import type { VirtualController } from '../controllers/VirtualController';
import {
  type Account,
  type Json,
  newAccount,
  newSession,
  profileOf,
  type Session,
  sessionWith,
  tokensOf,
} from './Account';
import type { EmailedCodes } from './EmailedCodes';
import type { FirmwareShelf } from './FirmwareShelf';
import { deviceManual, manualCatalogue } from './manuals';
import { isConnected, relay } from './relay';
import type { SceneShelf } from './SceneShelf';
import { assistantsOf, type VoiceAssistant } from './VoiceAssistant';

/** What the cloud has to answer with. */
export interface CloudContents {
  /**
   * By email address: sign-up stores an account under the address its code was sent to, and
   * sign-in and deletion look for it there.
   */
  readonly accounts: Map<string, Account>;
  /**
   * Used in three steps: send gives a token, verify trades that token and the code for another
   * token, and takeVerified turns the second one into the email address.
   */
  readonly codes: EmailedCodes;
  /** The controllers that are connected to the cloud, and can be bound to an account, by their codes. */
  readonly online: ReadonlyMap<string, VirtualController>;
  /** Of these, those that every new user already has, far from home. */
  readonly elsewhere: readonly VirtualController[];
  readonly firmware: FirmwareShelf;
  readonly firmwareAddress: string;
  readonly scenes: SceneShelf;
  readonly sceneAddress: string;
  /** Somebody else's, whose users may let it drive their lights. */
  readonly assistant: VoiceAssistant;
  /** Where the maker has its web pages. */
  readonly site: string;
  /** What the maker shows to everyone on the home page. */
  readonly news: Json;
  /**
   * Whole bodies of usage reports, in the order in which they came; no endpoint here reads or
   * empties the list.
   */
  readonly usageBatches: Json[];
}

/** What an endpoint answers: a payload, or a refusal with its result code. */
export type Answer = { payload?: unknown } | { code: number; desc?: string };

/** An endpoint that anyone may ask. */
export type OpenEndpoint = (body: Json, cloud: CloudContents) => Answer;

/** An endpoint of a signed-in user, on one of their phones. */
export type UserEndpoint = (
  body: Json,
  account: Account,
  cloud: CloudContents,
  session: Session,
) => Answer | Promise<Answer>;

/**
 * notFound and lightOffline share the code 10008, so only their descriptions tell them apart.
 */
export const refusals = {
  notSigned: { code: 10_001, desc: 'The signature is wrong.' },
  wrongPassword: { code: 10_002, desc: 'The password is wrong.' },
  unknownAccount: { code: 10_003, desc: 'There is no account with this address.' },
  accountInvalid: { code: 10_004, desc: 'Please sign in again.' },
  tokenExpired: { code: 10_005, desc: 'The session has expired.' },
  accountExists: { code: 10_006, desc: 'There is an account with this address already.' },
  wrongCode: { code: 10_007, desc: 'The code is wrong or too old.' },
  notFound: { code: 10_008, desc: 'Not found.' },
  lightOffline: { code: 10_008, desc: 'The light is offline.' },
  incomplete: { code: 10_009, desc: 'Something is missing.' },
} as const;

/**
 * Bodies come from outside and may hold anything. What is no string becomes an empty one, so
 * handlers can look it up or test it without a type check of their own.
 */
const word = (value: unknown): string => (typeof value === 'string' ? value : '');

export const openEndpoints: Record<string, OpenEndpoint> = {
  '/auth/sign-in': ({ account: email, password }, cloud) => {
    const account = cloud.accounts.get(word(email));
    if (!account) return refusals.unknownAccount;
    // The password is compared just as it was sent, so the app has to send it in the form in which
    // passwordDigest is stored.
    if (account.passwordDigest !== password) return refusals.wrongPassword;
    return { payload: { user: profileOf(account), tokens: signInTo(account) } };
  },
  '/auth/refresh-token': ({ refreshToken }, cloud) => {
    // The session is renewed in place: the new values are written into the object that was found,
    // so whoever holds that object sees the new tokens too.
    const renewed = sessionWith({ refreshToken: word(refreshToken) }, cloud.accounts);
    if (!renewed) return refusals.accountInvalid;
    // Assigned after the new session's fields, so the token that was just used is what stays
    // behind as lastRefreshToken.
    const shown = { lastRefreshToken: word(refreshToken) };
    return { payload: tokensOf(Object.assign(renewed.session, newSession(), shown)) };
  },
  '/passcode/sign-up': ({ account }, cloud) =>
    cloud.accounts.has(word(account))
      ? refusals.accountExists
      : { payload: { token: cloud.codes.send(word(account)) } },
  '/passcode/forget-pwd': ({ account }, cloud) =>
    cloud.accounts.has(word(account))
      ? { payload: { token: cloud.codes.send(word(account)) } }
      : refusals.unknownAccount,
  '/passcode/verify': ({ token, code }, cloud) => {
    const verified = cloud.codes.verify(word(token), word(code));
    return verified ? { payload: { token: verified } } : refusals.wrongCode;
  },
  '/auth/sign-up': ({ token, password }, cloud) => {
    const email = cloud.codes.takeVerified(word(token));
    // A missing or empty password is refused with the same code as a bad token.
    if (!email || !word(password)) return refusals.wrongCode;
    const account = newAccount(email, word(password));
    // The mode 0 is a number, which is all that isBound asks for, so these lights count as reached
    // through the cloud from the first sign-in on.
    for (const light of cloud.elsewhere) bindLight(light, { addedMode: 0 }, account);
    cloud.accounts.set(email, account);
    return { payload: { user: profileOf(account), tokens: signInTo(account) } };
  },
  /** A verified code is enough to set the password, signed in or not. */
  '/user/modify-pwd-token': ({ token, password }, cloud) => {
    const account = cloud.accounts.get(cloud.codes.takeVerified(word(token)) ?? '');
    if (!account || !word(password)) return refusals.wrongCode;
    // The sessions have to be emptied before signInTo adds one. This signs out all other phones
    // and leaves only the one that has set the password; the other way round, its new session
    // would be lost as well.
    Object.assign(account, { passwordDigest: password, sessions: [] });
    return { payload: signInTo(account) };
  },
  '/corvalo/app/check-update': (_, { news }) => ({ payload: news.newVersion ?? null }),
  '/corvalo/app/manuals/getAll': (_, { site }) => ({ payload: manualCatalogue(site) }),
  '/corvalo/device/manual/tarnelx': (_, { site }) => ({ payload: deviceManual(site) }),
  '/corvalo/app/models': () => ({ payload: { version: 0, models: [], categories: [] } }),
  '/corvalo/device/check-update': ({ model, mcuVer = 0 }, { firmware, firmwareAddress }) => ({
    payload: firmware.offerTo(Number(model), Number(mcuVer), firmwareAddress),
  }),
  '/corvalo/device/scene/image/get': ({ imageId }, { scenes, sceneAddress }) => ({
    payload: scenes.offer(Number(imageId), sceneAddress),
  }),
  '/els/v1/post': (body, cloud) => {
    cloud.usageBatches.push(body);
    // An empty list tells the app that no entry of the batch has failed.
    return { payload: { failed: [] } };
  },
};

/**
 * The account and the session are already found when a handler runs. Functions such as putDevice
 * stand here directly, because they take the body and the account first and ignore the rest.
 */
export const userEndpoints: Record<string, UserEndpoint> = {
  '/user/modify-pwd': ({ oldPassword, password, repeatPassword }, account) => {
    if (oldPassword !== account.passwordDigest) return refusals.wrongPassword;
    // Checked only after the old password has proved right, so a wrong old password is what the
    // user hears of first.
    if (!word(password) || password !== repeatPassword) return refusals.incomplete;
    Object.assign(account, { passwordDigest: password, sessions: [] });
    return { payload: signInTo(account) };
  },
  '/user/modify-pwd/apply/email': (_, { email }, cloud) => ({
    payload: { token: cloud.codes.send(email) },
  }),
  '/user/support-ai': (_, __, { site }) => ({ payload: assistantsOf(site) }),
  '/corvalo/user/alexa/link': ({ code, stage }, account, { assistant }) => {
    // The stage is tested first, so a request for another stage doesn't use up the code. takeCode
    // removes it, so sending the same code again is refused.
    if (stage !== 'live' || !assistant.takeCode(word(code))) return refusals.wrongCode;
    account.isLinked = true;
    return {};
  },
  '/corvalo/user/alexa/unlink': (_, account) => {
    account.isLinked = false;
    return {};
  },
  '/corvalo/user/alexa/enablement/status': (_, { isLinked }) => (isLinked ? {} : refusals.notFound),
  '/user/rename': ({ nickname }, account) => {
    account.nickname = word(nickname);
    return {};
  },
  '/user/sign-out': (_, account, __, session) => {
    // Sessions are compared as objects, not by their tokens, so the one passed in has to be the
    // very object in the account's list. Other phones stay signed in.
    account.sessions = account.sessions.filter((each) => each !== session);
    return {};
  },
  '/user/delete': (_, { email }, cloud) => {
    // From now on sign-in answers unknownAccount, and the address can be used for a new sign-up.
    cloud.accounts.delete(email);
    return {};
  },

  '/corvalo/user/device/post/update': ({ deviceCode }, _, { firmware }) =>
    firmware.updateRemotely(word(deviceCode)) ? {} : refusals.notFound,
  '/corvalo/user/device/checkOtaProgress': ({ deviceCode }, _, { firmware }) => ({
    payload: firmware.remoteProgress(word(deviceCode)),
  }),

  '/corvalo/user/local-device/add': putDevice,
  '/corvalo/user/device/bind': (device, account, { online }) => {
    // Only a controller that is online can be bound, whereas local-device/add takes any device
    // that has a code.
    const light = online.get(word(device.deviceCode));
    return light ? bindLight(light, device, account) : refusals.notFound;
  },
  '/corvalo/user/device/post/raw': async ({ deviceCode, stringValue }, { devices }, { online }) => {
    const light = online.get(word(deviceCode));
    // The light has to be bound to this account and be connected now. isConnected also rules out a
    // code that no controller has, so relay gets a real light. If the light gives no answer in
    // time, the payload is null.
    if (!isBound(devices[word(deviceCode)]) || !isConnected(light)) return refusals.lightOffline;
    return { payload: await relay(light, word(stringValue)) };
  },
  '/corvalo/user/device/time-sync': ({ deviceCode }, { devices }) =>
    isBound(devices[word(deviceCode)]) ? {} : refusals.notFound,
  '/corvalo/user/device/rename': (device, account) =>
    account.devices[word(device.deviceCode)] ? putDevice(device, account) : refusals.notFound,
  '/corvalo/user/device/info': ({ deviceCode }, { devices }, cloud) => {
    const device = devices[word(deviceCode)];
    return device ? { payload: withState(device, cloud) } : refusals.notFound;
  },
  '/corvalo/user/device/remove': ({ devices = [] }, account) => {
    // A code that the account doesn't have is passed over, and the request still succeeds.
    for (const code of devices as string[]) delete account.devices[code];
    return {};
  },
  '/corvalo/user/device/reorder': ({ devices = [], groups = [] }, account) => {
    // Serves devices and groups alike, as uniqueId is matched with the keys of either record.
    // Unknown ids are skipped, and things that aren't mentioned keep their old place.
    const place = (things: Record<string, Json>, order: Json[]) => {
      for (const { uniqueId, sorted } of order) {
        const thing = things[word(uniqueId)];
        if (thing) thing.sorted = sorted;
      }
    };
    place(account.devices, devices as Json[]);
    place(account.groups, groups as Json[]);
    return {};
  },
  '/corvalo/user/group/add': putGroup,
  '/corvalo/user/group/update': (group, account) =>
    account.groups[word(group.groupCode)] ? putGroup(group, account) : refusals.notFound,
  '/corvalo/user/group/delete': ({ groups = [] }, account) => {
    for (const uuid of groups as string[]) delete account.groups[uuid];
    return {};
  },
  '/corvalo/user/resources': ({ local }, account, cloud) => {
    const { devices = [], groups = [] } = (local ?? {}) as { devices?: Json[]; groups?: Json[] };
    // What the phone brings is stored before the answer is put together, so the answer already
    // holds it. The results of putDevice and putGroup are ignored: an entry without a code is left
    // out, and the others still count.
    for (const device of devices) putDevice(device, account);
    for (const group of groups) putGroup(group, account);
    return {
      payload: {
        devices: Object.values(account.devices).map((device) => withState(device, cloud)),
        groups: Object.values(account.groups),
        btMesh: account.meshNetwork ?? null,
      },
    };
  },
  '/corvalo/user/btmesh/get': (_, { meshNetwork = null as Json | null }) => ({
    payload: meshNetwork,
  }),
  '/corvalo/user/btmesh/update': (network, account) => {
    // Replaced as a whole, unlike devices and groups, so the app has to send the complete network
    // each time.
    account.meshNetwork = network;
    return {};
  },
};

/** One more phone of the user; the others stay signed in. */
function signInTo(account: Account): Json {
  const session = newSession();
  account.sessions.push(session);
  return tokensOf(session);
}

/** What a request leaves empty stays as it was. */
function merge(known: Json | undefined, news: Json): Json {
  // Only null counts as empty; 0, false and an empty string do overwrite. For example, { name:
  // 'Desk', sorted: 3 } with the news { name: null, sorted: 0 } becomes { name: 'Desk', sorted: 0
  // }. The result is a new object, and neither argument changes.
  const said = Object.entries(news).filter(([, value]) => value !== null);
  return { ...known, ...Object.fromEntries(said) };
}

/** Whether the cloud reaches a device. Others are only known to belong to the user, and are reached at home. */
const isBound = (device: Json | undefined) => typeof device?.addedMode === 'number';

/** The cloud knows from the light itself what nobody has told it. */
function bindLight(light: VirtualController, device: Json, { devices }: Account): Answer {
  const { code, name, model, mac } = light;
  // Merged twice, so that the request wins over what was stored, and both win over the light's own
  // facts. A light that the user has renamed thus keeps that name when it is bound again.
  const said = merge(devices[code], device);
  devices[code] = merge({ deviceCode: code, name, model, mac }, said);
  return {};
}

/** With whether it can be reached from afar now. */
function withState(device: Json, { online }: CloudContents): Json {
  // A device that is only reached at home is returned as it was stored, without a fresh state.
  if (!isBound(device)) return device;
  const light = online.get(word(device.deviceCode));
  // The switch is told only for a connected light, as 1 or 0; for any other, only the state 0 is
  // added.
  return isConnected(light)
    ? { ...device, state: 1, on: Number(light.isOn) }
    : { ...device, state: 0 };
}

/**
 * Adds a device or updates the one with the same code. Adding, renaming and the exchange of
 * resources all end here, so this is where a device without a code is refused.
 */
function putDevice(device: Json, { devices }: Account): Answer {
  const code = word(device.deviceCode);
  if (!code) return refusals.incomplete;
  devices[code] = merge(devices[code], device);
  return {};
}

/**
 * The same for groups, by their groupCode.
 */
function putGroup(group: Json, { groups }: Account): Answer {
  const code = word(group.groupCode);
  if (!code) return refusals.incomplete;
  groups[code] = merge(groups[code], group);
  return {};
}
