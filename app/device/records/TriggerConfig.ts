import { defaultLightsConfig, type LightsConfigData } from './LightsConfigData';

/** What channels do while a vehicle gives a signal. The signals are left, right, brake and reverse. */
export interface TriggerConfig {
  /** The trigger is off: the signal changes nothing. */
  useDefaultLightingEffect: boolean;
  /** Bits of the channels that it lights. */
  ports: number;
  /** In seconds. */
  lightingEffectDuration: number;
  lights: LightsConfigData;
}

export const TRIGGER_COUNT = 4;

export const defaultTriggerConfig = (): TriggerConfig => ({
  useDefaultLightingEffect: true,
  ports: 0,
  lightingEffectDuration: 0,
  lights: defaultLightsConfig(),
});
