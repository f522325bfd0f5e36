import {
  decimal,
  integer,
  type JsonReader,
  listOf,
  listOfReadable,
  optional,
  readable,
  record,
  text,
} from '../base/json';
import type { CloudClient } from './CloudClient';
import type { CloudResponse } from './CloudResponse';

/** Whatever else an entry has is of use without it. */
const textIfAny: JsonReader<string> = (json) => readable(text)(json) ?? '';

/** An entry of the catalogue of manuals. */
export interface ManualEntry {
  title: string;
  description?: string;
  /** Address of a picture. */
  image: string;
  /** A web page, or a page of the app: "route:///device/manual?device_model=18". */
  pageUrl: string;
  version?: number;
}

const readManualEntry = record<ManualEntry>({
  title: text,
  description: optional(text),
  image: textIfAny,
  pageUrl: text,
  version: optional(integer),
});

export interface ManualCategory {
  title: string;
  manuals: ManualEntry[];
}

const readCatalogue = record<{ categories: ManualCategory[] }>({
  categories: listOfReadable(
    record<ManualCategory>({ title: text, manuals: listOfReadable(readManualEntry) }),
  ),
});

/** A place on a picture that explains more. */
export interface ManualMark {
  /** On the picture, in the units of its design size. */
  offsetX: number;
  offsetY: number;
  /** "#" and six hexadecimal digits. */
  color: string;
  /** Where the pictures of the explanation are. */
  imageRootPath?: string;
  /** "markdown://" and the address of the explanation. */
  url: string;
}

const readManualMark = record<ManualMark>({
  offsetX: decimal,
  offsetY: decimal,
  color: text,
  imageRootPath: optional(text),
  url: text,
});

export interface ManualPicture {
  url: string;
  /** The design size, in which marks have their places. */
  width: number;
  height: number;
}

/** One screen that shows a page's subject more closely. */
export interface ManualDetail {
  title: string;
  image: ManualPicture;
  description: string;
  marks: ManualMark[];
}

const readManualDetail = record<ManualDetail>({
  title: text,
  image: record<ManualPicture>({ url: text, width: decimal, height: decimal }),
  description: text,
  marks: listOfReadable(readManualMark),
});

export interface ManualPage {
  title: string;
  /** Address of the picture. */
  image: string;
  description: string;
  details?: ManualDetail[];
}

/** What a controller's user has to know, in pictures. */
export interface DeviceManual {
  title: string;
  pages: ManualPage[];
}

const readDeviceManual = record<DeviceManual>({
  title: text,
  // All of them: a light opens its manual at a page of a certain number.
  pages: listOf(
    record<ManualPage>({
      title: text,
      image: textIfAny,
      description: textIfAny,
      details: readable(listOfReadable(readManualDetail)),
    }),
  ),
});

export function askForManuals(
  cloud: CloudClient,
): Promise<CloudResponse<{ categories: ManualCategory[] }>> {
  return cloud.askAsUser({
    url: `${cloud.config?.productAddress}/app/manuals/getAll`,
    read: readCatalogue,
  });
}

export function askForDeviceManual(
  cloud: CloudClient,
  model: number,
): Promise<CloudResponse<DeviceManual>> {
  return cloud.askAsUser({
    url: `${cloud.config?.productAddress}/device/manual/tarnelx`,
    body: { model },
    read: readDeviceManual,
  });
}
