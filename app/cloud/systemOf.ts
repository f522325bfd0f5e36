import type { PhoneInfo } from '../platform/PhoneInfo';

/** What the cloud is told of the phone's system. It knows one system and numbers its levels. */
export function systemOf({ systemName, systemVersion }: PhoneInfo) {
  const isKnown = systemName === 'Android';
  const level = isKnown ? levelOf(Number.parseInt(systemVersion, 10)) : 0;
  const release = isKnown ? systemVersion : `${systemName} ${systemVersion}`.trim();
  return { name: 'Android', level: String(level), release };
}

/** Of its releases, one had two. */
function levelOf(release: number): number {
  if (release >= 13) return release + 20;
  return release >= 9 ? release + 19 : 0;
}
