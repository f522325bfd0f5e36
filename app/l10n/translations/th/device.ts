/*
 * Thai words for a device's connection state and its pixels, keyed like the English table.
 */
import type { device as english } from '../../en/device';

export const device: Partial<typeof english> = {
  noWifiAvailable: 'ไม่มี Wi-Fi ที่ใช้ได้',
  offline: 'ออฟไลน์',
  pixelCount: 'จำนวนพิกเซล',
  pixels: 'พิกเซล',
  reconnecting: 'กำลังเชื่อมต่อใหม่…',
  segment: 'ส่วน',
};
