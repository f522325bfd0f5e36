import { pluralRules } from '../plural';

const plural = pluralRules('en');

/** A controller and its pixels. */
export const device = {
  ignore: 'Ignore',
  noWifiAvailable: 'No Wi-Fi available',
  offline: 'Offline',
  pixelCount: 'Pixel count',
  pixelCountLabel: (count: number) => plural(count, { one: '1 pixel', other: `${count} pixels` }),
  pixels: 'Pixels',
  reconnecting: 'Reconnecting…',
  segment: 'Segment',
  totalPixelsCannotExceed: (max: number) => `The total number of pixels cannot exceed ${max}.`,
};
