import { runInAction } from 'mobx';
import { EndOfBytesException } from '../../base/ByteReader';
import { TavikParseException } from '../command/DeviceExceptions';
import { ALL_PORTS, type CommandTarget } from '../operations/CommandTarget';
import type { DeviceOperations } from '../operations/DeviceOperations';
import { getLightsConfigData, resolvePortIds } from '../operations/lightsConfig';
import type { OperationContext, ReplyForm, Step } from '../operations/Operation';
import { operations, type SingleOperation } from '../operations/operations';
import { type Edit, edit, PendingChanges } from '../operations/PendingChanges';
import type { DeviceController } from './DeviceController';
import { placeOf } from './lightsAt';

/** Where an operation is run. */
export interface OperationScope {
  readonly controller: DeviceController;
  readonly target: CommandTarget;
  /** A group of the mesh network that gets the command at once, with its other members. */
  readonly meshGroup?: { address: number; others: readonly DeviceController[] };
}

const pendingChanges = new PendingChanges();

/** A step as one device takes it: with its ports in front of the arguments. */
interface Plan {
  step: Step<unknown>;
  args: readonly number[];
  target: CommandTarget;
  edits: readonly Edit[];
}

export async function runOperation<Name extends SingleOperation>(
  name: Name,
  args: Parameters<DeviceOperations[Name]>,
  { controller, target, meshGroup }: OperationScope,
): Promise<unknown> {
  const plan = planFor(name, args, controller, target);
  if (!plan) return undefined;
  const others = meshGroup?.others.map((other) => planFor(name, args, other, target)) ?? [];
  const edits = [plan, ...others].flatMap((each) => each?.edits ?? []);
  return pendingChanges.during(edits, () => send(name, plan, controller, meshGroup?.address));
}

function planFor<Name extends SingleOperation>(
  name: Name,
  args: Parameters<DeviceOperations[Name]>,
  controller: DeviceController,
  target: CommandTarget,
): Plan | undefined {
  const { device, family } = controller;
  const place = placeOf(controller, target);
  const portIds = resolvePortIds(device.config, place);
  const context: OperationContext = {
    device,
    linkKind: device.linkKind,
    get lights() {
      return getLightsConfigData(device.config, portIds[0]);
    },
  };
  const row = (family.operations[name] ?? operations[name]) as unknown as AnyOperation;
  const step = row(context, ...args);
  if (!step) return undefined;

  const changed = step.everyPort
    ? resolvePortIds(device.config, { ...place, ports: ALL_PORTS })
    : portIds;
  const edits = [...(step.edits ?? [])];
  if (step.lights || step.lfx || step.related) {
    for (const id of changed) {
      const lights = getLightsConfigData(device.config, id);
      if (step.lights) edits.push(edit(lights, step.lights));
      if (step.lfx) edits.push(edit(lights.lfx, step.lfx));
      if (step.related) edits.push(edit(lights.lfx, step.related));
    }
  }
  const namesPort = family.namesPort.has(name);
  // What isn't about the lights is for the controller itself, unless a sub-device is named.
  const isForLights = namesPort || step.lights || step.lfx;
  return {
    step,
    args: namesPort ? [family.portByte?.(place.ports) ?? place.ports, ...step.args] : step.args,
    target: isForLights ? place : target,
    edits,
  };
}

type AnyOperation = (context: OperationContext, ...args: unknown[]) => Step<unknown> | undefined;

async function send(
  name: SingleOperation,
  { step, args, target, edits }: Plan,
  controller: DeviceController,
  destination: number | undefined,
): Promise<unknown> {
  if (!step.command) return step.result;
  const options = { target, withKey: !step.plain, destination };
  if (step.reply) {
    const { timeoutMs, signal } = step.reply;
    const reply = controller.request(step.command, args, { ...options, timeoutMs, signal });
    return readReply(reply, step.reply);
  }
  const item = typeof step.replacedBy === 'object' ? step.replacedBy.item : '';
  const place = [name, item, target.ports, target.subDevice, destination].join();
  await controller.send(
    step.command,
    args,
    options,
    step.replacedBy === 'none' ? undefined : place,
  );
  if (edits.length > 0) controller.noteChange();
  return step.result;
}

async function readReply(reply: Promise<Uint8Array>, form: ReplyForm<unknown>): Promise<unknown> {
  try {
    const bytes = await reply;
    return runInAction(() => form.read(bytes));
  } catch (error) {
    if (form.orElse) return form.orElse(error);
    if (error instanceof EndOfBytesException) throw new TavikParseException(error.message);
    throw error;
  }
}
