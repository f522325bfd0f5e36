/*
 * Supplies short Vietnamese labels for a device's connection, pixels and segments.
 */
import type { device as english } from '../../en/device';

export const device: Partial<typeof english> = {
  noWifiAvailable: 'Không có Wi-Fi',
  offline: 'Ngoại tuyến',
  pixelCount: 'Số pixel',
  pixels: 'Pixel',
  reconnecting: 'Đang kết nối lại…',
  segment: 'Đoạn',
};
