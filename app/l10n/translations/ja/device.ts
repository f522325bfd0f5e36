/*
 * Japanese labels for a light's connection state and its pixel settings.
 */
import type { device as english } from '../../en/device';

export const device: Partial<typeof english> = {
  noWifiAvailable: '使えるWi-Fiがありません',
  offline: 'オフライン',
  pixelCount: 'ピクセル数',
  pixels: 'ピクセル',
  reconnecting: '再接続中…',
  segment: 'セグメント',
};
