/*
 * Traditional Chinese labels for a device's connection, its pixels and segments.
 */
import type { device as english } from '../../en/device';

export const device: Partial<typeof english> = {
  noWifiAvailable: '沒有可用的 Wi-Fi',
  offline: '離線',
  pixelCount: '像素數',
  pixels: '像素',
  reconnecting: '重新連線中...',
  segment: '區段',
};
