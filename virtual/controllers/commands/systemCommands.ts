import { randomInt } from 'node:crypto';
import { ByteReader } from '../../../app/base/ByteReader';
import { ByteWriter } from '../../../app/base/ByteWriter';
import { verificationAnswer } from '../../../app/device/protocol';
import { defaultLfx } from '../../../app/device/records/Lfx';
import { PORT_BITS } from '../../wire/numbers';
import { DeviceStartupState, OperationMode, TriggerID, TriggerLfxMode } from '../../wire/values';
import { type CommandTable, Misunderstanding, Refusal } from '../ControllerFamily';
import type { ControllerMemory } from '../ControllerMemory';
import { bytesOfHex, writeNetworkInfo } from '../reportItems';

/** What every controller takes, whether it has lights or not. */
export const systemCommands: CommandTable = {
  getCompositionData: (controller) => controller.report(),
  heartbeat: () => undefined,
  rename: (controller, args) => {
    controller.name = textOf(args);
  },
  configNetwork: async (controller, args) => {
    const reader = new ByteReader(args);
    const ssid = reader.text(reader.u8());
    const password = reader.text(reader.u8());
    const boundUid = reader.text(reader.u8()) || undefined;
    if (!(await controller.joinsWifi(ssid, password))) throw new Refusal('internalError');
    Object.assign(controller.memory, { wifiPassword: password, isInWifi: true });
    controller.config.networkInfo = {
      connectType: 1,
      wifiState: 'sta',
      ssid,
      ipAddr: controller.config.networkInfo?.ipAddr,
      isRemoteAvailable: boundUid !== undefined,
      boundUid,
    };
    const name = new ByteWriter().text(controller.name).toList();
    return [0, 0, 0, ...bytesOfHex(controller.mac), name.length, ...name];
  },
  getNetworkInfo: ({ config }) =>
    config.networkInfo ? writeNetworkInfo(config.networkInfo).toList() : [],
  identify: ({ memory }, [on]) => {
    memory.isIdentifying = on === 1;
    return [memory.place];
  },
  switchOperatingMode: ({ config }, [mode = 0]) => {
    config.operationMode = OperationMode.fromCode(mode, 'regular');
  },
};

/** Proof that the controller is genuine. */
export const proofCommands: CommandTable = {
  verify: ({ memory, clock }, args) => {
    const [weekday = 0, ...time] = args.slice(6);
    clock.set(new ByteReader(time).u24(), weekday);
    const password = new ByteWriter().text(memory.password).toList();
    return [verificationAnswer(args), password.length, ...password];
  },
};

/** For controllers that also have a password, which guards their settings. */
export const accessCommands: CommandTable = {
  ...proofCommands,
  setupAuth: ({ memory }, args) => {
    if (memory.password) throw new Refusal('invalidSyntax');
    memory.password = textOf(args.slice(1));
  },
  resetAuth: ({ memory }, args) => {
    const reader = new ByteReader(args.slice(1));
    checkPermission(memory, reader.text(reader.u8()));
    memory.password = reader.text(reader.u8());
  },
  resetDevice: ({ memory, config, lamps }, args) => {
    checkPermission(memory, textOf(args.slice(2)));
    memory.group = undefined;
    memory.subgroups = [];
    config.compoundDevice = undefined;
    lamps.clear();
    memory.password = '';
    memory.scenes = [];
    for (const port of config.ports.values()) port.lfx = defaultLfx();
  },
  getVerificationCode: async (controller, [, low = 0, high = 0]) => {
    const pressed = await controller.awaitButton(1000 * ((high << 8) | low));
    if (!pressed) throw new Refusal('notFound');
    const code = String(randomInt(100_000, 1_000_000));
    controller.memory.verificationCode = code;
    return new ByteWriter().text(code).toList();
  },
};

/** How the controller behaves when it gets power, and by its own buttons. */
export const settingCommands: CommandTable = {
  setStartupState: ({ config: { systemInfo, behavior } }, [code = 0]) => {
    const powerOnState = DeviceStartupState.fromCode(code, 'keepLast');
    if (systemInfo) systemInfo.powerOnState = powerOnState;
    if (behavior) behavior.powerOnState = powerOnState;
  },
  setOnOffLfx: ({ config: { systemInfo, behavior } }, args) => {
    const [, onOffLfxMode = 1, onOffLfxSpeed = 1, high = 0, low = 0] = args;
    const change = { onOffLfxMode, onOffLfxSpeed, onOffLfxLength: (high << 8) | low };
    if (systemInfo) Object.assign(systemInfo, change);
    if (behavior) Object.assign(behavior, change);
  },
  setWhiteLightCoexistWithRGB: ({ config }, [on]) => {
    for (const port of config.ports.values()) port.isWhiteLightCoexistWithRGB = on === 1;
  },
  toggleRemoteControl: ({ config: { systemInfo } }, [on]) => {
    if (systemInfo) systemInfo.isRemoteControlEnabled = on === 1;
  },
  configResetDeviceArgs: ({ config: { systemInfo } }, [off, , count = 5]) => {
    if (systemInfo)
      Object.assign(systemInfo, { isPowerResetEnabled: off === 0, powerResetCount: count });
  },
  toggleSceneImage: ({ config: { systemInfo } }, [high = 0, low = 0]) => {
    if (systemInfo) systemInfo.sceneImageId = (high << 8) | low;
  },
  configWelcomeLights: ({ memory }, [mode = 0, duration = 0]) => {
    memory.welcomeLights = { mode, duration };
  },
  configTrigger: ({ config }, [code = 0, ports = 0, action = 0, value1 = 0, value2 = 0]) => {
    const signal = TriggerID.fromCode(code);
    if (!signal) throw new Misunderstanding();
    config.triggers = config.triggers.filter((trigger) => trigger.signal !== signal);
    config.triggers.push({
      signal,
      ports: PORT_BITS.filter((bit) => (ports & bit) !== 0),
      action: TriggerLfxMode.fromCode(action, 'flash'),
      value1,
      value2,
    });
  },
};

export function textOf(bytes: readonly number[]): string {
  return new ByteReader(bytes).paddedText(bytes.length);
}

/** After a press of its button, the controller's code counts like the password. */
function checkPermission({ password, verificationCode }: ControllerMemory, given: string): void {
  if (given !== password && given !== verificationCode) throw new Refusal('invalidSyntax');
}
