/*
 * Builds the platform that the page works with out of one HostLink and the remote parts around it.
 * Calls go out through the link's current Rpc, and what the host calls on the page is spread over
 * the parts by the functions given to the link. Each welcome brings the parts up to date again and
 * each loss of a served connection lets them end what depended on it, while the platform object
 * itself stays the same across reconnects.
 */
import { observable, runInAction } from 'mobx';
import { Emitter } from '../../base/Emitter';
import { describePhone } from '../browser/describePhone';
import type { HeldLight } from '../OtherPhones';
import type { ShownBy } from '../PhoneInfo';
import type { Platform } from '../Platform';
import { HostLink, type HostLinkOptions } from './HostLink';
import { type HostCalls, type PassedThrough, passedThrough, type Welcome } from './protocol';
import { remoteBluetooth } from './RemoteBluetooth';
import { RemoteDatabase } from './RemoteDatabase';
import { remoteFirmware } from './RemoteFirmware';
import { remoteLocks } from './RemoteLocks';
import { RemoteNetwork } from './RemoteNetwork';
import { remoteNews } from './RemoteNews';
import { remotePreferences } from './RemotePreferences';
import type { Rpc } from './Rpc';

export interface HostConnection {
  link: HostLink;
  /** Settles with the first connection, which may be a while if the host is just starting. */
  ready: Promise<ConnectedHost>;
}

export interface ConnectedHost {
  platform: Platform;
  /** What went wrong when the host started, in plain words. */
  problems: readonly string[];
}

export interface ConnectOptions extends HostLinkOptions {
  /** The user's, in order of preference. */
  languages: readonly string[];
  /** What shows the page. */
  phone: Promise<ShownBy>;
  /** Whether the user sees the page now; without it, always. */
  isShown?: () => boolean;
}

/**
 * The page was served by the host, so its own origin is where the host is reached.
 */
export const inBrowser = (reload: () => void): ConnectOptions => ({
  origin: location.origin,
  languages: navigator.languages,
  phone: describePhone(navigator, window),
  openSocket: (url) => new WebSocket(url),
  isShown: () => document.visibilityState === 'visible',
  reload,
});

