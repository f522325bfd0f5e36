/** Finds the parts of a controller that a link is made of, by their UUIDs. */
export interface GattProfile {
  isService(uuid: string): boolean;
  /** Takes what the app sends. */
  isWriteCharacteristic(uuid: string): boolean;
  /** Brings what the controller says. */
  isNotifyCharacteristic(uuid: string): boolean;
}

/** Radios name assigned numbers by their four digits or in full. */
function oneOf(...digits: string[]): (uuid: string) => boolean {
  const forms = digits.flatMap((short) => [short, `0000${short}-0000-1000-8000-00805f9b34fb`]);
  return (uuid) => forms.includes(uuid.toLowerCase());
}

const isDataCharacteristic = oneOf('ffe1');

/** Commands and their replies. */
export const dataProfile: GattProfile = {
  isService: oneOf('ffe0'),
  isWriteCharacteristic: isDataCharacteristic,
  isNotifyCharacteristic: isDataCharacteristic,
};

/** Messages of the mesh network, or the joining of it. */
export const meshProfile: GattProfile = {
  isService: oneOf('1828', '1827'),
  isWriteCharacteristic: oneOf('2add', '2adb'),
  isNotifyCharacteristic: oneOf('2ade', '2adc'),
};

/** Firmware for controllers that take it in numbered frames. */
export const firmwareProfile: GattProfile = {
  isService: oneOf('ff12'),
  isWriteCharacteristic: oneOf('ff15'),
  isNotifyCharacteristic: oneOf('ff14'),
};

/** Of a controller that waits for firmware, this is all there is. */
export function isFirmwareUpdateService(uuid: string): boolean {
  return uuid.toLowerCase() === '5833ff01-9b8b-5191-6142-22a4536ef123';
}
