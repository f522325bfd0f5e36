import type { AiPlatform } from '../cloud/aiPlatforms';
import type { ManualCategory, ManualEntry, ManualMark, ManualPage } from '../cloud/manualRecords';
import { page } from '../shell/pages/page';

/** What the app does by itself, and the ways to the account. */
export const appSettings = page('/home/settings');

/** The user's name and picture. */
export const profile = page('/home/settings/userInfo');

export const nickname = page('/home/settings/userInfo/nickname');

export const privacy = page('/home/settings/privacy');

export const about = page('/home/about');

/** The manuals of all products. */
export const manuals = page('/settings/manual/list');

/** Hands back the manual that was chosen. */
export const manualSearch = page<{ categories: readonly ManualCategory[] }, ManualEntry>(
  '/settings/manual/search',
);

/** Shows more closely what a page of a manual is about. */
export const manualDetail = page<{ page: ManualPage }>('/device/manual/detail');

/** Explains a place on a picture of a manual. */
export const manualDocument = page<{ mark: ManualMark }>('/device/manual/document');

/** The services that the cloud knows of. */
export const voiceServices = page<{ known: readonly AiPlatform[] }>(
  '/home/settings/thirdPartService',
);

export const voiceService = page<{ service: AiPlatform }>('/home/settings/thirdPartService/detail');
