/*
 * Thai names for colours and a few control labels, typed against the keys of the English table.
 */
import type { controls as english } from '../../en/controls';

export const controls: Partial<typeof english> = {
  colorCode: 'รหัสสี',
  colorTemperature: 'อุณหภูมิสี',
  cyan: 'ฟ้าอมเขียว',
  hidePassword: 'ซ่อนรหัสผ่าน',
  orange: 'ส้ม',
  pictureUnavailable: 'ไม่สามารถแสดงรูปภาพ',
  pink: 'ชมพู',
  purple: 'ม่วง',
};
