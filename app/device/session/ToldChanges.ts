import { observable, runInAction } from 'mobx';
import { hexOf } from '../../base/digits';
import { encode } from '../../base/layout';
import { logWarn } from '../../base/log';
import { preference } from '../../shell/preferences';
import type { DeviceOperations } from '../operations/DeviceOperations';
import type { LightPlace } from '../operations/LightPlace';
import { getLightsConfigData } from '../operations/lightsConfig';
import type { Device } from '../records/Device';
import { diyGradientLayout, diyLfxLayout } from '../records/Lfx';

/** What outlasts the moment in which people ask for it: lights show it, or keep it for their owner. */
const lasting = {
  turnOnOff: 'shown',
  setLightsBrightness: 'shown',
  setWhiteLightBrightness: 'shown',
  setSolidWhiteBrightness: 'shown',
  setSolidColor: 'shown',
  setSolidColorTemp: 'shown',
  setLfxMode: 'shown',
  setLfxLoopMode: 'shown',
  playPauseLfx: 'shown',
  setLfxColor: 'shown',
  setLfxColorTemp: 'shown',
  setLfxSpeed: 'shown',
  setLfxPixelCount: 'shown',
  setLfxDir: 'shown',
  setSoundSource: 'shown',
  setSensitivity: 'shown',
  copyChannelSettings: 'shown',
  saveDiyLfx: 'kept',
  setLfxGradient: 'kept',
  switchOperatingMode: 'kept',
} as const satisfies Partial<Record<keyof DeviceOperations, 'shown' | 'kept'>>;
type LastingOperation = keyof typeof lasting;

/**
 * Whether a member that was away is told when it is back. A text is what the member kept when it went away: if it keeps
 * something else by then, somebody has drawn on that very member, which is left as it is.
 */
type Missed = boolean | string;

export interface ToldChange {
  readonly name: LastingOperation;
  readonly args: readonly unknown[];
  readonly place: LightPlace | undefined;
  readonly at: number;
  /** By their codes, the members that haven't heard of this change. */
  readonly missed: Readonly<Record<string, Missed>>;
}

/** Records change a moment before somebody notes it. */
const SLACK_MS = 50;

/** Later, people have gone on with the light by itself. */
const KEPT_MS = 60 * 60_000;
const isRecent = ({ at }: ToldChange) => Date.now() - at < KEPT_MS;

const isKept = (name: LastingOperation) => lasting[name] === 'kept';
const isLasting = (name: string): name is LastingOperation => Object.hasOwn(lasting, name);

/** For the next start of the app: what members of a group have missed that lights keep. */
const storedFor = (uuid: string) => preference(`group:missed:${uuid}`, 'string', '[]');

function readStored(uuid: string): [string, ToldChange][] {
  try {
    const changes: ToldChange[] = JSON.parse(storedFor(uuid).get());
    return changes.map((change) => [keyOf(change), change]);
  } catch (error) {
    logWarn('ToldChanges', `left out: ${error}`);
    return [];
  }
}

/** What decides later whether a member that is away now is told. False if nobody knows what the member keeps. */
function missedNow({ config, isConfigKnown }: Device, name: LastingOperation): Missed {
  if (!isKept(name)) return true;
  if (!isConfigKnown) return false;
  if (name === 'switchOperatingMode') return config.operationMode;
  const { diy, diyGradientLfx } = getLightsConfigData(config).lfx;
  return hexOf(
    name === 'saveDiyLfx' ? encode(diyLfxLayout, diy) : encode(diyGradientLayout, diyGradientLfx),
  );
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
  /** What members were given last. */
  readonly #toldAgain = new Map<string, { at: number; keys: readonly string[] }>();

  constructor(uuid: string) {
    this.#uuid = uuid;
  }

  /** Operations that do nothing but write down what people ask for. */
  noting(place: LightPlace | undefined, away: readonly Device[]): DeviceOperations {
    const note = (name: LastingOperation, args: readonly unknown[]) => {
      const key = keyOf({ name, args, place });
      const earlier = this.#changes.get(key)?.missed;
      const missed = Object.fromEntries(
        away.map((device) => [device.code, earlier?.[device.code] ?? missedNow(device, name)]),
      );
      runInAction(() => {
        this.#changes.delete(key);
        this.#changes.set(key, { name, args, place, at: Date.now(), missed });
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

  /** To be called when a member may not have heard what it was told in that time, nor what `take` had given for it. */
  noteLost({ code }: Device, duringMs: number): void {
    const since = Date.now() - duringMs - SLACK_MS;
    const again = this.#toldAgain.get(code);
    const keys = again && again.at >= since ? again.keys : [];
    this.#edit(code, true, (change) => change.at >= since || keys.includes(keyOf(change)));
  }

  /**
   * To be called when a message for this member alone may have arrived after newer ones for the whole group: the member
   * is then told those again.
   */
  noteOvertaken({ code }: Device, since: number): void {
    this.#edit(code, true, ({ at }) => at > since);
  }

  /** Whether a member has something to hear, or that. Observable. */
  isMissedBy(device: Device, name?: LastingOperation): boolean {
    return this.#missedBy(device).some((change) => name === undefined || change.name === name);
  }

  /** Gives what a member that is back has to hear, once. */
  take(device: Device): readonly ToldChange[] {
    const { code } = device;
    const missed = this.#missedBy(device);
    const due = missed.filter(({ name, missed: { [code]: before } }) => {
      return before === true || (before !== false && before === missedNow(device, name));
    });
    this.#toldAgain.set(code, { at: Date.now(), keys: due.map(keyOf) });
    this.#edit(code, false);
    if (missed.some(({ name }) => isKept(name))) this.#store();
    return due;
  }

  #edit(code: string, isMissed: boolean, isMeant = (_: ToldChange) => true): void {
    runInAction(() => {
      for (const [key, change] of this.#changes) {
        if (code in change.missed === isMissed || !isMeant(change)) continue;
        const { [code]: _, ...others } = change.missed;
        const missed = isMissed ? { ...others, [code]: true } : others;
        this.#changes.set(key, { ...change, missed });
      }
    });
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
