import { compareStructural, reaction, runInAction } from 'mobx';
import { integer, type JsonReader, map, record } from '../../base/json';
import { logWarn } from '../../base/log';
import { type Preferences, preference } from '../../shell/preferences';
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

/** Remembers the place that each light is shown in, and how it is driven, by the light's code. */
export class SceneLightInfoStore {
  readonly #stored;

  constructor(preferences?: Preferences) {
    this.#stored = preference('scene_ui:scene_light_info', 'string', '{}', preferences);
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
    const lastDriver = this.find(code).portDriverType[REPORTING_PORT];
    if (!device.isConfigKnown && lastDriver !== undefined) {
      runInAction(() => {
        device.config = assumedConfig({ model, lastDriver });
        device.isDriverKnown = true;
      });
    }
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
