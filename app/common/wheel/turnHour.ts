/**
 * The hour of the day after the hour wheel has turned to a row. On a wheel of twelve, turning past
 * noon or midnight changes the half of the day; the shorter way tells which way it turned.
 */
export function turnHour(hour: number, row: number, count: number): number {
  const forward = (row - (hour % count) + count) % count;
  const turned = forward > count / 2 ? forward - count : forward;
  return (hour + turned + 24) % 24;
}
