/*
 * Thai texts for pairing mesh lights with one button and for linking them to the zone buttons of a
 * remote. The long notes string holds the firmware minimums, the 90 second limit and the pause in
 * controlling other devices as numbered lines, so a change to those figures has to be made in this
 * wording too.
 */
import type { mesh as english } from '../../en/mesh';

export const mesh: Partial<typeof english> = {
  indicatorBreathingProvisioning: 'ไฟแสดงสถานะค่อยๆ สว่างและหรี่ - กำลังจับคู่',
  indicatorFlashesRapidlyAbnormal: 'หากไฟแสดงสถานะกะพริบเร็ว แสดงว่าการจับคู่ผิดปกติ',
  indicatorOffProvisioningCompleted: 'ไฟแสดงสถานะดับ - จับคู่เสร็จแล้ว',
  longPressProvisioningButton: 'กดปุ่ม “Provisioning” ค้างไว้เพื่อเริ่มจับคู่',
  meshKeysLost: 'อ่านคีย์ของไฟ Mesh ไม่ได้แล้ว ให้นำสำเนาโฟลเดอร์ข้อมูลของแอปกลับมา หรือรีเซ็ตไฟแล้วเพิ่มใหม่',
  oneTouchProvisioningNotes:
    '1. ซีรีส์ QMSAK ต้องใช้เฟิร์มแวร์ V2.3 ขึ้นไป และซีรีส์ QMSBK ต้องใช้เฟิร์มแวร์ V2.4 ขึ้นไป จึงจะรองรับฟังก์ชัน “จับคู่ด้วยปุ่มเดียว”\n2. การจับคู่จะสิ้นสุดเองหลัง 90 วินาที หากยังมีอุปกรณ์ใกล้เคียงที่ยังไม่ได้จับคู่ ให้กดปุ่มค้างอีกครั้งเพื่อจับคู่ต่อ\n3. ระหว่างจับคู่จะควบคุมอุปกรณ์อื่นไม่ได้ กดปุ่มจับคู่อีกครั้งเพื่อสิ้นสุดการจับคู่',
  oneTouchProvisioningZoneRemote: 'จับคู่ด้วยปุ่มเดียวและควบคุมแยกโซน',
  openRemoteControl: 'เปิดหน้ารีโมต',
  provisioningGuide: 'คู่มือการจับคู่',
  rebind: 'ผูกใหม่',
  remoteForgetsLight: 'เลือกไฟนี้ให้รีโมตอีกครั้ง',
  // Rejoining the mesh ends an earlier link with a zone button, so the user is asked under
  // remoteForgetsLight to choose the light again.
  remoteForgetsLightHint: (name) =>
    `${name} เข้าร่วมเครือข่าย Mesh ใหม่ หากก่อนหน้านี้ปุ่มโซนเคยเปิดปิดไฟนี้ ตอนนี้จะใช้ไม่ได้แล้ว`,
  selectDeviceOrGroup: 'เลือกอุปกรณ์หรือกลุ่ม',
  stepNumber: (step) => `ขั้นตอนที่ ${step}`,
  unbind: 'เลิกผูก',
  // Meant for lights that could not be reached; the reset has to come before somebody else uses
  // them.
  notToldToLeaveMesh: (names) => `ติดต่อ ${names} ไม่ได้ ให้รีเซ็ตไฟก่อนที่คนอื่นจะใช้`,
  goodToKnow: 'ควรรู้',
  noMeshLights: 'ไม่มีไฟในเครือข่าย Mesh ของคุณ',
  noMeshLightsHint: 'เพิ่มไฟก่อน แล้วโซนของรีโมตจะเปิดปิดไฟได้',
  zoneIsFree: 'ว่าง',
  // Zone 1 with target A gives 'โซน 1: A'.
  zoneOf: ({ zone, target }) => `โซน ${zone}: ${target}`,
  zoneTargetUnknown: 'ไม่ได้อยู่ในไฟของคุณ',
  zoneButtons: 'ปุ่มโซน',
};
