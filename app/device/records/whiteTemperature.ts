/**
 * Controllers mix a white from two levels. How they stand for a temperature, from 0 (warm) to 1
 * (cool), is decided here alone.
 */
export function whiteLevels(temperature: number): [whiteBri: number, coldWhiteBri: number] {
  const level = Math.round(255 * temperature);
  return [level, 255 - level];
}

export function temperatureOf(whiteBri: number, coldWhiteBri: number): number {
  const sum = whiteBri + coldWhiteBri;
  return sum === 0 ? 0.5 : whiteBri / sum;
}
