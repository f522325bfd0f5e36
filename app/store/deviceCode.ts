/** Begins every identifier, advertisement and network record of this maker's controllers. */
export const MAKER_ID = 0x514d;
const MAKER_DIGITS = MAKER_ID.toString(16).toUpperCase();

/** Models from this number on are sets of several controllers. */
const FIRST_SET_MODEL = 0x10001;

export function isSetModel(model: number): boolean {
  return model >= FIRST_SET_MODEL;
}

/** The code of a controller, made of its model and its MAC address in any common spelling. */
export function deviceCodeOf(model: number, macAddress: string): string | undefined {
  const mac = macAddress.replace(/[^0-9a-f]/gi, '');
  if (mac.length !== 12 || !Number.isInteger(model) || model < 0) return undefined;
  return `${MAKER_DIGITS}${model.toString(16).padStart(4, '0')}${mac}`.toUpperCase();
}

export function modelOfCode(deviceCode: string): number | undefined {
  const model = Number.parseInt(deviceCode.slice(4, 8), 16);
  return deviceCode.startsWith(MAKER_DIGITS) && !Number.isNaN(model) ? model : undefined;
}

/**
 * The number by which tables know a light: its hardware address. Its row gets another number when
 * the user has signed out and in again.
 */
export const lightIdOf = (deviceCode: string): number => Number.parseInt(deviceCode.slice(-12), 16);

/** Beyond all hardware addresses. */
const FIRST_GROUP_ID = 2 ** 48;
/** The largest prime whose products below stay exact. */
const GROUP_IDS = 2 ** 47 - 115;

/** The number by which tables know a group, made of its uuid for the same reason. */
export const groupIdOf = (uuid: string): number =>
  FIRST_GROUP_ID +
  [...uuid.toLowerCase()].reduce(
    (sum, letter) => (sum * 31 + (letter.codePointAt(0) ?? 0)) % GROUP_IDS,
    0,
  );
