import { logDebug } from '../../base/log';
import { NotConnectedException } from '../command/DeviceExceptions';
import type { DeviceOperations } from '../operations/DeviceOperations';
import type { LightPlace } from '../operations/LightPlace';
import type { Device } from '../records/Device';
import type { LightState } from '../records/LightsConfigData';
import { bindOperations } from './bindOperations';
import type { DeviceController } from './DeviceController';
import type { DeviceGroup } from './DeviceGroup';
import { lightsAt } from './lightsAt';
import { nearestOperations } from './nearestOperations';
import type { OperationScope } from './runOperation';
import { countedLights, showNearest, standsIn, tellNearest } from './standIns';
import { noteChangedAlone } from './ToldChanges';

/** What a page operates: one device or a group, and where in it. */
export type DeviceTarget =
  | { kind: 'single'; controller: DeviceController; at?: LightPlace }
  | { kind: 'group'; group: DeviceGroup; at?: LightPlace };

/** The device itself, or all members of the group. */
export function controllersOf(target: DeviceTarget): readonly DeviceController[] {
  return target.kind === 'single' ? [target.controller] : target.group.members;
}

/** The devices that the phone itself tells a command: the leader of a set passes it on to the others. */
export function listenersOf(target: DeviceTarget): readonly DeviceController[] {
  const leader = leaderOf(target);
  return leader ? [leader] : controllersOf(target);
}

/** The device that stands for the whole target: a single device itself, or the leader of a set. */
export function leaderOf(target: DeviceTarget): DeviceController | undefined {
  if (target.kind === 'single') return target.controller;
  return target.group.kind === 'set' ? target.group.leader : undefined;
}

/** Whether a command can leave now. In a plain group, each member has to hear it from the phone. */
export function isReady(target: DeviceTarget): boolean {
  const isMemberReady = ({ device }: DeviceController) => device.link === 'ready';
  const leader = leaderOf(target);
  if (leader) return isMemberReady(leader);
  const members = controllersOf(target);
  if (target.kind === 'group' && target.group.kind === 'mesh') return members.some(isMemberReady);
  const present = members.filter(({ device }) => device.isOnline && !device.needsFirmware);
  return present.length > 0 && present.every(isMemberReady);
}

/**
 * Runs once for each command that leaves. `reached` are the records of all that hear it: one member
 * of a plain group, all of a mesh group. Conditions on what a light plays stand in here, and commands
 * start together, in order; if one waited for another, the next value of a drag got between them:
 *
 *     light.change((device, reached) =>
 *       Promise.all([
 *         reached.some(({ lfx }) => lfx.modeType !== mode) && device.setLfxMode(mode, 1),
 *         device.setLfxSpeed(5),
 *       ]),
 *     )
 *
 * `isSure` tells whether the records can be relied on. What somebody asks for is left out only then.
 */
export type LightAction = (
  device: DeviceOperations,
  reached: readonly LightState[],
  isSure: boolean,
) => Promise<unknown>;

/**
 * Has the target do something: the device, the leader of a group, every connected member, or the
 * whole mesh group with one message. A member that fails doesn't keep the others from hearing.
 *
 *     await runOnTarget(target, (device) => device.setLightsBrightness(0.5));
 */
export async function runOnTarget(target: DeviceTarget, action: LightAction): Promise<void> {
  const { at } = target;
  const run = (member: DeviceController) =>
    action(member.at(at), lightsAt(member, at), member.isFresh);
  if (target.kind === 'single') {
    await run(target.controller);
    return;
  }
  const { group } = target;
  if (group.kind !== 'mesh' && group.connectedMembers.length === 0) {
    throw new NotConnectedException();
  }
  if (group.kind === 'mesh') {
    // Members that lack what the others show have the nearest to it instead. If their records counted, the group
    // would be told its effect again, and they would go dark.
    const reached = group.members.filter((member) => !standsIn(member, group, at));
    const areSure = group.members.map(({ isFresh }) => isFresh);
    await action(
      bindOperations(meshGroupScope(group, at)),
      reached.flatMap((member) => lightsAt(member, at)),
      reached.length < areSure.length || areSure.every(Boolean),
    );
    // Not awaited: a slider's next step would wait for them.
    group.messenger?.stayFor(showNearest(group, at));
  } else if (group.kind === 'set') {
    // While nobody knows which member leads the others, the first that answers is told.
    const leader = group.leader ?? group.connectedMembers[0];
    if (leader) await run(leader);
  } else {
    await onEveryConnectedMember(group, (member) => runOnMember(group, member, action, at));
  }
}

