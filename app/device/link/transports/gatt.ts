import type { LoaderKind } from '../../loaders';

/** Bytes of one write, with the radio's own three. */
interface MtuWish {
  readonly wanted: number;
  /** What goes beyond isn't used. */
  readonly most: number;
  /** When a radio can't be asked, the smallest will do. */
  readonly isOptional?: boolean;
}

/** Finds the parts of a controller that a link is made of, by their UUIDs. */
export interface GattProfile {
  isService(uuid: string): boolean;
  /** Takes what the app sends. */
  isWriteCharacteristic(uuid: string): boolean;
  /** Brings what the controller says. */
  isNotifyCharacteristic(uuid: string): boolean;
  /** Takes firmware; it is there only while the controller waits for that. */
  isImageCharacteristic?(uuid: string): boolean;
  readonly mtu: MtuWish;
  /** How long the controller takes no commands after its link has come up. */
  readonly settleMs: number;
}

/** The controller is told the size in one byte. */
const forCommands = { mtu: { wanted: 185, most: 255 }, settleMs: 1000 };
const forImages = (wanted: number) => ({
  mtu: { wanted, most: wanted, isOptional: true },
  settleMs: 0,
});

/** Radios name assigned numbers by their four digits or in full. */
function oneOf(...digits: string[]): (uuid: string) => boolean {
  const forms = digits.flatMap((short) => [short, `0000${short}-0000-1000-8000-00805f9b34fb`]);
  return (uuid) => forms.includes(uuid.toLowerCase());
}

/** The maker's own numbers, of which some radios tell only the beginning. */
function ownOrShort(number: number): (uuid: string) => boolean {
  const forms = [`ff0${number}`, `5833ff0${number}-9b8b-5191-6142-22a4536ef123`];
  return (uuid) => forms.includes(uuid.toLowerCase());
}

const isDataCharacteristic = oneOf('ffe1');

/** Commands and their replies. */
export const dataProfile: GattProfile = {
  isService: oneOf('ffe0'),
  isWriteCharacteristic: isDataCharacteristic,
  isNotifyCharacteristic: isDataCharacteristic,
  ...forCommands,
};

/** The service of lights that don't belong to a mesh network yet. */
export const isJoiningService = oneOf('1827');
const isProxyService = oneOf('1828');

/** Messages of the mesh network, or the joining of it. */
export const meshProfile: GattProfile = {
  isService: (uuid) => isProxyService(uuid) || isJoiningService(uuid),
  isWriteCharacteristic: oneOf('2add', '2adb'),
  isNotifyCharacteristic: oneOf('2ade', '2adc'),
  ...forCommands,
};

/** Firmware in numbered frames. */
export const blockLoaderProfile: GattProfile = {
  isService: oneOf('ff12'),
  isWriteCharacteristic: oneOf('ff15'),
  isNotifyCharacteristic: oneOf('ff14'),
  ...forImages(517),
};

/** Firmware in segments, each for a place in the memory. */
export const segmentLoaderProfile: GattProfile = {
  isService: ownOrShort(1),
  isWriteCharacteristic: ownOrShort(2),
  isNotifyCharacteristic: ownOrShort(3),
  isImageCharacteristic: ownOrShort(4),
  ...forImages(512),
};

/** A controller that waits for firmware offers one of these and nothing else. */
export function loaderOfService(uuid: string): LoaderKind | undefined {
  if (blockLoaderProfile.isService(uuid)) return 'blocks';
  return segmentLoaderProfile.isService(uuid) ? 'segments' : undefined;
}
