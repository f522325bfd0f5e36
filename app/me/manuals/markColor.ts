/** Red, unless the manual names another color as "#" and six hexadecimal digits. */
export function markColor(color: string): string {
  return /^#[\da-f]{6}$/i.test(color) ? color : '#ff0000';
}
