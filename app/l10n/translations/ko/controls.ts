/*
 * Korean labels for colours, the password toggle and a missing picture, all fixed strings.
 */
import type { controls as english } from '../../en/controls';

export const controls: Partial<typeof english> = {
  colorCode: '색상 코드',
  colorTemperature: '색온도',
  cyan: '청록색',
  hidePassword: '비밀번호 숨기기',
  orange: '주황색',
  pictureUnavailable: '사진을 표시할 수 없음',
  pink: '분홍색',
  purple: '보라색',
};
