/*
 * Translates between the order of a light's color channels and its number, both ways from one
 * table: a number is the first one of a list plus the position in it. Reading a number back takes
 * the channels too, since rgb, rgbw and rgbcw all count from 0.
 */
import type { ColorChannelOrder } from '../../app/device/records/ColorChannelOrder';

/** Lights are wired in one of these orders, which controllers number from the first one on. */
interface OrderList {
  first: number;
  orders: readonly string[];
}

const list = (first: number, ...lines: readonly string[]): OrderList => ({
  first,
  orders: lines.join(' ').split(' '),
});

/**
 * These 120 orders take 0 to 119, just below cw at 120 to 127 and the variants with x from 128 on.
 * A word added or moved would renumber all behind it.
 */
const COLORS_AND_BOTH_WHITES = list(
  0,
  'rgbcw rbgcw grbcw gbrcw brgcw bgrcw rgcbw rbcgw rcgbw rcbgw grcbw gbcrw gcrbw gcbrw brcgw',
  'bgcrw bcrgw bcgrw crgbw crbgw cgrbw cgbrw cbrgw cbgrw rgbwc rbgwc grbwc gbrwc brgwc bgrwc',
  'rgcwb rbcwg rcgwb rcbwg grcwb gbcwr gcrwb gcbwr brcwg bgcwr bcrwg bcgwr crgwb crbwg cgrwb',
  'cgbwr cbrwg cbgwr rgwbc rbwgc grwbc gbwrc brwgc bgwrc rgwcb rbwcg rcwgb rcwbg grwcb gbwcr',
  'gcwrb gcwbr brwcg bgwcr bcwrg bcwgr crwgb crwbg cgwrb cgwbr cbwrg cbwgr rwgbc rwbgc gwrbc',
  'gwbrc bwrgc bwgrc rwgcb rwbcg rwcgb rwcbg gwrcb gwbcr gwcrb gwcbr bwrcg bwgcr bwcrg bwcgr',
  'cwrgb cwrbg cwgrb cwgbr cwbrg cwbgr wrgbc wrbgc wgrbc wgbrc wbrgc wbgrc wrgcb wrbcg wrcgb',
  'wrcbg wgrcb wgbcr wgcrb wgcbr wbrcg wbgcr wbcrg wbcgr wcrgb wcrbg wcgrb wcgbr wcbrg wcbgr',
);

const ORDERS = {
  rgb: [list(0, 'rgb rbg grb gbr brg bgr')],
  rgbw: [
    list(
      0,
      'rgbw rbgw grbw gbrw brgw bgrw rgwb rbwg rwgb rwbg grwb gbwr gwrb gwbr brwg bgwr bwrg bwgr wrgb',
      'wrbg wgrb wgbr wbrg wbgr',
    ),
  ],
  rgbcw: [
    COLORS_AND_BOTH_WHITES,
    { first: 128, orders: COLORS_AND_BOTH_WHITES.orders.map((order) => `${order}x`) },
  ],
  cw: [list(120, 'cw wc cwx cxw wcx wxc xcw xwc')],
} satisfies Record<string, readonly OrderList[]>;

/** Which channels a light has, as far as their order goes. */
export type WiredChannels = keyof typeof ORDERS;

export function colorOrderNumber(wanted: ColorChannelOrder): number {
  // No order stands in two lists, so the channels needn't be given: wcx is 120 + 4 = 124.
  for (const { first, orders } of Object.values(ORDERS).flat()) {
    const index = orders.indexOf(wanted);
    if (index >= 0) return first + index;
  }
  throw new Error(`No light is wired ${wanted}`);
}

export function colorOrderOf(number: number, channels: WiredChannels): ColorChannelOrder {
  // Some number white channels like colors.
  const lists = [...ORDERS[channels], ...ORDERS.rgb];
  // The light's own lists come first: 2 is grbw for rgbw. For rgbcw, 130 misses the first list and
  // is 130 - 128 = 2 in the second, grbcwx. Indexes outside a list, negative ones too, give
  // undefined.
  const found = lists.map(({ first, orders }) => orders[number - first]).find(Boolean);
  return (found ?? 'rgb') as ColorChannelOrder;
}
