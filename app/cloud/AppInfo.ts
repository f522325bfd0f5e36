import { flag, integer, listOfReadable, optional, readable, record, text } from '../base/json';
import { readUserInfo, type UserInfo } from './accountRecords';
import type { CloudClient } from './CloudClient';
import type { CloudResponse } from './CloudResponse';
import { type KnownPlatform, phoneDetails } from './phoneDetails';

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

export async function askForAppInfo(
  cloud: CloudClient,
  platform: KnownPlatform,
): Promise<CloudResponse<AppInfo>> {
  return cloud.askAsUser({
    url: `${cloud.config?.productAddress}/app/info`,
    body: await phoneDetails(platform),
    read: readAppInfo,
    receiveTimeoutMs: RECEIVE_TIMEOUT_MS,
  });
}
