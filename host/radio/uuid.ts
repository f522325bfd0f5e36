/** The library writes UUIDs without dashes, and assigned numbers by their digits alone. */
export function fullUuid(digits: string): string {
  const all = digits.length > 8 ? digits : `${digits.padStart(8, '0')}00001000800000805f9b34fb`;
  return all.toLowerCase().replace(/^(.{8})(.{4})(.{4})(.{4})(.{12})$/, '$1-$2-$3-$4-$5');
}
