/** What a browser says of where it runs, and what people call that. */
const devices: readonly (readonly [RegExp, string])[] = [
  [/iPhone/, 'iPhone'],
  [/iPad/, 'iPad'],
  [/CrOS/, 'Chromebook'],
  [/Macintosh/, 'Mac'],
  [/Windows/, 'Windows'],
];

/** Newer browsers keep the model to themselves, and say "K" in its place. */
const ANDROID_MODEL = /Android [\d.]+; ([^;)]{2,30}?)(?: Build[^;)]*)?[;)]/;

/** By which people recognize a phone, as far as its browser tells. */
export function nameOfPhone(userAgent = ''): string {
  const model = ANDROID_MODEL.exec(userAgent)?.[1];
  if (model) return model;
  if (userAgent.includes('Android')) return 'Android';
  return devices.find(([sign]) => sign.test(userAgent))?.[1] ?? 'Linux';
}
