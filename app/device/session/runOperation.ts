import { runInAction } from 'mobx';
import { EndOfBytesException } from '../../base/ByteReader';
import { TimeoutException } from '../../base/waiting';
import { isTold, TavikParseException } from '../command/DeviceExceptions';
import type { DeviceOperations } from '../operations/DeviceOperations';
import type { LightPlace } from '../operations/LightPlace';
import { getLightsConfigData } from '../operations/lightsConfig';
import type { OperationContext, ReplyForm, Step } from '../operations/Operation';
import { operations, type SingleOperation } from '../operations/operations';
import { type Edit, edit } from '../operations/PendingChanges';
import type { Lfx } from '../records/Lfx';
import type { CommandSender, SendOptions } from './CommandSender';
import { everyLightAt, lightsAt, placeOf } from './lightsAt';
import { pendingChanges } from './SentChanges';

/** Where an operation is run. */
export interface OperationScope {
  readonly controller: CommandSender;
  readonly place: LightPlace;
  /** The command is for a whole group of the mesh network, which has these members besides. */
  readonly meshGroup?: { address: number; others: readonly CommandSender[] };
  /** Another light of the mesh, which is connected and passes on commands that need no answer. */
  readonly through?: CommandSender | undefined;
  /** The command leaves before all others that still wait until the controller has proved itself, or has been read. */
  readonly goesFirst?: boolean;
  /** The app does it by itself. People have changed nothing, so nobody tells them what the light misses. */
  readonly isUnasked?: boolean;
  /** The record changes, but the light isn't told. */
  readonly isOnlyNoted?: boolean;
}

/** A step as one device takes it: with its ports in front of the arguments. */
interface Plan {
  step: Step<unknown>;
  args: readonly number[];
  place: LightPlace;
  edits: readonly Edit[];
}

export async function runOperation<Name extends SingleOperation>(
  operation: Name,
  args: Parameters<DeviceOperations[Name]>,
  { controller, place, meshGroup, through, goesFirst, isUnasked, isOnlyNoted }: OperationScope,
): Promise<unknown> {
  const plan = planFor(operation, args, controller, place);
  if (!plan) return undefined;
  const { step } = plan;
  if (step.isPassing && step.command) {
    // Such a command changes nothing that other phones or the next report could tell of.
    const options = { place: plan.place, withKey: !step.plain, isPassing: true };
    await controller.send(step.command, plan.args, options);
    return undefined;
  }
  const others = meshGroup?.others.map((other) => planFor(operation, args, other, place)) ?? [];
  const change = pendingChanges.begin([plan, ...others].flatMap((each) => each?.edits ?? []));
  const recipient = through
    ? { light: controller.device.code }
    : meshGroup && { group: meshGroup.address };
  const topic = topicOf(operation, plan, recipient);
  let result = step.result;
  await controller.changes.send({
    change,
    topic,
    place: plan.place,
    isQuestion: operation.startsWith('get'),
    isPower: operation === 'turnOnOff',
    isUnasked,
    async send() {
      if (!step.command || isOnlyNoted) return 'taken';
      const options = { place: plan.place, withKey: !step.plain, recipient, goesFirst };
      if (!step.reply) {
        try {
          const outcome = await (through ?? controller).send(
            step.command,
            plan.args,
            options,
            topic,
          );
          if (meshGroup) {
            // Other phones may be showing any of these lights.
            for (const { changes } of meshGroup.others) changes.announce(change);
            // The report of one light says nothing of the others.
            return 'taken';
          }
          return step.isConfirmedByReport ? 'unknown' : outcome;
        } catch (error) {
          // The link has ended while the command was on its way. If the light is back at once, it reports.
          if (controller.isAwaited && change.fields.size > 0 && !isTold(error)) return 'unknown';
          throw error;
        }
      }
      const { timeoutMs, isOptional, isUpToUser, signal } = step.reply;
      const waiting = { ...options, timeoutMs, isOptional: isOptional || isUpToUser, signal };
      const reply = controller.request(step.command, plan.args, waiting);
      result = await readReply(reply, step.reply, controller);
      return 'taken';
    },
  });
  if (step.readsBack) controller.changes.readSoon();
  return result;
}

