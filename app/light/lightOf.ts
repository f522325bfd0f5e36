/*
 * Gives a device controller or a group one lasting object through which its light is read and
 * changed, and hands out more such objects for its parts. The getters keep no copies: they work
 * out their answers from the device records whenever they are read. One controller speaks for the
 * settings, while the listeners together decide link and power. Changes go the other way, through
 * one method that sends an action to the target and turns a failure into a message and false.
 */
import { runInAction } from 'mobx';
import { logWarn } from '../base/log';
import type { DeviceModel } from '../device/catalogue/DeviceModel';
import { isTold } from '../device/command/DeviceExceptions';
import type { LightPlace } from '../device/operations/LightPlace';
import type { Device } from '../device/records/Device';
import { defaultLightsConfig } from '../device/records/LightsConfigData';
import type { DeviceController } from '../device/session/DeviceController';
import type { DeviceGroup } from '../device/session/DeviceGroup';
import {
  controllersOf,
  type DeviceTarget,
  type LightAction,
  leaderOf,
  listenersOf,
  MembersFailedException,
  noteAsked,
  runOnTarget,
} from '../device/session/DeviceTarget';
import { isLitAt, lightsAt } from '../device/session/lightsAt';
import { inOnePiece } from '../platform/inOnePiece';
import type { Light, LightLink, LightState } from './Light';
import { shownName } from './shownName';
import { tellNotReceived } from './tellNotReceived';
import { tellOfMissedChange } from './tellOfMissedChange';

/**
 * A light refers back to its owner through its target, yet that doesn't hold the owner here: a
 * weak map lets go of the entry once nothing else needs the key.
 */
const wholeLights = new WeakMap<DeviceController | DeviceGroup, TargetLight>();

/** The one light of a device or a group, or a part of it. */
export function lightOf(target: DeviceTarget): Light {
  // The place is split off so that the kept light is the whole one. Otherwise the part asked for
  // first would stand for the whole from then on.
  const { at, ...whole } = target;
  const owner = target.kind === 'single' ? target.controller : target.group;
  const light = wholeLights.get(owner) ?? new TargetLight(whole);
  wholeLights.set(owner, light);
  return at ? light.part(at) : light;
}

/** Stands in where nothing is known of a part, and never changes. */
const assumedState: LightState = defaultLightsConfig();

/**
 * Undefined fields join as empty text: the whole light has the key ",,", and a subDevice of 2
 * alone gives ",2,".
 */
const keyOf = ({ ports, subDevice, trigger }: LightPlace) => [ports, subDevice, trigger].join();

class TargetLight implements Light {
  readonly key: string;
  readonly target: DeviceTarget;
  readonly #parts = new Map<string, Light>();

  constructor(target: DeviceTarget) {
    this.key = keyOf(target.at ?? {});
    this.target = target;
  }

