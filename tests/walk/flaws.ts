import { isDeepStrictEqual } from 'node:util';
import type { VirtualController } from '../../virtual/controllers/VirtualController';
import type { Sight, Touch } from './sight';

/** A touch that was made, and where. */
export interface Made {
  touch: Touch;
  isMet: boolean;
  isOther: boolean;
  /** The lights whose page it was. */
  shown: readonly VirtualController[];
  path: string;
  tab: string;
  /** What lights were told meanwhile. */
  told: readonly string[];
  /** What people read before it. */
  toasts: readonly string[];
}

const settingsOf = ({ systemInfo, behavior }: VirtualController['config']) => ({
  ...systemInfo,
  ...behavior,
});

/** Settings that have a row of their own below. */
const fromElsewhere = {
  musicConfig: undefined,
  onOffLfxMode: undefined,
  onOffLfxSpeed: undefined,
  onOffLfxLength: undefined,
};

/** What a light keeps for its owner, and how people change it: "/tarnel DIY: button Red". */
const keptThings: Record<string, readonly [of: (light: VirtualController) => unknown, by: RegExp]> =
  {
    'own effects': [
      ({ config }) =>
        [...config.ports.values()].map(({ lfx }) => [lfx.diy, lfx.diyGradientLfx.gradientColors]),
      /DIY: (button|slider)/,
    ],
    favorites: [
      ({ config, memory }) => [
        [...config.ports.values()].map(({ favLfxModeIds }) => favLfxModeIds),
        [...memory.favorites],
      ],
      /: button (?!My Favorite$).*(favorite|Done|Remove|OK|Delete|Save)/i,
    ],
    timers: [({ config }) => config.timingTasks, /timer.*: (button|switch|slider|radio)/],
    triggers: [
      ({ config, memory }) => [config.triggers, config.triggerConfigs, memory.signals],
      /(trigger|signal|control|Triggers).*: (button|switch|slider|radio)/,
    ],
    scenes: [
      ({ memory }) => [[...memory.looks], memory.scenes, memory.playlists],
      /(scene|playlist|Scenes|Playlist|Creative).*: button/,
    ],
    'music layout': [
      ({ config }) => config.behavior?.musicConfig,
      /(\/settings\/music |Music): button (OK|Save)|music\/config.*: (button|slider|radio)/,
    ],
    wiring: [
      ({ config }) => [
        config.ledPanelLayout,
        [...config.ports.values()].map((port) => [port.colorChannelOrder, port.lightsDriverType]),
      ],
      /(color|lightType|layout|calibration|settings|config).*: (button|switch|slider|radio)/,
    ],
    'way to come on': [
      ({ config }) => {
        const { onOffLfxMode, onOffLfxSpeed, onOffLfxLength } = settingsOf(config);
        return [onOffLfxMode, onOffLfxSpeed, onOffLfxLength];
      },
      /on_off_setting.*: button Save/,
    ],
    settings: [
      ({ config, memory: { password, artNet, welcomeLights }, name }) => [
        { ...settingsOf(config), ...fromElsewhere },
        [name, password, artNet, welcomeLights],
      ],
      /(settings|universal).*: (button|switch|slider|radio)/,
    ],
  };

const shownBy = ({ config, lamps }: VirtualController) => [
  [...config.ports.values()].map(({ lfx, isLightOn }) => ({ ...lfx, isLightOn })),
  [...lamps.values()].map((lamp) => [...lamp.config.ports.values()]),
];

export interface Kept {
  things: Record<string, unknown>;
  look: unknown;
}

export const keptBy = (light: VirtualController): Kept =>
  structuredClone({
    things: Object.fromEntries(Object.entries(keptThings).map(([name, [of]]) => [name, of(light)])),
    look: shownBy(light),
  });

/** "0 speed: 10 → 4" */
function firstDifference(one: unknown, other: unknown): string {
  const inWords = (value: unknown) => String(JSON.stringify(value)).slice(0, 100);
  if (typeof one === 'object' && typeof other === 'object' && one && other) {
    for (const key of new Set([...Object.keys(one), ...Object.keys(other)])) {
      const [was, is] = [one, other].map((each) => (each as Record<string, unknown>)[key]);
      if (!isDeepStrictEqual(was, is)) return `${key} ${firstDifference(was, is)}`;
    }
  }
  return `${inWords(one)} → ${inWords(other)}`;
}

