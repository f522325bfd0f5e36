/** Bytes in hexadecimal digits, two lowercase ones each. */
export function hexOf(bytes: Iterable<number>): string {
  return Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
}

/** As clocks write them. */
export function twoDigits(value: number): string {
  return String(value).padStart(2, '0');
}
