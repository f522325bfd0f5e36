/*
 * Korean texts for connecting, pixel limits, storage and totals, nearly each built around passed
 * values.
 */
import type { RestTexts } from '../../en/rest';

export const rest: Partial<RestTexts> = {
  connectingToDevice: (deviceName) => `${deviceName}에 연결 중...`,
  pixelCountLabel: (count) => `${count} 픽셀`,
  totalPixelsCannotExceed: (max) => `총 픽셀 수는 ${max}를 초과할 수 없습니다.`,
  countInTotal: (count) => `총 ${count}개`,
  applyTo: (name) => `${name}에 적용`,
  // Both object particles are written because the ending of the name is unknown.
  wantToCover: (name) => `[${name}]을(를) 덮어쓰시겠습니까?`,
  exitTheName: (name) => `${name}를 종료하시겠습니까?`,
  storageMbAvailable: ({ free, total }) => `${total}MB 중 ${free}MB 사용 가능`,
  framesCount: ({ count, detail }) => `${count}프레임, ${detail}.`,
};
