export interface PhoneInfo {
  /** Version name of the app, for example "1.0.0". */
  appVersion: string;
  buildNumber: number;
  systemName: string;
  systemVersion: string;
  /** Language tags in the user's order of preference. */
  languages: readonly string[];
}
