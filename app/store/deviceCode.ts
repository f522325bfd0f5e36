const MAKER_ID = '514D';

/** The code of a controller, made of its model and its MAC address in any common spelling. */
export function deviceCodeOf(model: number, macAddress: string): string | undefined {
  const mac = macAddress.replace(/[^0-9a-f]/gi, '');
  if (mac.length !== 12 || !Number.isInteger(model) || model < 0) return undefined;
  return `${MAKER_ID}${model.toString(16).padStart(4, '0')}${mac}`.toUpperCase();
}

export function modelOfCode(deviceCode: string): number | undefined {
  const model = Number.parseInt(deviceCode.slice(4, 8), 16);
  return deviceCode.startsWith(MAKER_ID) && !Number.isNaN(model) ? model : undefined;
}

/**
 * The number by which tables know a light: its hardware address. Its row gets another number when
 * the user has signed out and in again.
 */
export const lightIdOf = (deviceCode: string): number => Number.parseInt(deviceCode.slice(-12), 16);
