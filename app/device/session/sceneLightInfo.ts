import { compareStructural, reaction, runInAction } from 'mobx';
import { integer, type JsonReader, map, readable, record } from '../../base/json';
import { logWarn } from '../../base/log';
import { preference } from '../../shell/preferences';
import { familyOf } from '../families/familyOf';
import { assumedConfig } from '../families/reports';
import type { Device } from '../records/Device';
import { sceneImageValue } from './deviceFeatures';

/** What the page of a light looks like while the light can't be asked. */
interface SceneLightInfo {
  sceneImageId: number;
  /** How each port drives its light, by the number of the port. */
  portDriverType: Record<string, number>;
}

const readDriverTypes: JsonReader<Record<string, number>> = (json) =>
  Object.fromEntries(Object.entries(map(json ?? {})).map(([port, type]) => [port, integer(type)]));

const readSceneLightInfo = record<SceneLightInfo>({
  sceneImageId: (json) => integer(json ?? 0),
  portDriverType: readDriverTypes,
});

/** The only port that reports how it drives its light. */
const REPORTING_PORT = '1';

/**
 * Under this name, the account's record of a light tells how it is driven: the user's other phones then know its
 * pages before they have asked the light.
 */
const DRIVER_EXTRA = 'lightDriverType';

/** What the account's record of a light gets when the light has just been read. */
export function driverExtras(device: Device): Record<string, number> | undefined {
  if (!device.isConfigKnown || !familyOf(device.model).hasScene) return undefined;
  const driver = device.config.ports.get(Number(REPORTING_PORT))?.lightsDriverType;
  return driver && { [DRIVER_EXTRA]: driver.lightDriverType };
}

/** The place that each light is shown in, and how it is driven, by the light's code. */
const stored = preference('scene_ui:scene_light_info', 'string', '{}');

function readAll(): Record<string, unknown> {
  try {
    return map(JSON.parse(stored.get()));
  } catch (error) {
    logWarn('SceneLightInfoStore', `begins anew: ${error}`);
    return {};
  }
}

export function findSceneLightInfo(deviceCode: string): SceneLightInfo {
  try {
    return readSceneLightInfo(readAll()[deviceCode] ?? {});
  } catch (error) {
    logWarn('SceneLightInfoStore', `${deviceCode} left out: ${error}`);
    return { sceneImageId: 0, portDriverType: {} };
  }
}

/** Keeps what the controller has reported. The result tells when it is stored. */
export async function saveSceneLightInfo(
  deviceCode: string,
  sceneImageId: number,
  driverType: number,
): Promise<void> {
  const { portDriverType } = findSceneLightInfo(deviceCode);
  const info = {
    sceneImageId,
    portDriverType: { ...portDriverType, [REPORTING_PORT]: driverType },
  };
  await stored.set(JSON.stringify({ ...readAll(), [deviceCode]: info }));
}

/**
 * Remembers this of a light for as long as the app runs. `extras` gives what the account's record of the light has
 * besides, and is observed.
 */
export function followSceneLight(
  device: Device,
  extras: () => Record<string, unknown> | undefined,
): void {
  const { code, model } = device;
  if (!familyOf(model).hasScene) return;
  const assume = (lastDriver: number | undefined) => {
    if (device.isConfigKnown || device.isDriverKnown || lastDriver === undefined) return;
    device.config = assumedConfig({ model, lastDriver });
    device.isDriverKnown = true;
  };
  runInAction(() => assume(findSceneLightInfo(code).portDriverType[REPORTING_PORT]));
  // The light may have been heard before its user signs in.
  reaction(() => readable(integer)(extras()?.[DRIVER_EXTRA]), assume, { fireImmediately: true });
  const told = () => {
    const driver = device.config.ports.get(Number(REPORTING_PORT))?.lightsDriverType;
    return device.isConfigKnown && driver
      ? ([sceneImageValue(device), driver.lightDriverType] as const)
      : undefined;
  };
  reaction(
    told,
    (news) => {
      if (!news) return;
      saveSceneLightInfo(code, ...news).catch((error) => logWarn('SceneLightInfoStore', error));
    },
    { equals: compareStructural },
  );
}

/** The picture of a light, also while it can't be asked. */
export const sceneImageOf = (device: Device): number =>
  device.isConfigKnown ? sceneImageValue(device) : findSceneLightInfo(device.code).sceneImageId;