  get name(): string {
    return shownName(this.#shown);
  }

  get model(): DeviceModel {
    const { target } = this;
    return target.kind === 'group' ? target.group.commonModel : target.controller.device.model;
  }

  /**
   * The first match wins, so one device that takes commands makes a whole group connected. The
   * length check is needed because every() also holds for an empty list, and a group without
   * listeners would count as unfinished.
   */
  get link(): LightLink {
    const devices = this.#listeners;
    if (devices.some(({ takesCommands }) => takesCommands)) return 'connected';
    const isUnfinished = ({ isOnline, needsFirmware }: Device) => isOnline && needsFirmware;
    if (devices.length > 0 && devices.every(isUnfinished)) return 'unfinished';
    if (devices.some(({ link }) => link === 'connecting')) return 'connecting';
    const wasFound = devices.some(({ addresses }) => addresses.size > 0);
    return wasFound && !devices.some(({ isOnline }) => isOnline) ? 'offline' : 'unknown';
  }

  get isOn(): boolean | undefined {
    const speaker = this.#speaker;
    if (this.target.at) {
      if (!speaker?.device.isConfigKnown) return undefined;
      return isLitAt(speaker, this.target.at);
    }
    // Of those that nobody can reach, as they have lost their power or another phone has them, some may
    // count as lit: the group would seem to be on, and nobody could switch the others on.
    const there = this.#listeners.filter(({ isOnline, isTaken }) => isOnline && !isTaken);
    const counted = there.length > 0 ? there : this.#listeners;
    // Devices that don't know are dropped, not counted as off: undefined and false give false,
    // false and true give true, and undefined alone gives undefined.
    const known = counted.flatMap(({ isLightOn }) => isLightOn ?? []);
    return known.length > 0 ? known.includes(true) : undefined;
  }

  get state(): LightState {
    const speaker = this.#speaker;
    if (!speaker) return assumedState;
    // Where nothing is found at the place, the first port's lights stand in, then the assumed
    // state, so a caller gets a state in any case.
    const [first] = speaker.device.config.ports.values();
    return lightsAt(speaker, this.target.at)[0] ?? first ?? assumedState;
  }

  get states(): readonly LightState[] {
    const speaker = this.#speaker;
    const others = listenersOf(this.target).filter(
      (each) => each !== speaker && each.device.takesCommands && each.device.isConfigKnown,
    );
    return [this.state, ...others.flatMap((each) => lightsAt(each, this.target.at).slice(0, 1))];
  }

  get isStateKnown(): boolean {
    return this.#speaker?.device.isConfigKnown === true;
  }

  get speaker(): Device | undefined {
    return this.#speaker?.device;
  }

  get devices(): readonly Device[] {
    return controllersOf(this.target).map(({ device }) => device);
  }

  get absent(): readonly Device[] {
    const { target } = this;
    // One message, or the leader, reaches all members of other groups.
    if (target.kind === 'group' && target.group.kind !== 'plain') return [];
    return this.devices.filter(({ takesCommands }) => !takesCommands);
  }

  get isSlow(): boolean {
    const { target } = this;
    if (target.kind === 'group' && target.group.kind === 'mesh') return true;
    return this.#listeners.some((device) => device.linkFacts?.isSlow);
  }

  get controller(): DeviceController | undefined {
    return leaderOf(this.target);
  }

  /**
   * The given place is laid over this light's own, so a part of a part keeps what the new place
   * doesn't name. Asking again with the same key returns the same object.
   */
  part(place: LightPlace): Light {
    const key = keyOf(place);
    const part =
      this.#parts.get(key) ??
      new TargetLight({ ...this.target, at: { ...this.target.at, ...place } });
    this.#parts.set(key, part);
    return part;
  }

  /**
   * Doesn't reject when the action fails, so callers must look at the result. The MobX action
   * covers just the synchronous beginning, not what happens after an await.
   */
  async change(action: LightAction): Promise<boolean> {
    try {
      // The packets leave first: telling the pages that show the change would hold them up.
      await runInAction(() =>
        inOnePiece(() => {
          // Noted first: a light that was told something by way of others counts as there for a while.
          noteAsked(this.target, action);
          return runOnTarget(this.target, action);
        }),
      );
      return true;
    } catch (error) {
      logWarn('Light', error);
      if (!isTold(error)) this.#tellOf(error);
      return false;
    }
  }

  get #shown(): DeviceController['device'] | DeviceGroup {
    const { target } = this;
    return target.kind === 'single' ? target.controller.device : target.group;
  }

  get #listeners(): readonly Device[] {
    return listenersOf(this.target).map(({ device }) => device);
  }

  /** Whose record stands for all. */
  get #speaker(): DeviceController | undefined {
    const { target } = this;
    return target.kind === 'single' ? target.controller : target.group.shownMember;
  }

  /**
   * A part that has a leader is told of by that device and place. Otherwise a group names the
   * members whose failure isn't told yet: of three failures with one told, two names appear, and
   * with all told, none.
   */
  #tellOf(error: unknown): void {
    const { at } = this.target;
    const leader = at && leaderOf(this.target);
    if (leader) tellOfMissedChange(leader.device, [at]);
    else if (error instanceof MembersFailedException) {
      const untold = [...error.failures].filter(([, failure]) => !isTold(failure));
      if (untold.length > 0) tellNotReceived(untold.map(([{ device }]) => shownName(device)));
    } else tellNotReceived([this.name]);
  }
}
