/*
 * Numbers the wiring orders of a light's channels and translates between an order and its code.
 * The word lists feed one table when the module loads, where a name's place in its list gives its
 * code, and the union type is derived from the same lists. An order leads to its code or type
 * through a map; the way back searches the table by type and code together, since a code alone is
 * ambiguous.
 */
import type { ColorChannelType } from '../enumerations';

const THREE_CHANNELS = 'rgb rbg grb gbr brg bgr';

const fourChannels = [
  'rgbw rbgw grbw gbrw brgw bgrw rgwb rbwg rwgb rwbg grwb gbwr',
  'gwrb gwbr brwg bgwr bwrg bwgr wrgb wrbg wgrb wgbr wbrg wbgr',
] as const;

/**
 * Eight lines of fifteen names take the codes 0 to 119, right below the white orders at 120. A
 * name inserted or moved here would renumber those behind it.
 */
const fiveChannels = [
  'rgbcw rbgcw grbcw gbrcw brgcw bgrcw rgcbw rbcgw rcgbw rcbgw grcbw gbcrw gcrbw gcbrw brcgw',
  'bgcrw bcrgw bcgrw crgbw crbgw cgrbw cgbrw cbrgw cbgrw rgbwc rbgwc grbwc gbrwc brgwc bgrwc',
  'rgcwb rbcwg rcgwb rcbwg grcwb gbcwr gcrwb gcbwr brcwg bgcwr bcrwg bcgwr crgwb crbwg cgrwb',
  'cgbwr cbrwg cbgwr rgwbc rbwgc grwbc gbwrc brwgc bgwrc rgwcb rbwcg rcwgb rcwbg grwcb gbwcr',
  'gcwrb gcwbr brwcg bgwcr bcwrg bcwgr crwgb crwbg cgwrb cgwbr cbwrg cbwgr rwgbc rwbgc gwrbc',
  'gwbrc bwrgc bwgrc rwgcb rwbcg rwcgb rwcbg gwrcb gwbcr gwcrb gwcbr bwrcg bwgcr bwcrg bwcgr',
  'cwrgb cwrbg cwgrb cwgbr cwbrg cwbgr wrgbc wrbgc wgrbc wgbrc wbrgc wbgrc wrgcb wrbcg wrcgb',
  'wrcbg wgrcb wgbcr wgcrb wgcbr wbrcg wbgcr wbcrg wbcgr wcrgb wcrbg wcgrb wcgbr wcbrg wcbgr',
] as const;

const WHITE_CHANNELS = 'cw wc cwx cxw wcx wxc xcw xwc';

type Words<Text extends string> = Text extends `${infer First} ${infer Rest}`
  ? First | Words<Rest>
  : Text;

type FiveChannelOrder = Words<(typeof fiveChannels)[number]>;

/**
 * The order in which the channels of a light are wired: red, green, blue, the cold and the warm
 * white; x is a position that drives nothing.
 */
export type ColorChannelOrder =
  | Words<typeof THREE_CHANNELS>
  | Words<(typeof fourChannels)[number]>
  | FiveChannelOrder
  | Words<typeof WHITE_CHANNELS>
  | `${FiveChannelOrder}x`;

interface Entry {
  order: ColorChannelOrder;
  type: ColorChannelType;
  /** Orders of different types share codes. */
  code: number;
}

function entries(type: ColorChannelType, firstCode: number, names: readonly string[]): Entry[] {
  return names.map((name, index) => ({
    order: name as ColorChannelOrder,
    type,
    code: firstCode + index,
  }));
}

const words = (lines: readonly string[]) => lines.flatMap((line) => line.split(' '));

/**
 * The five-channel orders come twice, the second time with an x and from 128 on: rgbcw is 0 and
 * rgbcwx is 128, both of type rgbcw.
 */
const table: readonly Entry[] = [
  ...entries('rgb', 0, words([THREE_CHANNELS])),
  ...entries('rgbw', 0, words(fourChannels)),
  ...entries('rgbcw', 0, words(fiveChannels)),
  ...entries('cw', 120, words([WHITE_CHANNELS])),
  ...entries(
    'rgbcw',
    128,
    words(fiveChannels).map((name) => `${name}x`),
  ),
];

const byOrder = new Map(table.map((entry) => [entry.order, entry]));

export const colorChannelOrders: readonly ColorChannelOrder[] = table.map(({ order }) => order);

export function colorChannelOrderCode(order: ColorChannelOrder): number {
  return (byOrder.get(order) as Entry).code;
}

export function colorChannelTypeOf(order: ColorChannelOrder): ColorChannelType {
  return (byOrder.get(order) as Entry).type;
}

/**
 * Code 2 means grb for rgb and w, but grbw for rgbw. A code that the type lacks, such as 120 for
 * rgbcw, gives the fallback, which is rgb for any type unless the caller passes another.
 */
export function findColorChannelOrder(
  code: number,
  type: ColorChannelType = 'rgb',
  fallback: ColorChannelOrder = 'rgb',
): ColorChannelOrder {
  // The pixels of a white light are three lights, which are numbered like colors.
  const numberedAs = type === 'w' ? 'rgb' : type;
  return table.find((entry) => entry.type === numberedAs && entry.code === code)?.order ?? fallback;
}
