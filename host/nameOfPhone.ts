import { readUserAgent } from '../app/platform/userAgent';

/** By which people recognize a phone, as far as its browser tells. */
export function nameOfPhone(userAgent?: string): string {
  const { model, systemName } = readUserAgent(userAgent);
  return model ?? systemName;
}
