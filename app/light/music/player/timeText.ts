import { twoDigits } from '../../../base/digits';
/** Minutes and seconds, as on every player. */
export function timeText(ms: number): string {
  const seconds = Math.max(Math.floor(ms / 1000), 0);
  return `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;
}
