import type { NewVersion } from '../cloud/AppInfo';
import { page } from '../shell/pages/page';

/** What the app does by itself, and the ways to the account. */
export const appSettings = page('/home/settings');

/** The user's name and picture. */
export const profile = page('/home/settings/userInfo');

export const nickname = page('/home/settings/userInfo/nickname');

export const privacy = page('/home/settings/privacy');

export const about = page<{
  /** The newer version that the opener knows of; the page asks for it without this. */
  newVersion?: NewVersion;
}>('/home/about');
