/*
 * Korean labels for a light's connection state and its pixel settings.
 */
import type { device as english } from '../../en/device';

export const device: Partial<typeof english> = {
  noWifiAvailable: '사용 가능한 Wi-Fi 없음',
  offline: '오프라인',
  pixelCount: '픽셀 수',
  pixels: '픽셀',
  reconnecting: '다시 연결 중…',
  segment: '구간',
};
