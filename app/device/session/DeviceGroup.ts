import { action, makeAutoObservable, observableRef, reaction } from 'mobx';
import { hexOf } from '../../base/digits';
import { md5 } from '../../base/md5';
import { commonModelOf, type DeviceModel } from '../catalogue/DeviceModel';
import { Pace } from '../link/Pace';
import type { Device } from '../records/Device';
import type { DeviceController } from './DeviceController';
import { ToldChanges } from './ToldChanges';

/**
 * How the members of a group hear of a command: each by itself, all from their leader,
 * or all at once at an address of the mesh network.
 */
export type DeviceGroupKind = 'plain' | 'set' | 'mesh';

export interface DeviceGroupDetails {
  kind: DeviceGroupKind;
  uuid: string;
  name: string;
  model: DeviceModel;
  members: readonly DeviceController[];
  /** Only for mesh groups. */
  meshAddress?: number;
}

/** From here on, addresses belong to groups that are built in. Groups that people make have lower ones. */
const FIRST_BUILT_IN_ADDRESS = 0xfe00;

/** Several controllers that are driven together. */
export class DeviceGroup {
  readonly kind: DeviceGroupKind;
  /** That of a set is made from the code of its leader. */
  readonly uuid: string;
  readonly model: DeviceModel;
  /** Where the members of a mesh group listen. Each account has its own mesh, with other addresses. */
  meshAddress: number | undefined;
  name: string;
  members: readonly DeviceController[];
  /** While a page of the group is open: the member whose lights it shows for all of them. */
  speaker: DeviceController | undefined = undefined;
  readonly told: ToldChanges;

  constructor({ kind, uuid, name, model, members, meshAddress }: DeviceGroupDetails) {
    this.kind = kind;
    this.uuid = uuid;
    this.model = model;
    this.meshAddress = meshAddress;
    this.name = name;
    this.members = members;
    this.told = new ToldChanges(uuid);
    makeAutoObservable(this, {
      told: false,
      kind: false,
      uuid: false,
      model: false,
      speaker: observableRef,
    });
  }

  /** All lights of one model, which hear an address of their own from the start. */
  get isBuiltIn(): boolean {
    return this.meshAddress !== undefined && this.meshAddress >= FIRST_BUILT_IN_ADDRESS;
  }

  get connectedMembers(): DeviceController[] {
    return this.members.filter(({ device }) => device.takesCommands);
  }

  /**
   * The member through which the phone speaks with a mesh group. Members whose link isn't ready are the last choice:
   * they may just be tried, and have lost their power, or are only read in passing.
   */
  get messenger(): DeviceController | undefined {
    const { connectedMembers, speaker } = this;
    if (speaker?.device.link === 'ready') return speaker;
    return connectedMembers.find(({ device }) => device.link === 'ready') ?? connectedMembers[0];
  }

  /**
   * The model that the group's page goes by. A group is made for all models that derive from one, and its members often
   * have more than that model: white light, or more channels.
   */
  get commonModel(): DeviceModel {
    if (this.kind !== 'plain') return this.model;
    return commonModelOf(this.members.map(({ device }) => device.model)) ?? this.model;
  }

  /** The member that leads the others. */
  get leader(): DeviceController | undefined {
    const leader = leaderAmong(
      this.members.map(({ device }) => device),
      this.uuid,
    );
    return this.members.find(({ device }) => device === leader);
  }

  /** The member whose lights stand for all. */
  get shownMember(): DeviceController | undefined {
    return (
      (this.kind === 'set' ? this.leader : undefined) ??
      this.speaker ??
      this.#firstConnected ??
      this.members[0]
    );
  }

  /**
   * A connected member, if possible one with colors: on the page of a white lamp, nobody could set the colors of the
   * others.
   */
  get #firstConnected(): DeviceController | undefined {
    const { connectedMembers } = this;
    return connectedMembers.find(({ device }) => showsColors(device)) ?? connectedMembers[0];
  }

  /**
   * Until the returned function is called, all members change at the same moments, and one of them is shown for all.
   * It stays the same one as long as it is there: what a member shows that has just come back doesn't count.
   */
  keepInStep(): () => void {
    const pace = this.kind === 'plain' ? new Pace() : undefined;
    const stopPacing = reaction(
      () => this.members,
      (members, before = []) => {
        for (const member of before) member.pace = undefined;
        for (const member of members) member.pace = pace;
      },
      { fireImmediately: true },
    );
    const stopFollowing = reaction(
      () =>
        this.speaker?.device.takesCommands ? this.speaker : (this.#firstConnected ?? this.speaker),
      (speaker) => {
        this.speaker = speaker;
      },
      { fireImmediately: true },
    );
    return action(() => {
      stopPacing();
      stopFollowing();
      this.speaker = undefined;
      for (const member of this.members) member.pace = undefined;
    });
  }

  /**
   * To be called when these members show the same. The member with the most to choose is then shown for all, such as a
   * strip with white beside its colors, instead of the one that came first. Each light keeps some settings for
   * itself, so it has to be the same member every time. In mesh groups nothing changes: all but one member are
   * connected only for a moment.
   */
  letRichestSpeak(members = this.members): void {
    if (!this.speaker || this.kind === 'mesh') return;
    const [richest] = members
      .filter(({ device }) => device.link === 'ready')
      .toSorted((one, other) => sidesOf(other.device) - sidesOf(one.device));
    this.speaker = richest ?? this.speaker;
  }
}

const showsColors = ({ isConfigKnown, config }: Device): boolean =>
  isConfigKnown &&
  [...config.ports.values()].some(({ lightsDriverType }) => lightsDriverType.color !== 'none');

/** Colors count for more than white, which can be mixed of them. */
function sidesOf(device: Device): number {
  const hasWhite = [...device.config.ports.values()].some(
    ({ lightsDriverType: { cw, ww } }) => cw !== 'none' || ww !== 'none',
  );
  return 2 * Number(showsColors(device)) + Number(device.isConfigKnown && hasWhite);
}

/** The identifier of the set that a device leads: its digest and the set's number. */
export function uuidOfSet(deviceCode: string, groupIndex: number): string {
  return `${digestOf(deviceCode)}${hexOf([groupIndex]).toUpperCase()}`;
}

/**
 * The device that leads a set. The set's identifier begins with the digest of its leader, which may not have told its
 * role yet. What devices tell is only the second choice: another member may still tell of a set that it has led
 * before.
 */
export function leaderAmong(devices: readonly Device[], groupUuid: string): Device | undefined {
  return (
    devices.find(({ code }) => groupUuid.startsWith(digestOf(code))) ??
    devices.find(({ status }) => status?.role === 'leader')
  );
}

function digestOf(deviceCode: string): string {
  return hexOf(md5(new TextEncoder().encode(deviceCode))).toUpperCase();
}
