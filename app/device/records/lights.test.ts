/*
 * Pins down the tables of channel orders and light drivers and the exact bytes of a light packet.
 */
import { expect, test } from 'vitest';
import {
  type ColorChannelOrder,
  colorChannelOrderCode,
  colorChannelOrders,
  colorChannelTypeOf,
  findColorChannelOrder,
} from './ColorChannelOrder';
import {
  channelTypeOfDriver,
  findLightDriverTypeParam,
  lightDrivers,
  noLightDriver,
  profileChannelType,
  reconcileDriverVariant,
} from './LightDriverTypeParam';
import { defaultLightsConfig } from './LightsConfigData';
import { encodeLfxPacket } from './lfxPacket';

const driver = (id: number) => findLightDriverTypeParam(id, noLightDriver);

test('a color channel order is known by its type and code together', () => {
  expect(new Set(colorChannelOrders).size).toBe(278);
  for (const order of colorChannelOrders) {
    // The code alone is ambiguous: 5 is bgrw among the rgbw orders and bgr without a type.
    const found = findColorChannelOrder(colorChannelOrderCode(order), colorChannelTypeOf(order));
    expect(found).toBe(order);
  }
  // The place in the list is not the code: rgbcwx stands at 158 but has the code 128.
  expect(colorChannelOrders[158]).toBe('rgbcwx');
  expect(colorChannelOrderCode('rgbcwx')).toBe(128);
  expect(colorChannelOrderCode('wcbgrx')).toBe(247);
  expect(findColorChannelOrder(5, 'rgbw')).toBe('bgrw');
  expect(findColorChannelOrder(5)).toBe('bgr');
  expect(findColorChannelOrder(130, 'rgb', 'gbr')).toBe('gbr');
});

test('drivers decide the type of the channel orders, for the wire and for the pages of strips', () => {
  expect(lightDrivers.map(channelTypeOfDriver).join(' ')).toBe(
    'w w cw cw rgb rgb rgbw rgbw rgbw rgbcw rgbcw rgbcw cw rgbcw',
  );
  // The pages differ from the wire for the first, second, fourth and ninth driver, which count as
  // rgb here.
  expect(lightDrivers.map(profileChannelType).join(' ')).toBe(
    'rgb rgb cw rgb rgb rgb rgbw rgbw rgb rgbcw rgbcw rgbcw cw rgbcw',
  );
});

// Drivers 4 and 13 form a pair, as do 11 and 14. An order with x selects 4 or 11, one without it
// 13 or 14; driver 6 stays as it is.
test.each<[number, ColorChannelOrder, number]>([
  [13, 'cwx', 4],
  [13, 'wc', 13],
  [4, 'cw', 13],
  [11, 'wcbgr', 14],
  [11, 'rgbcwx', 11],
  [14, 'rgbcwx', 11],
  [6, 'rgb', 6],
])('driver %i with the order %s is driver %i', (reported, order, expected) => {
  expect(reconcileDriverVariant(driver(reported), order).lightDriverType).toBe(expected);
});

test('the packet of a whole light state', () => {
  const lights = defaultLightsConfig();
  lights.lfx = { ...lights.lfx, brightness: 0.5, pixelCount: 300 };
  // Ten bytes of settings, then four colors of three bytes each, the last two black because they
  // are not set.
  const head = [1, 0, 0, 3, 1, 1, 128, 0, 16, 0, 255, 0, 0, 255, 0, 0, 0, 0, 0, 0, 0, 0];
  const tail = [0, 0, 0, 0, 0];
  // Only the low byte of the pixel count is sent: 300 - 256 = 44.
  expect(encodeLfxPacket(lights, false)).toEqual([...head, 0, 10, 44, 1, 0, 0, 0, 0, ...tail]);

  lights.lfx.secondary = 0xff010203;
  lights.lfx.gradient = [{ position: 9, color: 0xff00ff00 }];
  lights.lfx.diy.segments = [
    { pixelCount: 6, position: 1, color: 0xffff0000 },
    { pixelCount: undefined, position: 2, color: 0xff0000ff },
  ];
  lights.lfx.diyGradientLfx = { modeId: 3, gradientColors: [{ position: 8, color: 0xff000001 }] };
  // The first 16 bytes end after the second color. Segment positions are not sent, and the segment
  // without a pixelCount adds only its color.
  expect(encodeLfxPacket(lights)).toEqual([
    ...[...head.slice(0, 16), 1, 2, 3, 0, 0, 0],
    ...[1, 9, 0, 255, 0],
    ...[10, 44, 1],
    ...[1, 2, 6, 255, 0, 0, 0, 0, 255],
    ...[3, 1, 8, 0, 0, 1],
    ...tail,
  ]);
});