/** Reaches everything outside the page through the host that served it. */
export function connectToHost(options: ConnectOptions): HostConnection {
  // Assigned before the next statement runs, since a promise calls its executor at once. Later
  // welcomes call it again without effect, so ready settles with the first.
  let welcomed: (welcome: Welcome) => void;
  const welcome = new Promise<Welcome>((resolve) => {
    welcomed = resolve;
  });
  // Looked up anew for each call, because the link puts another Rpc in place with each welcome.
  // The link is declared further down, so nothing may call this while the parts are being built.
  const rpc = () => link.rpc;
  // One object for as long as the page lives: it is emptied and filled again in place, so that
  // whoever holds the platform sees the new values.
  const settings: Record<string, string> = {};
  let knownProblems: readonly string[] | undefined;
  const network = new RemoteNetwork(rpc);
  const radio = remoteBluetooth(passThrough('bluetooth', rpc));
  // True for a replaced page and a full host as well, not just while reconnecting.
  const isCutOff = () => link.state !== 'connected';
  const writer = remoteFirmware(passThrough('firmware', rpc), isCutOff);
  const shared = remoteLocks(
    {
      takeLock: (name, note) => rpc().call('takeLock', name, note),
      releaseLock: (name) => rpc().call('releaseLock', name),
    },
    (name) => rpc().tell('abandonLock', name),
  );
  const news = remoteNews((told) => rpc().call('tellChanged', told));
  const busy = observable.set<string>();
  const shownElsewhere = new Emitter<HeldLight>();
  // Remembered here, so that a new connection can be told of it.
  let followed: readonly string[] = [];
  let userName: () => string | undefined = () => undefined;
  const { preferences, tellRest } = remotePreferences(passThrough('preferences', rpc));

  const link: HostLink = new HostLink(options, {
    ...radio.events,
    ...writer.events,
    ...shared.events,
    ...news.events,
    whoLooks: async () => ({ isThere: options.isShown?.() ?? true, name: userName() }),
    busyElsewhere: (device, isBusy) =>
      runInAction(() => {
        if (isBusy) busy.add(device);
        else busy.delete(device);
      }),
    shownElsewhere: (light) => shownElsewhere.emit(light),
    datagram: (socket, address, port, data) => network.receive(socket, { address, port, data }),
    udpClosed: (socket, reason) => network.socketEnded(socket, new Error(reason)),
    connected(answer) {
      // Begun first, and it settles even when storing fails: the link waits for it before it
      // reloads an outdated page. What couldn't be told stays noted for the next welcome.
      const told = tellRest().catch(() => undefined);
      // What was stored may be gone, which only a page that starts can show.
      if (answer.problems.some((problem) => knownProblems?.includes(problem) === false)) {
        // With ["a"] known, an answer of ["a", "b"] reloads and one of ["a"] doesn't. The first
        // welcome has nothing to compare with, so its problems are shown and cause no reload.
        void told.then(options.reload);
      }
      knownProblems = answer.problems;
      // Done within the welcome itself, so that it can't clear locks the host tells of afterwards.
      shared.hostBack();
      for (const name of Object.keys(settings)) delete settings[name];
      Object.assign(settings, answer.settings);
      welcomed(answer);
      // These calls fail if the host is gone again, and are then made once more.
      radio.hostBack().catch(() => undefined);
      writer.hostBack().catch(() => undefined);
      rpc().tell('follow', followed);
      return told;
    },
    // Comes after the link has changed its state, so isCutOff is already true for whoever hears
    // that a socket or a Bluetooth link has ended.
    lost(error) {
      // The broken connection can't bring the news that a device is free again, so it would stay
      // busy here.
      runInAction(() => busy.clear());
      network.hostLost(error);
      radio.hostLost();
    },
  });

  return {
    link,
    ready: Promise.all([welcome, options.phone]).then(([{ phone, problems }, shownBy]) => ({
      problems,
      platform: {
        network,
        bluetooth: radio.bluetooth,
        firmware: writer.firmware,
        databases: {
          // The host opens the file for its first statement: asking for it would be one more way there and back.
          open: async (name) => new RemoteDatabase(rpc, name),
        },
        files: passThrough('files', rpc),
        http: passThrough('http', rpc),
        keyStore: passThrough('keyStore', rpc),
        preferences,
        locks: shared.locks,
        otherPhones: {
          tellChanged: news.tellChanged,
          onChanged: news.onChanged,
          tellBusy: (device, isBusy) => rpc().tell('tellBusy', device, isBusy),
          busy,
          introduce: (name) => {
            // Kept as a function and asked whenever the host wants to know who looks, so a changed
            // name needs no new call.
            userName = name;
          },
          tellShown: (light) => rpc().tell('tellShown', light),
          follow: (addresses) => {
            // Stored even while cut off, when telling does nothing: the next welcome passes on the
            // latest list.
            followed = addresses;
            rpc().tell('follow', addresses);
          },
          onShown: shownElsewhere.on.bind(shownElsewhere),
        },
        phone: { ...shownBy, ...phone, languages: options.languages },
        settings,
        // Has to stay a getter, since a plain value would keep what was true when the platform was
        // built.
        get isCutOff() {
          return isCutOff();
        },
      },
    })),
  };
}

function passThrough<Area extends keyof PassedThrough>(
  area: Area,
  rpc: () => Rpc<HostCalls>,
): PassedThrough[Area] {
  // The host knows these functions by area and name, so adapterState of bluetooth is called as
  // "bluetooth.adapterState".
  const call =
    (name: string) =>
    (...args: unknown[]) =>
      rpc().callNamed(`${area}.${name}`, args);
  const names: readonly string[] = passedThrough[area];
  // Just the names listed in passedThrough become functions; the cast hides from the compiler
  // whether one is left out.
  return Object.fromEntries(
    names.map((name) => [name, call(name)]),
  ) as unknown as PassedThrough[Area];
}
