import type { LightsConfigData } from '../records/LightsConfigData';
import type { OperationContext, SomeOperations, Step } from './Operation';
import { type Edit, edit } from './PendingChanges';

/** What controllers with several channels do that no others can. */
export const severalChannelsOperations = {
  storeSceneSlot: (_, slot) => ({ command: 'storeScene', args: [slot], topic: 'none' }),

  applySceneSlot: ({ device: { config } }, slot) => ({
    command: 'recallScene',
    args: [slot],
    edits: [edit(config, { sceneLoopOn: false })],
    readsBack: true,
  }),

  setSceneLoop: ({ device: { config } }, sceneLoopOn) => ({
    command: 'loopScenes',
    args: [Number(sceneLoopOn)],
    edits: [edit(config, { sceneLoopOn })],
  }),

  copyChannelSettings: (context, to) => copyStep(context, to, to),

  configWallLight: ({ device: { config } }, strips, adapters) => ({
    command: 'configWallLight',
    args: [strips, adapters],
    edits: [edit(config, { extra: [strips, adapters] })],
  }),

  sendTriggerConfiguration(context, values) {
    const config = triggerOf(context);
    const { useDefaultLightingEffect, ports, lightingEffectDuration } = { ...config, ...values };
    return {
      command: 'configTrigger',
      args: [
        context.trigger ?? 0,
        Number(!useDefaultLightingEffect),
        ports,
        lightingEffectDuration,
      ],
      edits: [edit(config, values)],
    };
  },

  previewTriggerEffect: () => ({ command: 'previewTrigger', args: [] }),

  storeTriggerEffect: ({ trigger = 0 }) => ({ command: 'saveTrigger', args: [trigger] }),

  leaveTriggerPreview: ({ lights }, stored) => ({
    command: 'endTriggerPreview',
    args: [],
    edits: replace(lights, stored),
  }),
} satisfies SomeOperations;

/** Families differ in how they name the channels that take the settings. */
export function copyStep({ device, lights }: OperationContext, to: number, name: number): Step {
  const others = [...device.config.ports].filter(([port]) => port & to);
  return {
    command: 'copyChannel',
    args: [name],
    edits: others.flatMap(([, other]) => replace(other, lights)),
    topic: 'none',
  };
}

function triggerOf({ device, trigger = 0 }: OperationContext) {
  const config = device.config.triggerConfigs[trigger];
  if (!config) throw new RangeError(`There is no trigger ${trigger}`);
  return config;
}

/** The record and that of its effect stay the same objects. */
function replace(lights: LightsConfigData, { lfx, ...others }: LightsConfigData): Edit[] {
  return [edit(lights, others), edit(lights.lfx, { ...lfx })];
}
