import type { FamilyDescription } from '../families/FamilyDescription';
import { ALL_PORTS, type LightPlace } from '../operations/LightPlace';
import { resolvePortIds } from '../operations/lightsConfig';
import { ALL_SUB_DEVICES } from '../protocol';
import { isAnyLit } from '../records/DeviceConfigData';
import type { LightsConfigData } from '../records/LightsConfigData';
import type { CommandSender } from './CommandSender';

/**
 * The given part of the light. If none is given, that is the whole light, as far as its family has a place for that.
 */
export function placeOf(
  { device, family }: CommandSender,
  { ports, subDevice, trigger }: LightPlace = {},
): FamilyDescription['whole'] {
  if (trigger !== undefined) return { ports: ALL_PORTS, trigger };
  if (ports !== undefined || subDevice !== undefined) return { ports: ports ?? 1, subDevice };
  return device.config.compoundDevice ? family.whole : { ports: family.whole.ports };
}

/**
 * Whether a part of the light is lit. A whole set is as soon as one of its lamps is: they may have been switched one
 * by one.
 */
export function isLitAt(controller: CommandSender, at: LightPlace): boolean {
  const { subDevice, ports } = placeOf(controller, at);
  const isWholeSet = subDevice === ALL_SUB_DEVICES && ports === ALL_PORTS;
  if (isWholeSet) return isAnyLit(controller.device.config);
  return lightsAt(controller, at).some(({ isLightOn }) => isLightOn);
}

/** The records of all ports at a place, for commands that aren't for single ports, such as one for the microphone. */
export function everyLightAt(
  controller: CommandSender,
  place: FamilyDescription['whole'],
): LightsConfigData[] {
  if (place.subDevice === ALL_SUB_DEVICES) return [...controller.device.config.ports.values()];
  return lightsAt(controller, { ...place, ports: ALL_PORTS });
}

/** The records that a command changes there. */
export function lightsAt(controller: CommandSender, at?: LightPlace): LightsConfigData[] {
  const { config } = controller.device;
  if (at?.trigger !== undefined) {
    const trigger = config.triggerConfigs[at.trigger];
    return trigger ? [trigger.lights] : [];
  }
  return resolvePortIds(config, placeOf(controller, at)).flatMap(
    (id) => config.ports.get(id) ?? [],
  );
}
