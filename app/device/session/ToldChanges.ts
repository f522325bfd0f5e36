import { observable, runInAction } from 'mobx';
import { hexOf } from '../../base/digits';
import { encode } from '../../base/layout';
import { logWarn } from '../../base/log';
import { preference } from '../../shell/preferences';
import type { DeviceOperations } from '../operations/DeviceOperations';
import type { LightPlace } from '../operations/LightPlace';
import { lfxOfPort } from '../operations/lightsConfig';
import type { Device } from '../records/Device';
import type { DeviceConfigData } from '../records/DeviceConfigData';
import { diyGradientLayout, diyLfxLayout } from '../records/Lfx';

type Kept = (config: DeviceConfigData) => string;

const shown = () => true as const;

/**
 * What outlasts the moment in which people ask for it: lights show it, or keep it for their owner. Then the table tells
 * what a light keeps.
 */
const lasting = {
  turnOnOff: shown,
  setLightsBrightness: shown,
  setWhiteLightBrightness: shown,
  setSolidWhiteBrightness: shown,
  setSolidColor: shown,
  setSolidColorTemp: shown,
  setLfxMode: shown,
  setLfxLoopMode: shown,
  playPauseLfx: shown,
  setLfxColor: shown,
  setLfxColorTemp: shown,
  setLfxSpeed: shown,
  setLfxPixelCount: shown,
  setLfxDir: shown,
  setSoundSource: shown,
  setSensitivity: shown,
  copyChannelSettings: shown,
  saveDiyLfx: (config) => hexOf(encode(diyLfxLayout, lfxOfPort(config).diy)),
  setLfxGradient: (config) => hexOf(encode(diyGradientLayout, lfxOfPort(config).diyGradientLfx)),
  switchOperatingMode: ({ operationMode }) => operationMode,
} as const satisfies Partial<Record<keyof DeviceOperations, typeof shown | Kept>>;
type LastingOperation = keyof typeof lasting;

const isKept = (name: LastingOperation) => lasting[name] !== shown;
const isLasting = (name: string): name is LastingOperation => Object.hasOwn(lasting, name);

export interface ToldChange {
  readonly name: LastingOperation;
  readonly args: readonly unknown[];
  readonly place: LightPlace | undefined;
  readonly at: number;
  /**
   * By their codes, the members that haven't heard of this change. A text is what the member kept when it went away: if
   * it keeps something else by then, somebody has drawn on that very member, which is left as it is.
   */
  readonly missed: Record<string, true | string>;
}

/** Later, people have gone on with the light by itself. */
const KEPT_MS = 60 * 60_000;
const isRecent = ({ at }: ToldChange) => Date.now() - at < KEPT_MS;

/** For the next start of the app: what members of a group have missed that lights keep. */
const storedFor = (uuid: string) => preference(`group:missed:${uuid}`, 'string', '[]');

function readStored(uuid: string): [string, ToldChange][] {
  try {
    const changes: ToldChange[] = JSON.parse(storedFor(uuid).get());
    return changes.map((change) => [
      keyOf(change),
      { ...change, missed: observable(change.missed) },
    ]);
  } catch (error) {
    logWarn('ToldChanges', `left out: ${error}`);
    return [];
  }
}

/** When people last changed a light by itself. */
const changedAloneAt = new WeakMap<Device, number>();

export const noteChangedAlone = (device: Device): unknown => changedAloneAt.set(device, Date.now());

/**
 * What people have last told a group, the newest at the end. Members that were away hear it when they are back, and
 * nothing else: what nobody has touched stays as it is.
 */
export class ToldChanges {
  readonly #uuid: string;
  #all: Map<string, ToldChange> | undefined;

  constructor(uuid: string) {
    this.#uuid = uuid;
  }

  /** Operations that do nothing but write down what people ask for. */
  noting(place: LightPlace | undefined, away: readonly Device[]): DeviceOperations {
    const note = (name: LastingOperation, args: readonly unknown[]) => {
      const key = keyOf({ name, args, place });
      const earlier = this.#changes.get(key)?.missed ?? {};
      const missed = Object.fromEntries(
        away.map(({ code, config }) => [code, earlier[code] ?? lasting[name](config)]),
      );
      runInAction(() => {
        this.#changes.delete(key);
        this.#changes.set(key, { name, args, place, at: Date.now(), missed: observable(missed) });
      });
      if (isKept(name)) this.#store();
    };
    return new Proxy({} as DeviceOperations, {
      get:
        (_, name: string) =>
        async (...args: readonly unknown[]) => {
          // What was left out would be stored as `null`.
          const given = args.filter((arg) => arg !== undefined);
          if (isLasting(name)) note(name, given);
        },
    });
  }

  /** Whether people have told the group anything since then, by the page's own clock. Observable. */
  isToldSince(at: number): boolean {
    return this.#toldSince(at).length > 0;
  }

  /** To be called when a member may not have heard what the group was told since then, by the page's own clock. */
  noteMissed({ code }: Device, since: number): void {
    runInAction(() => {
      for (const { missed } of this.#toldSince(since)) missed[code] ??= true;
    });
  }

  /** Whether a member has something to hear, or that. Observable. */
  isMissedBy(device: Device, name?: LastingOperation): boolean {
    return this.#missedBy(device).some((change) => name === undefined || change.name === name);
  }

  /** Gives what a member that is back has to hear, once. */
  take(device: Device): readonly ToldChange[] {
    const { code, config } = device;
    const due = this.#missedBy(device).filter(({ name, missed: { [code]: before } }) => {
      return before === true || before === lasting[name](config);
    });
    runInAction(() => {
      for (const { missed } of this.#changes.values()) delete missed[code];
    });
    this.#store();
    return due;
  }

  #toldSince(at: number): ToldChange[] {
    const on = Date.now() - performance.now() + at;
    return [...this.#changes.values()].filter((change) => change.at > on);
  }

  #missedBy(device: Device): ToldChange[] {
    const aloneAt = changedAloneAt.get(device) ?? 0;
    return [...this.#changes.values()].filter(
      (change) => device.code in change.missed && change.at > aloneAt && isRecent(change),
    );
  }

  get #changes(): Map<string, ToldChange> {
    this.#all ??= observable.map(readStored(this.#uuid), { deep: false });
    return this.#all;
  }

  #store(): void {
    const own = [...this.#changes.values()].filter(
      ({ name, missed }) => isKept(name) && Object.keys(missed).length > 0,
    );
    const text = JSON.stringify(own);
    const stored = storedFor(this.#uuid);
    if (text !== stored.get()) stored.keep(own.length > 0 ? text : undefined);
  }
}

/** The newest of a kind counts. A channel may have been copied to several others. */
const keyOf = ({ name, args, place }: Pick<ToldChange, 'name' | 'args' | 'place'>) =>
  [name, place?.ports, place?.subDevice, name === 'copyChannelSettings' && args[0]].join();
