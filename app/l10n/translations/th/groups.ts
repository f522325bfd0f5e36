/*
 * Thai texts for making and changing groups of lights: choosing members, naming the group and
 * reporting lights that could not be reached. Counts go in as they are, with the same wording for
 * one or many, since Thai nouns do not change with number.
 */
import type { groups as english } from '../../en/groups';

export const groups: Partial<typeof english> = {
  chooseAtLeast: (fewest) => `เลือกอย่างน้อย ${fewest} รายการ`,
  chooseBetween: ({ fewest, most }) => `เลือก ${fewest} ถึง ${most} รายการ`,
  chooseDevicesOf: (modelName) => `เลือกอุปกรณ์ ${modelName}`,
  couldNotJoin: (names) => `ติดต่อ ${names} ไม่ได้ จึงไม่ได้เข้ากลุ่ม เพิ่มภายหลังเมื่อพร้อม`,
  createAgain: 'สร้างอีกครั้ง',
  deleteSelectedGroups: (count) => `ลบกลุ่มที่เลือก ${count} กลุ่มไหม`,
  devicesFailedToAdd: (count) => `เพิ่มอุปกรณ์ไม่สำเร็จ ${count} รายการ`,
  // Both numbers are shown even when one is zero, so 3 grouped and 0 failed still mentions the 0.
  devicesGroupedResult: ({ count, failed }) =>
    `จัดกลุ่มอุปกรณ์สำเร็จ ${count} รายการ, ล้มเหลว ${failed} รายการ`,
  enterGroupName: 'ป้อนชื่อกลุ่ม',
  failedToCreateDeviceGroup: 'สร้างกลุ่มอุปกรณ์ไม่สำเร็จ',
  groupDeletedElsewhere: 'กลุ่มนี้ถูกลบบนโทรศัพท์เครื่องอื่น สร้างอีกครั้งด้วยไฟที่เลือกไหม',
  groupNameCannotBeBlank: 'ชื่อกลุ่มต้องไม่ว่าง!',
  hideOffline: 'ซ่อนที่ออฟไลน์',
  // The lights named here keep switching with the group until they are back, so the text asks
  // before removing them.
  leavesGroupLater: (names) => `ติดต่อ ${names} ไม่ได้ และจะยังเปิดปิดตามกลุ่มจนกว่าจะกลับมา ต้องการนำออกหรือไม่`,
  noDevicesOf: (modelName) => `ไม่มีอุปกรณ์ ${modelName}`,
  noModelsSupportGrouping: 'ไม่พบรุ่นที่รองรับการจัดกลุ่ม',
  removeDeviceFromGroupConfirm: (deviceName) => `นำ "${deviceName}" ออกจากกลุ่มอุปกรณ์หรือไม่?`,
  secondLightMissing: 'ยังขาดไฟอีกหนึ่งดวง',
  secondLightMissingHint: 'กลุ่มต้องมีไฟรุ่นเดียวกันอย่างน้อยสองดวง',
  selectDeviceType: 'เลือกประเภทอุปกรณ์',
  setNameForNewGroup: 'ตั้งชื่อกลุ่มอุปกรณ์ใหม่',
  singleOption: '  (เลือกได้อย่างเดียว)',
};
