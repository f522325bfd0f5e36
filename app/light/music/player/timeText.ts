const twoDigits = (value: number) => String(value).padStart(2, '0');

/** Minutes and seconds, as on every player. */
export function timeText(ms: number): string {
  const seconds = Math.max(Math.floor(ms / 1000), 0);
  return `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;
}
