import type { Noble, Peripheral } from '@stoprocent/noble';

/** Where the library keeps devices, of which its documentation says nothing. */
interface Memory {
  _cleanupPeriperals?(id: string): void;
  _bindings?: { _gap?: { _discoveries?: Record<string, unknown> } };
}

/**
 * By itself, the library forgets nobody until the radio is off. With the phones of a large house, which
 * take a new address every quarter of an hour, it would fill the memory of a small computer in weeks.
 */
export function forgetDevice(radio: Noble, { id, address }: Peripheral): void {
  const memory = radio as unknown as Memory;
  memory._cleanupPeriperals?.(id);
  delete memory._bindings?._gap?._discoveries?.[address];
}
