/*
 * Simplified Chinese labels for a device's connection, its pixels and segments.
 */
import type { device as english } from '../../en/device';

export const device: Partial<typeof english> = {
  noWifiAvailable: '没有可用的 Wi-Fi',
  offline: '离线',
  pixelCount: '点数',
  pixels: '点数',
  reconnecting: '正在重新连接...',
  segment: '分段',
};
