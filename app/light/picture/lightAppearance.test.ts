import { expect, test } from 'vitest';
import {
  diyDimmedStyles,
  diyGradientStyles,
  diyPixelStyles,
  FIREWORK_STYLE,
  regularDimmedEffects,
  regularPixelEffects,
  rhythmDimmedEffects,
  rhythmPixelEffects,
  whiteDimmedEffects,
  whitePixelEffects,
  whiteRhythmDimmedEffects,
  whiteRhythmPixelEffects,
} from '../../device/families/effectNames';
import { defaultLightDriver, lightDrivers } from '../../device/records/LightDriverTypeParam';
import { defaultLightsConfig } from '../../device/records/LightsConfigData';
import { lightAppearance } from './lightAppearance';
import { simulatedSpectrum } from './strip/simulatedSpectrum';
import { drawStrip, movementOf, type StripMoment } from './strip/stripEffect';
import { stripShaders } from './strip/stripShaders';

const moment: StripMoment = { step: 0, spectrum: simulatedSpectrum(2), brightness: 1 };

test('every effect that a page can offer has a movement of its own and lights up', () => {
  const names = [
    ...[regularPixelEffects, regularDimmedEffects, rhythmPixelEffects, rhythmDimmedEffects],
    ...[whitePixelEffects, whiteDimmedEffects, whiteRhythmPixelEffects, whiteRhythmDimmedEffects],
    ...[diyPixelStyles, diyDimmedStyles, diyGradientStyles, [FIREWORK_STYLE]],
  ].flat();
  expect(names.filter((name) => !(movementOf(name) in stripShaders))).toEqual([]);

  const lights = defaultLightsConfig();
  const dark = regularPixelEffects.filter((_, index) => {
    lights.lfx.modeId = index + 1;
    const pixels = new Uint8ClampedArray(60 * 4);
    let light = 0;
    for (let step = 0; step < 400; step += 7) {
      drawStrip(lightAppearance(lights).effect, { ...moment, step }, pixels);
      for (let at = 0; at < pixels.length; at++) if (at % 4 < 3) light += pixels[at] as number;
    }
    return light === 0;
  });
  expect(dark).toEqual([]);
});

test('a light looks as it is set', () => {
  const lights = defaultLightsConfig();
  const pixels = new Uint8ClampedArray(4);

  Object.assign(lights.lfx, { modeType: 'solidColor', solidColor: 0xff0080ff, brightness: 1 });
  const solid = lightAppearance(lights);
  drawStrip(solid.effect, moment, pixels);
  expect([...pixels]).toEqual([0, 0x80, 0xff, 255]);
  expect(solid.pace).toBe(0);

  Object.assign(lights.lfx, { modeType: 'regular', speed: 10, direction: 'backward' });
  expect(lightAppearance(lights)).toMatchObject({ pace: 40, reversed: true });
  lights.lfx.isPlaying = false;
  expect(lightAppearance(lights).pace).toBe(0);

  // The same number is another effect on a strip without pixels of its own.
  lights.lfx.modeId = 7;
  lights.lightsDriverType = lightDrivers.find(({ color }) => color === 'pwm') ?? defaultLightDriver;
  const plain = new Uint8ClampedArray(8);
  drawStrip(lightAppearance(lights).effect, { ...moment, step: 30 }, plain);
  expect([...plain.subarray(0, 4)]).toEqual([...plain.subarray(4)]);
});
