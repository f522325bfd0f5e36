import { decimal, listOf, optional, record, text } from './json';

/** A place on a picture that explains more. */
export interface ManualMark {
  /** On the picture, in the units of its design size. */
  offsetX: number;
  offsetY: number;
  /** "#" and six hexadecimal digits. */
  color: string;
  /** Where the pictures of the explanation are. */
  imageRootPath?: string;
  /** Address of the explanation. */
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
export interface ManualDetailItem {
  title: string;
  image: ManualPicture;
  description: string;
  marks: ManualMark[];
}

const readManualDetailItem = record<ManualDetailItem>({
  title: text,
  image: record<ManualPicture>({ url: text, width: decimal, height: decimal }),
  description: text,
  marks: listOf(readManualMark),
});

function manualDetailItemToJson(item: ManualDetailItem): Record<string, unknown> {
  const { title, image, description, marks } = item;
  return {
    title,
    image: { url: image.url, width: image.width, height: image.height },
    description,
    marks: marks.map(({ offsetX, offsetY, color, imageRootPath = null, url }) => ({
      offsetX,
      offsetY,
      color,
      imageRootPath,
      url,
    })),
  };
}

/** One page of a controller's manual. */
export interface ManualDetail {
  title: string;
  /** Address of the picture. */
  image: string;
  description: string;
  details?: ManualDetailItem[];
}

export const readManualDetail = record<ManualDetail>({
  title: text,
  image: text,
  description: text,
  details: optional(listOf(readManualDetailItem)),
});

export function manualDetailToJson(detail: ManualDetail): Record<string, unknown> {
  const { title, image, description, details } = detail;
  return { title, image, description, details: details?.map(manualDetailItemToJson) ?? null };
}
