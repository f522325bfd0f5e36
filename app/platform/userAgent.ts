/** What a browser says of where it runs. */
export interface AgentPhone {
  systemName: string;
  /** Empty where the browser keeps it to itself. */
  systemVersion: string;
  /** As people call it. */
  model?: string;
}

const devices: readonly (readonly [RegExp, string, string])[] = [
  [/iPhone;.*? OS ([\d_]+)/, 'iOS', 'iPhone'],
  [/iPad;.*? OS ([\d_]+)/, 'iOS', 'iPad'],
  [/CrOS/, 'ChromeOS', 'Chromebook'],
  // Whatever is newer, too, calls itself so.
  [/Macintosh/, 'macOS', 'Mac'],
  [/Windows/, 'Windows', 'Windows'],
];

/** Where others have the model, some browsers only say whether it is a phone. */
const ANDROID = /Android ([\d.]+)(?:; (?!Mobile|Tablet)([^;)]{2,30}?)(?: Build[^;)]*)?[;)])?/;
/** Newer browsers keep the phone to themselves: they all say this. */
const ANY_ANDROID = /Android 10; K[;)]/;

export function readUserAgent(userAgent = ''): AgentPhone {
  const [, version = '', model] = ANDROID.exec(userAgent) ?? [];
  if (ANY_ANDROID.test(userAgent)) return { systemName: 'Android', systemVersion: '' };
  if (userAgent.includes('Android')) {
    return { systemName: 'Android', systemVersion: version, ...(model && { model }) };
  }
  for (const [sign, systemName, model] of devices) {
    const found = sign.exec(userAgent);
    if (found) return { systemName, systemVersion: (found[1] ?? '').replaceAll('_', '.'), model };
  }
  return { systemName: 'Linux', systemVersion: '' };
}
