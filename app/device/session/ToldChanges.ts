import { observable, runInAction } from 'mobx';
import { hexOf } from '../../base/digits';
import { encode } from '../../base/layout';
import { logWarn } from '../../base/log';
import { preference } from '../../shell/preferences';
import type { DeviceOperations } from '../operations/DeviceOperations';
import type { LightPlace } from '../operations/LightPlace';
import { lightOperations } from '../operations/lights';
import { lfxOfPort } from '../operations/lightsConfig';
import type { SingleOperation } from '../operations/operations';
import type { Device } from '../records/Device';
import type { DeviceConfigData } from '../records/DeviceConfigData';
import { diyGradientLayout, diyLfxLayout } from '../records/Lfx';

/** What lights keep for their owner, by the operation that changes it. */
const keptBy: Partial<Record<SingleOperation, (config: DeviceConfigData) => string>> = {
  saveDiyLfx: (config) => hexOf(encode(diyLfxLayout, lfxOfPort(config).diy)),
  setLfxGradient: (config) => hexOf(encode(diyGradientLayout, lfxOfPort(config).diyGradientLfx)),
  switchOperatingMode: ({ operationMode }) => operationMode,
};

/** What outlasts the moment in which people ask for it: lights show it, or keep it. */
const lasting = new Set<string>([
  ...Object.keys({ ...lightOperations, ...keptBy }),
  'setSoundSource',
  'setSensitivity',
  'copyChannelSettings',
]);

export interface ToldChange {
  readonly name: SingleOperation;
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
    return changes.map((change) => [keyOf(change), change]);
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
  readonly #changes: Map<string, ToldChange>;

  constructor(uuid: string) {
    this.#uuid = uuid;
    this.#changes = observable.map(readStored(uuid));
  }

  /** Operations that do nothing but write down what people ask for. */
  noting(place: LightPlace | undefined, away: readonly Device[]): DeviceOperations {
    const note = (name: SingleOperation, args: readonly unknown[]) => {
      const key = keyOf({ name, args, place });
      const earlier = this.#changes.get(key)?.missed ?? {};
      const missed = Object.fromEntries(
        away.map(({ code, config }) => [code, earlier[code] ?? keptBy[name]?.(config) ?? true]),
      );
      runInAction(() => {
        this.#changes.delete(key);
        this.#changes.set(key, { name, args, place, at: Date.now(), missed });
      });
      if (keptBy[name]) this.#store();
    };
    return new Proxy({} as DeviceOperations, {
      get:
        (_, name: string) =>
        async (...args: readonly unknown[]) => {
          // What was left out would be stored as `null`.
          const given = args.filter((arg) => arg !== undefined);
          if (lasting.has(name)) note(name as SingleOperation, given);
        },
    });
  }

  /** Whether people have told the group anything since then, by the page's own clock. Observable. */
  isToldSince(at: number): boolean {
    return this.#toldSince(at).length > 0;
  }

  /**
   * To be called when a member may not have heard what the group was told since then, by the page's own clock. What
   * observes this is called again when the group is told more.
   */
  noteMissed({ code }: Device, since: number): void {
    const lost = this.#toldSince(since);
    runInAction(() => {
      for (const { missed } of lost) missed[code] ??= true;
    });
  }

  /** Whether a member has something to hear, or that. Observable. */
  isMissedBy(device: Device, name?: SingleOperation): boolean {
    return this.#missedBy(device).some((change) => name === undefined || change.name === name);
  }

  /** Gives what a member that is back has to hear, once. */
  take(device: Device): readonly ToldChange[] {
    const { code, config } = device;
    const due = this.#missedBy(device).filter(({ name, missed: { [code]: before } }) => {
      return before === true || before === (keptBy[name]?.(config) ?? true);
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

  #store(): void {
    const own = [...this.#changes.values()].filter(
      ({ name, missed }) => keptBy[name] && Object.keys(missed).length > 0,
    );
    const text = JSON.stringify(own);
    const stored = storedFor(this.#uuid);
    if (text !== stored.get()) stored.keep(own.length > 0 ? text : undefined);
  }
}

/** The newest of a kind counts. A channel may have been copied to several others. */
const keyOf = ({ name, args, place }: Pick<ToldChange, 'name' | 'args' | 'place'>) =>
  [name, place?.ports, place?.subDevice, name === 'copyChannelSettings' && args[0]].join();
