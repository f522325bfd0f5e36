/*
 * Checks what lightColors gives to those who show it: colors scaled up to full brightness, and
 * news only when these colors change. One test reads plain settings, the other makes them
 * observable and records each run of an autorun.
 */
import { autorun, observable, runInAction } from 'mobx';
import { expect, test } from 'vitest';
import { builtInModels } from '../../device/discovery/discoveryFixture';
import { defaultLightsConfig } from '../../device/records/LightsConfigData';
import { lightColors } from './lightColors';

const strip = builtInModels.modelOf(31);

test('a picture has the colors of the light at their brightest, and none of a dark one', () => {
  const lights = defaultLightsConfig();
  Object.assign(lights.lfx, { modeType: 'solidColor', solidColor: 0xff800000 });
  // Red is 0x80, so 128 * 255 / 128 = 255. The set folds the five sampled places, which share one
  // color.
  expect(new Set(lightColors(lights, strip))).toEqual(new Set([0xffff0000]));
  lights.lfx.solidColor = 0xff000000;
  expect(lightColors(lights, strip)).toEqual([]);
  Object.assign(lights.lfx, { modeType: 'regular', modeId: 5 });
  expect(new Set(lightColors(lights, strip)).size).toBeGreaterThan(2);
});

test('whoever shows the colors is told of others, not of each step of a slider', () => {
  const lights = observable(defaultLightsConfig());
  const shown: (readonly number[])[] = [];
  const stop = autorun(() => shown.push(lightColors(lights, strip)));
  const change = (lfx: Partial<typeof lights.lfx>) =>
    runInAction(() => Object.assign(lights.lfx, lfx));
  change({ modeType: 'solidColor', solidColor: 0xffff0000 });
  const before = shown.length;
  // None of these is part of the look of a solid color, which stays equal by structure, so the
  // autorun doesn't run again.
  change({ brightness: 0.3, speed: 7, pixelCount: 12 });
  expect(shown).toHaveLength(before);
  change({ solidColor: 0xff0000ff });
  expect(new Set(shown.at(-1))).toEqual(new Set([0xff0000ff]));
  stop();
});