/** Has one member of a group do something by itself, as near to what the others show as it can. */
export async function runOnMember(
  group: DeviceGroup,
  member: DeviceController,
  action: LightAction,
  at?: LightPlace,
): Promise<void> {
  const { device } = member;
  const reached = countedLights(member, group, at);
  if (group.kind === 'mesh') {
    const begunAt = performance.now();
    const through = device.link === 'ready' ? undefined : group.messenger;
    await action(bindOperations({ controller: member, place: at ?? {}, through }), reached, false);
    await tellNearest(member, group, at);
    // A message for one member takes longer than a message for all. If people have chosen something else for the group
    // meanwhile, the member is told that again.
    group.told.noteMissed(device, begunAt);
    return;
  }
  const isSure = !standsIn(member, group, at) && member.isFresh;
  await Promise.all([
    action(nearestOperations(member, group, at), reached, isSure),
    tellNearest(member, group, at),
  ]);
}

/**
 * Remembers what people ask of a group, for members that are away. The action gets no records to decide by: nobody
 * knows what those members will play when they are back.
 */
export function noteAsked(target: DeviceTarget, action: LightAction): void {
  if (target.kind === 'single') {
    noteChangedAlone(target.controller.device);
    return;
  }
  const { kind, members, told, connectedMembers } = target.group;
  // What none of them can hear isn't told later either: people read that it hasn't arrived.
  if (kind === 'set' || connectedMembers.length === 0) return;
  // A light of a mesh needs no link to hear what its group is told.
  const isAway = (device: Device) =>
    kind === 'mesh' ? !device.isOnline || told.isMissedBy(device) : !device.takesCommands;
  const away = members.map(({ device }) => device).filter(isAway);
  const note = async () => action(told.noting(target.at, away), [], false);
  note().catch((error) => logDebug('noteAsked', error));
}

/** Some members of a group failed where the others didn't. */
export class MembersFailedException extends AggregateError {
  override name = 'MembersFailedException';
  readonly failures: ReadonlyMap<DeviceController, unknown>;

  constructor(failures: ReadonlyMap<DeviceController, unknown>) {
    super([...failures.values()], [...failures.values()].join(', '));
    this.failures = failures;
  }
}

/**
 * Runs for all members at once, beginning with the one that is shown for all: others may have to come near to it. A
 * failure counts only after all have ended.
 */
async function onEveryConnectedMember(
  group: DeviceGroup,
  action: (member: DeviceController) => Promise<unknown>,
): Promise<void> {
  const failures = new Map<DeviceController, unknown>();
  const act = (member: DeviceController) =>
    action(member).catch((error) => failures.set(member, error));
  const isShown = (member: DeviceController) => Number(member === group.shownMember);
  const members = group.connectedMembers.toSorted((one, other) => isShown(other) - isShown(one));
  await Promise.all(members.map(act));
  if (failures.size > 0) throw new MembersFailedException(failures);
}

/**
 * Operations that wait for the first device that is back. They leave before all else that waits for it. In a mesh
 * group, that member passes them on to the others.
 */
export function operationsThrough(
  controller: DeviceController,
  target: DeviceTarget,
): DeviceOperations {
  const isInMesh = target.kind === 'group' && target.group.kind === 'mesh';
  const scope = isInMesh
    ? meshGroupScope(target.group, target.at, controller)
    : { controller, place: target.at ?? {} };
  return bindOperations({ ...scope, goesFirst: true });
}

function meshGroupScope(
  group: DeviceGroup,
  place: LightPlace = {},
  controller = group.messenger ?? group.members[0],
): OperationScope {
  if (!controller || group.meshAddress === undefined) throw new Error('The group has no members');
  const others = group.members.filter((member) => member !== controller);
  return { controller, place, meshGroup: { address: group.meshAddress, others } };
}
