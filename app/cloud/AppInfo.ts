import { flag, integer, listOfReadable, optional, readable, record, text } from '../base/json';
import type { PhoneInfo } from '../platform/PhoneInfo';
import { readUserInfo, type UserInfo } from './accountRecords';
import type { CloudClient } from './CloudClient';
import type { CloudResponse } from './CloudResponse';
import { systemOf } from './systemOf';

/** The home page shows what it has until then. */
const RECEIVE_TIMEOUT_MS = 15_000;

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

/** A newer version of the app. */
export interface NewVersion {
  versionCode: number;
  versionName: string;
  /** Where it can be downloaded. */
  url: string;
  name?: string;
  /** Of the download, in bytes. */
  size?: number;
  md5?: string;
  releaseNotes?: string;
}

export interface AppNews {
  homeBanner?: { images?: BannerImage[] };
  homeNotice?: HomeNotice;
  newVersion?: NewVersion;
}

/** What the maker has to say at the moment, to this user and to all. */
export interface AppInfo {
  user?: UserInfo;
  app?: AppNews;
}

const readImage = record<BannerImage>({ imageUrl: text, target: optional(text) });

const readBanner = record<{ images?: BannerImage[] }>({
  images: optional(listOfReadable(readImage)),
});

const readNotice = record<HomeNotice>({
  content: text,
  foregroundColor: readable(text),
  backgroundColor: readable(text),
  closable: readable(flag),
});

const readNewVersion = record<NewVersion>({
  versionCode: integer,
  versionName: text,
  url: text,
  name: optional(text),
  size: optional(integer),
  md5: optional(text),
  releaseNotes: optional(text),
});

export const readAppNews = record<AppNews>({
  homeBanner: readable(readBanner),
  homeNotice: readable(readNotice),
  newVersion: readable(readNewVersion),
});

const readAppInfo = record<AppInfo>({
  user: readable(readUserInfo),
  app: readable(readAppNews),
});

/** The newest version of the app, unless this is it. */
export function askForNewVersion(cloud: CloudClient): Promise<CloudResponse<NewVersion>> {
  return cloud.askAsUser({
    url: `${cloud.config?.productAddress}/app/check-update`,
    read: readNewVersion,
  });
}

/** The maker learns which app on which system it is; the rest of the phone is the user's own. */
export function phoneDetails(phone: PhoneInfo): Record<string, unknown> {
  const { name, level, release } = systemOf(phone);
  return {
    appVerCode: phone.buildNumber,
    appVerName: phone.appVersion,
    system: name,
    systemVer: level,
    systemVerName: release,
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
    receiveTimeoutMs: RECEIVE_TIMEOUT_MS,
  });
}
