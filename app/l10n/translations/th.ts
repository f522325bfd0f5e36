import type { Translation } from '../Translation';

export const translation: Translation = {
  pixelCountLabel: (count) => `${count} พิกเซล`,
  totalPixelsCannotExceed: (max) => `จำนวนพิกเซลทั้งหมดต้องไม่เกิน ${max}`,
  devicesGroupedResult: ({ failed, count }) =>
    `จัดกลุ่มอุปกรณ์สำเร็จ ${count} รายการ, ล้มเหลว ${failed} รายการ`,
  framesCount: ({ count, detail }) => `${count} เฟรม, ${detail}`,
};
