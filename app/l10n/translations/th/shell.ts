/*
 * Thai texts for the app's name, the nearby devices permission and requests that fail.
 */
import type { shell as english } from '../../en/shell';

export const shell: Partial<typeof english> = {
  // The name fills one step of the settings path, so it must match the name listed there.
  allowNearbyDevicesPermission: (appName) =>
    `โปรดอนุญาตสิทธิ์อุปกรณ์ใกล้เคียงใน “การตั้งค่า > แอป > ${appName} > สิทธิ์”`,
  appName: 'Corvalo',
  nearbyDevicesAccessNotEnabled: 'ยังไม่ได้เปิดสิทธิ์อุปกรณ์ใกล้เคียง',
  networkUnavailableLimited: 'ไม่มีเครือข่าย บางฟีเจอร์จะใช้งานไม่ได้',
  requestFailed: 'คำขอไม่สำเร็จ',
  requestFailedCheckNetwork: 'คำขอไม่สำเร็จ โปรดตรวจสอบการเชื่อมต่อเครือข่าย',
};
