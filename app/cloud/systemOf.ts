import type { PhoneInfo } from '../platform/PhoneInfo';

/** What the cloud is told of the phone's system. It knows one system and numbers its levels. */
export function systemOf({ systemVersion }: PhoneInfo) {
  const level = Number.parseInt(systemVersion, 10) || 0;
  return { name: 'Android', level: String(level), release: systemVersion };
}
