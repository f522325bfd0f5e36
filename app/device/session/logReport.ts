import { logDebug, logInfo } from '../../base/log';
import { familyOf } from '../families/familyOf';
import type { Device } from '../records/Device';
import {
  channelText,
  groupText,
  lightsText,
  modelText,
  networkInfoText,
  portActionText,
  subgroupText,
  triggerText,
} from '../records/recordTexts';
import type { DeviceGroup } from './DeviceGroup';

/** Lights on the home page are read every few seconds. */
const EVERY_MS = 60_000;

/** When something of a light was last written. */
const loggedAt = new WeakMap<Device, number>();

/**
 * Writes to the log what a light has just reported, for people who help its owner. Nothing is written where nobody
 * keeps the log.
 */
export function logReport(device: Device): void {
  const now = performance.now();
  if (now - (loggedAt.get(device) ?? Number.NEGATIVE_INFINITY) < EVERY_MS) return;
  loggedAt.set(device, now);
  logInfo('Report', { toString: () => reportText(device) });
  const { networkInfo } = device.config;
  // This names the user's network and account, so only developers of the app get to see it.
  if (networkInfo) {
    logDebug('Report', { toString: () => `deviceNetworkInfo: ${networkInfoText(networkInfo)}` });
  }
}

/** Writes to the log what a light has answered when it was asked for a single thing. */
export const logAnswer = ({ code }: Device, textOf: () => string): void =>
  logInfo('Report', { toString: () => `${code}: ${textOf()}` });

/** Writes to the log which lights change together, when somebody opens the page of a group. */
export const logGroup = ({ uuid, name, model, members }: DeviceGroup, id?: number): void => {
  const devices = members.map(({ device }) => device);
  const text = () => groupText({ id, name, uuid, model, devices });
  logDebug('Group', { toString: () => `${uuid}:\n${text()}` });
};

function reportText({ code, config, model }: Device): string {
  const lightText = familyOf(model).packets.channels ? channelText : lightsText;
  const { ports, timingTasks, triggerConfigs, compoundDevice } = config;
  return [
    code,
    modelText(model),
    `version: ${config.version} ${config.versionName}`,
    ...[...ports].map(([port, lights]) => `port ${port}: ${lightText(lights)}`),
    ...timingTasks.flatMap(({ portActions }) => portActions.map(portActionText)),
    ...triggerConfigs.map((trigger, id) => triggerText(id, trigger)),
    ...(compoundDevice?.subgroups ?? []).map(subgroupText),
  ].join('\n  ');
}
