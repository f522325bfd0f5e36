import type { AgentPhone } from './userAgent';

/** What its browser tells. */
export interface ShownBy extends AgentPhone {
  /** Width and height that the app has, in pixels of the screen. */
  screen: readonly [width: number, height: number];
}

export interface PhoneInfo extends ShownBy {
  /** Version name of the app, for example "1.0.0". */
  appVersion: string;
  buildNumber: number;
  /** In the home's network; nothing where the page is shown by the machine that the app's host runs on. */
  address?: string | undefined;
  /** Language tags in the user's order of preference. */
  languages: readonly string[];
}
