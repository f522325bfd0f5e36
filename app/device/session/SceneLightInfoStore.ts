import { compareStructural, reaction, runInAction } from 'mobx';
import { integer, type JsonReader, map, readable, record } from '../../base/json';
import { logWarn } from '../../base/log';
import { preference } from '../../shell/preferences';
import { serviceKey } from '../../shell/services';
import { familyOf } from '../families/familyOf';
import { assumedConfig } from '../families/reports';
import type { Device } from '../records/Device';
import { sceneImageValue } from './deviceFeatures';

/** What the page of a light looks like while the light can't be asked. */
export interface SceneLightInfo {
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

type ExtrasOf = (deviceCode: string) => Record<string, unknown> | undefined;

/** What the account's record of a light gets when the light has just been read. */
export function driverExtras(device: Device): Record<string, number> | undefined {
  if (!device.isConfigKnown || !familyOf(device.model).hasScene) return undefined;
  const driver = device.config.ports.get(Number(REPORTING_PORT))?.lightsDriverType;
  return driver && { [DRIVER_EXTRA]: driver.lightDriverType };
}

const driverIn = (extras: Record<string, unknown> | undefined): number | undefined =>
  readable(integer)(extras?.[DRIVER_EXTRA]);

/** Remembers the place that each light is shown in, and how it is driven, by the light's code. */
export class SceneLightInfoStore {
  readonly #stored = preference('scene_ui:scene_light_info', 'string', '{}');
  readonly #extrasOf: ExtrasOf;

  /** `extrasOf` gives what the account's record of a light has besides, and is observed. */
  constructor(extrasOf: ExtrasOf = () => undefined) {
    this.#extrasOf = extrasOf;
  }

  find(deviceCode: string): SceneLightInfo {
    try {
      return readSceneLightInfo(this.#all()[deviceCode] ?? {});
    } catch (error) {
      logWarn('SceneLightInfoStore', `${deviceCode} left out: ${error}`);
      return { sceneImageId: 0, portDriverType: {} };
    }
  }

  /** Keeps what the controller has reported. The result tells when it is stored. */
  async save(deviceCode: string, sceneImageId: number, driverType: number): Promise<void> {
    const { portDriverType } = this.find(deviceCode);
    const info = {
      sceneImageId,
      portDriverType: { ...portDriverType, [REPORTING_PORT]: driverType },
    };
    await this.#stored.set(JSON.stringify({ ...this.#all(), [deviceCode]: info }));
  }

  /** From now on, for as long as the app runs. */
  follow(device: Device): void {
    const { code, model } = device;
    if (!familyOf(model).hasScene) return;
    const assume = (lastDriver: number | undefined) => {
      if (device.isConfigKnown || device.isDriverKnown || lastDriver === undefined) return;
      device.config = assumedConfig({ model, lastDriver });
      device.isDriverKnown = true;
    };
    runInAction(() => assume(this.find(code).portDriverType[REPORTING_PORT]));
    // The light may have been heard before its user signs in.
    reaction(() => driverIn(this.#extrasOf(code)), assume, { fireImmediately: true });
    const told = () => {
      const driver = device.config.ports.get(Number(REPORTING_PORT))?.lightsDriverType;
      return device.isConfigKnown && driver
        ? ([sceneImageValue(device), driver.lightDriverType] as const)
        : undefined;
    };
    reaction(
      told,
      (news) => {
        if (news) this.save(code, ...news).catch((error) => logWarn('SceneLightInfoStore', error));
      },
      { equals: compareStructural },
    );
  }

  /** The picture of a light, also while it can't be asked. */
  pictureOf(device: Device): number {
    return device.isConfigKnown ? sceneImageValue(device) : this.find(device.code).sceneImageId;
  }

  #all(): Record<string, unknown> {
    try {
      return map(JSON.parse(this.#stored.get()));
    } catch (error) {
      logWarn('SceneLightInfoStore', `begins anew: ${error}`);
      return {};
    }
  }
}

export const SceneLightInfoService = serviceKey<SceneLightInfoStore>('SceneLightInfo');