/** What has changed though nobody has touched what changes it. */
export function keptWithoutAsking(
  lights: readonly VirtualController[],
  before: readonly Kept[],
  made: readonly Made[],
  shown: readonly VirtualController[],
): string[] {
  return lights.flatMap((light, index) => {
    const asked = made
      .filter(({ isMet, shown }) => isMet && shown.includes(light))
      .map(({ path, tab, touch }) => `${path} ${tab}: ${touch}`);
    const now = keptBy(light);
    const earlier = before[index] as Kept;
    const isShown = shown.includes(light);
    const flaws = Object.entries(keptThings).flatMap(([name, [, by]]) => {
      const isAsked = asked.some((each) => by.test(each));
      const [was, is] = [earlier.things[name], now.things[name]];
      if (isAsked || isDeepStrictEqual(was, is)) return [];
      return [`${light.name}: ${name} changed, ${firstDifference(was, is)}`];
    });
    if (!isShown && !isDeepStrictEqual(earlier.look, now.look)) {
      flaws.push(`${light.name} was changed, ${firstDifference(earlier.look, now.look)}`);
    }
    return flaws;
  });
}

/** Plays what a tab is for, shows which channel is asked for, or tells the time, some lights together with a timer. */
const PLAYS =
  /setLfxMode|setLfxLoopMode|playOwnEffect|detectLedColorChannel| get|readArt|syncTime|saveTimingTask/;

/** What somebody has sent who only looked. */
export const sentByLooking = (made: readonly Made[]): string[] =>
  made.flatMap(({ touch, told }) =>
    told.filter((each) => !PLAYS.test(each)).map((each) => `${touch}, and that was all: ${each}`),
  );

/** Where nothing gets lost, no light misses a change: another one came later, or it was sent at the wrong time. */
export const falseAlarms = (made: readonly Made[]): string[] =>
  made.flatMap(({ touch, toasts }) =>
    toasts.filter((text) => /didn’t get/.test(text)).map((text) => `Before ${touch}: ${text}`),
  );

/** What the lights of a group show otherwise than the first one. */
export function memberFlaws([first, ...others]: readonly VirtualController[]): string[] {
  const shownBy = (light: VirtualController | undefined) =>
    [...(light?.config.ports.values() ?? [])].map(({ isLightOn, lfxLoopMode, lfx }) => {
      const { modeType, modeId, speed, direction, isPlaying, solidColor } = lfx;
      const color = modeType === 'solidColor' ? solidColor : undefined;
      return { isLightOn, lfxLoopMode, modeType, modeId, speed, direction, isPlaying, color };
    });
  const driversOf = (light: VirtualController | undefined) =>
    [...(light?.config.ports.values() ?? [])].map(({ lightsDriverType }) => lightsDriverType);
  // Members with other drivers can't show the same, and come as near to it as they can.
  const alike = others.filter((other) => isDeepStrictEqual(driversOf(first), driversOf(other)));
  return alike
    .filter((other) => !isDeepStrictEqual(shownBy(first), shownBy(other)))
    .map((other) => `Together, but not alike: ${firstDifference(shownBy(first), shownBy(other))}`);
}

/**
 * Where the page says otherwise than the light does, as far as both can be told without the app's help. A group
 * `isLit` when one of its lights is.
 */
export function flawsOf(
  light: VirtualController,
  { controls }: Sight,
  isLit = light.isOn,
): string[] {
  const [port, ...others] = light.config.ports.values();
  if (!port || others.length > 0 || light.lamps.size > 0) return [];
  const { lfx } = port;
  const isWhite = /W$|white/i.test(lfx.modeType);
  const wanted: Record<string, unknown> = {
    // A color that stands still has none: this is a motor's.
    Speed: /^solid/.test(lfx.modeType) ? undefined : lfx.speed,
    'Effect length': lfx.pixelCount,
    Sensitivity: lfx.rhythmSensitivity,
    Brightness: isWhite ? undefined : `${Math.round(lfx.brightness * 100)}%`,
    'Turn off': isLit,
    'Turn on': !isLit,
    'Pause effect': !lfx.isPlaying,
  };
  return controls.flatMap(({ name, value, isFree }) => {
    const does = wanted[name];
    const shows = /^Turn/.test(name) ? true : value;
    return !isFree || does === undefined || String(does) === String(shows)
      ? []
      : [`${light.name}: page shows ${name} ${shows}, light does ${does}`];
  });
}