/** What an operation changes in a light's record, by the names there. */
export const fieldsOf = <Name extends SingleOperation>(
  operation: Name,
  args: Parameters<DeviceOperations[Name]>,
  { controller, place }: OperationScope,
): string[] =>
  planFor(operation, args, controller, place)?.edits.flatMap(({ values }) => Object.keys(values)) ??
  [];

/** A command that waits gives way to a newer one of the same topic. */
function topicOf(
  operation: SingleOperation,
  { step, place: { ports, subDevice, trigger } }: Plan,
  recipient: SendOptions['recipient'],
): string | undefined {
  if (step.topic === 'none') return undefined;
  const item = step.topic?.item ?? '';
  return [operation, item, ports, subDevice, trigger, recipient?.group, recipient?.light].join();
}

function planFor<Name extends SingleOperation>(
  name: Name,
  args: Parameters<DeviceOperations[Name]>,
  controller: CommandSender,
  at: LightPlace,
): Plan | undefined {
  const { device, family } = controller;
  const place = placeOf(controller, at);
  const reached = lightsAt(controller, place);
  const { trigger } = place;
  const context: OperationContext = {
    device,
    ports: place.ports,
    trigger,
    get lights() {
      return reached[0] ?? getLightsConfigData(device.config);
    },
  };
  const rowOf = (each: SingleOperation) =>
    (family.operations[each] ?? operations[each]) as unknown as AnyOperation;
  let step = rowOf(name)(context, ...args);
  if (!step) return undefined;
  if (trigger !== undefined && step.lfx) {
    const lights = { ...context.lights, lfx: { ...context.lights.lfx, ...step.lfx } };
    // Only the whole of a trigger's light can be shown.
    step = { ...step, ...rowOf('previewTriggerEffect')({ ...context, lights }) };
  }

  const changed = step.everyPort ? everyLightAt(controller, place) : reached;
  const edits = [...(step.edits ?? [])];
  if (step.lights || step.lfx || step.readsBack) {
    for (const lights of changed) {
      if (step.readsBack) edits.push(recalled(lights.lfx, step.lfx));
      if (step.lights) edits.push(edit(lights, step.lights));
      if (step.lfx) edits.push(edit(lights.lfx, step.lfx));
    }
  }
  const { status, link } = device;
  if (step.lights?.isLightOn !== undefined && link !== 'ready') {
    // The command went by way of other lights, and what this one last told everyone is old now.
    const power = { powerKnown: true, powerOn: step.lights.isLightOn };
    const told = status && { status: { ...status, ...power } };
    edits.push(edit(device, { ...told, isUnheard: false, leftAt: performance.now() }));
  }
  const namesPort = trigger === undefined && family.namesPort.has(name);
  const { compoundDevice } = device.config;
  // A leader remembers which lamps were set last. To switch some on or off doesn't count.
  const isSet = namesPort && name !== 'turnOnOff';
  if (compoundDevice && isSet && place.subDevice !== undefined) {
    const current = { currentAddress: place.subDevice, currentPort: place.ports };
    edits.push({ ...edit(compoundDevice, current), isGuess: true });
  }
  // What isn't about the lights is for the controller itself, unless a sub-device is named.
  const isForLights = namesPort || step.lights || step.lfx;
  return {
    step,
    args: namesPort ? [family.portByte?.(place.ports) ?? place.ports, ...step.args] : step.args,
    place: isForLights ? place : at,
    edits,
  };
}

/** What is recalled takes the place of all that was set before, and nobody knows yet what it is. */
function recalled(lfx: Lfx, known: Partial<Lfx> = {}): Edit {
  const others = Object.entries(lfx).filter(([name]) => !(name in known));
  return { ...edit(lfx, Object.fromEntries(others)), isGuess: true };
}

type AnyOperation = (context: OperationContext, ...args: unknown[]) => Step<unknown> | undefined;

async function readReply(
  reply: Promise<Uint8Array>,
  form: ReplyForm<unknown>,
  controller: CommandSender,
): Promise<unknown> {
  try {
    const bytes = await reply;
    return runInAction(() => form.read(bytes));
  } catch (error) {
    if (form.isOptional && error instanceof TimeoutException) {
      if (form.isReadIfSilent) await controller.readConfiguration();
      return undefined;
    }
    if (form.orElse) return form.orElse(error);
    if (error instanceof EndOfBytesException) throw new TavikParseException(error.message);
    throw error;
  }
}
