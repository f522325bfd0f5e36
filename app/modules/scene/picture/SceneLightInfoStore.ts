import { integer, type JsonReader, map, record } from '../../../cloud/json';
import { logWarn } from '../../../shell/log';
import { type Preferences, preference } from '../../../shell/preferences';

/** How a controller's page shows its light while the controller can't be asked. */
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

/** Remembers the light of each scene controller by the controller's code. */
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

  #all(): Record<string, unknown> {
    try {
      return map(JSON.parse(this.#stored.get()));
    } catch (error) {
      logWarn('SceneLightInfoStore', `begins anew: ${error}`);
      return {};
    }
  }
}
