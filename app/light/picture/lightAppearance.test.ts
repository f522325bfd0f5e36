/*
 * Checks the path from a light's settings to pixels: lightAppearance turns settings and model into
 * a look, stripEffect makes it drawable, and drawStrip writes it as RGBA bytes. Two tests go
 * through lists of effects and collect those that stay dark, while the others pin brightness,
 * pace, direction and the order of a loop. Settings are changed in place, so within a test later
 * checks build on earlier ones.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { simulatedSpectrum } from '../../base/simulatedSpectrum';
import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import { builtInModels } from '../../device/discovery/discoveryFixture';
import { effectsOf } from '../../device/families/effectsOf';
import type { Effect } from '../../device/families/FamilyDescription';
import { families } from '../../device/families/familyOf';
import { defaultLightDriver, lightDrivers } from '../../device/records/LightDriverTypeParam';
import { defaultLightsConfig } from '../../device/records/LightsConfigData';
import { lightAppearance } from './lightAppearance';
import { playedEffect } from './playedEffect';
import { atRest, stepsAt } from './strip/Motion';
import { drawStrip, movementOf, type StripMoment, stripEffect } from './strip/stripEffect';
import { stripShaders } from './strip/stripShaders';

const moment: StripMoment = { step: 0, spectrum: simulatedSpectrum(2), brightness: 1 };
const strip = builtInModels.modelOf(31);
const matrix = builtInModels.modelOf(158);

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

/**
 * Variants are keyed by model number, and object keys are strings, so they become numbers again
 * before modelOf gets them.
 */
const described = families.flatMap(({ name, models, variants }) =>
  [...models, ...Object.keys(variants).map(Number)].map((id) => [name, id] as const),
);

test('pictures that stand still show a light that is lit, however fast it runs', () => {
  const lights = defaultLightsConfig();
  const isDark = (model: DeviceModel) => (effect: Effect) => {
    Object.assign(lights.lfx, { modeType: effect.mode, modeId: effect.number });
    const pixels = new Uint8ClampedArray(60 * 4);
    const { pace, ...look } = lightAppearance(lights, model);
    const step = stepsAt({ ...atRest, pace }, 1);
    drawStrip(stripEffect(look.effect), { ...moment, step }, pixels);
    // Every fourth byte is alpha and doesn't count. A picture whose color bytes reach at most 63
    // is dark; a single 64 makes it lit.
    return pixels.every((level, at) => at % 4 === 3 || level < 64);
  };
  const dark = [31, 121].map(builtInModels.modelOf).flatMap((model) => {
    const lists = effectsOf(model, defaultLightDriver);
    return lists.flatMap(({ effects }) => effects.filter(isDark(model)));
  });
  // The one effect that may be dark at this moment. Another that is dark then fails here by its
  // name.
  expect(dark.map(({ name }) => name)).toEqual(['Lightning']);
});

test.each(described)('every effect of the family %s (model %i) is drawn and lights up', (_, id) => {
  const model = builtInModels.modelOf(id);
  const lights = defaultLightsConfig();
  for (const drivers of lightDrivers) {
    lights.lightsDriverType = drivers;
    for (const { page, effects } of effectsOf(model, drivers)) {
      const strange = effects.filter(
        ({ name }) => !(movementOf(name, page === 'music') in stripShaders),
      );
      expect(strange).toEqual([]);
      const dark = effects.filter(({ mode, number }) => {
        // White modes take their only color from whiteBri and coldWhiteBri, so whiteBri is raised
        // to keep a dim setting from passing for a dark effect.
        Object.assign(lights.lfx, { modeType: mode, modeId: number, whiteBri: 255 });
        const pixels = new Uint8ClampedArray(60 * 4);
        // Looks at 58 moments, steps 0 to 399, because an effect that blinks or runs may be dark
        // at some of them.
        for (let step = 0; step < 400; step += 7) {
          drawStrip(
            stripEffect(lightAppearance(lights, model).effect),
            { ...moment, step },
            pixels,
          );
          if (pixels.some((level, at) => at % 4 < 3 && level > 0)) return false;
        }
        return true;
      });
      expect(dark).toEqual([]);
    }
  }
});

