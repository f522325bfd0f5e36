import type { PhoneInfo } from '../platform/PhoneInfo';
import type { CloudClient } from './CloudClient';
import type { CloudResponse } from './CloudResponse';
import { flag, listOf, map, optional, record, text } from './json';
import { readUserInfo, type UserInfo } from './records';

export interface BannerImage {
  imageUrl: string;
  /** Address that a tap opens. */
  target?: string;
}

/** A word from the maker to everyone. */
export interface HomeNotice {
  content: string;
  /** As "#RRGGBB" or "#AARRGGBB". */
  foregroundColor?: string;
  backgroundColor?: string;
  /** Unless it says no, the user may close it. */
  closable?: boolean;
}

/** What the maker has to say at the moment, to this user and to all. */
export interface AppInfo {
  user?: UserInfo;
  app?: {
    homeBanner?: { images?: BannerImage[] };
    homeNotice?: HomeNotice;
    /** Of the app. The page about the app reads what is in it. */
    newVersion?: Record<string, unknown>;
  };
}

const readImage = record<BannerImage>({ imageUrl: text, target: optional(text) });

const readBanner = record<{ images?: BannerImage[] }>({ images: optional(listOf(readImage)) });

const readNotice = record<HomeNotice>({
  content: text,
  foregroundColor: optional(text),
  backgroundColor: optional(text),
  closable: optional(flag),
});

const readAppInfo = record<AppInfo>({
  user: optional(readUserInfo),
  app: optional(
    record<NonNullable<AppInfo['app']>>({
      homeBanner: optional(readBanner),
      homeNotice: optional(readNotice),
      newVersion: optional(map),
    }),
  ),
});

/** The maker learns which app on which system it is; the rest of the phone is the user's own. */
export function phoneDetails(phone: PhoneInfo): Record<string, unknown> {
  const { appVersion, buildNumber, systemName, systemVersion } = phone;
  return {
    appVerCode: buildNumber,
    appVerName: appVersion,
    system: systemName,
    systemVer: systemVersion,
  };
}

export function askForAppInfo(
  cloud: CloudClient,
  phone: PhoneInfo,
): Promise<CloudResponse<AppInfo>> {
  return cloud.askAsUser({
    url: `${cloud.config?.productAddress}/app/info`,
    body: phoneDetails(phone),
    read: readAppInfo,
  });
}