test('white effects are as bright as the slider beside them says', () => {
  const { lfx, ...others } = defaultLightsConfig();
  const brightnessOf = (model: number, brightness: number, whiteLightBrightness: number) => {
    const white = { modeType: 'regularW', modeId: 145, brightness, whiteLightBrightness } as const;
    const lights = { ...others, lfx: { ...lfx, ...white } };
    return lightAppearance(lights, builtInModels.modelOf(model)).brightness;
  };
  // This model has the effect in a list with the common brightness control, so that slider counts:
  // 0.25 + 0.75 * 1 = 1. The white slider would give 0.325.
  expect(brightnessOf(23, 1, 0.1)).toBe(1);
  // Here the white slider counts; the 0.1 of the other would give 0.325.
  expect(brightnessOf(31, 0.1, 1)).toBe(1);
});

test('a light looks as it is set', () => {
  const lights = defaultLightsConfig();
  const pixels = new Uint8ClampedArray(4);

  Object.assign(lights.lfx, { modeType: 'solidColor', solidColor: 0xff0080ff, brightness: 1 });
  const solid = lightAppearance(lights, strip);
  drawStrip(stripEffect(solid.effect), moment, pixels);
  expect([...pixels]).toEqual([0, 0x80, 0xff, 255]);
  expect(solid.pace).toBe(0);

  Object.assign(lights.lfx, { modeType: 'regular', speed: 10, direction: 'backward' });
  // Speed 10 gives 40 / (11 - 10) = 40 steps a second.
  expect(lightAppearance(lights, strip)).toMatchObject({ pace: 40, reversed: true });
  lights.lfx.isPlaying = false;
  expect(lightAppearance(lights, strip).pace).toBe(0);

  // What runs from the center knows neither.
  Object.assign(lights.lfx, { modeId: 14, direction: 'forward' });
  expect(lightAppearance(lights, matrix).direction).toBe('mirrorInward');

  // The same number is another effect on a strip without pixels of its own, and on a matrix.
  lights.lfx.modeId = 7;
  const running = lightAppearance(lights, strip).effect.name;
  expect(lightAppearance(lights, matrix).effect.name).not.toBe(running);
  // Mode and number stay as they are, so another name can come only from the effects listed for
  // this driver type.
  lights.lightsDriverType = lightDrivers.find(({ color }) => color === 'pwm') ?? defaultLightDriver;
  expect(lightAppearance(lights, strip).effect.name).not.toBe(running);
});

test('all that show a light go through its loop together, beginning with what it plays', () => {
  const lights = defaultLightsConfig();
  const shown = () => playedEffect(lights, strip);
  lights.lfx.modeId = 145;
  lights.lfxLoopMode = 'regular';
  expect(shown()).toEqual({ modeType: 'regular', modeId: 145 });
  vi.advanceTimersByTime(21_000);
  // Two readings at one moment agree: asking doesn't move the loop on. After 145 it continues with
  // 1.
  expect([shown(), shown()]).toEqual([1, 1].map((modeId) => ({ modeType: 'regular', modeId })));

  const favorites = [
    { modeType: 'regularW', modeId: 3 },
    { modeType: 'regular', modeId: 9 },
  ] as const;
  lights.favLfxModeIds = favorites.map((lfxMode, favId) => ({ favId, lfxMode }));
  // The new loop begins with its first favorite although 21 seconds have passed already. The
  // duration counts seconds, so 5000 ms lead to the second.
  Object.assign(lights, { lfxLoopMode: 'favorite', lfxDurationInLoop: 5 });
  expect(shown()).toEqual(favorites[0]);
  vi.advanceTimersByTime(5000);
  expect(shown()).toEqual(favorites[1]);
});
