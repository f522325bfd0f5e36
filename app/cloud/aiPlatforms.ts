import { integer, listOfReadable, nothing, optional, record, text } from '../base/json';
import type { CloudClient } from './CloudClient';
import type { CloudResponse } from './CloudResponse';

/** The platform whose accounts can be linked with the cloud's. */
export const ALEXA_PLATFORM = 0;

/** A voice assistant or another service that can drive the user's lights. */
export interface AiPlatform {
  platform: number;
  imageUrl?: string;
  nameZh?: string;
  nameEn?: string;
  /** Address of a page that tells how to begin. */
  tutorialZh?: string;
  tutorialEn?: string;
  /** What the user could say. */
  sentenceZh?: string;
  sentenceEn?: string;
}

export interface SupportedAiPlatforms {
  detailedPlatforms?: AiPlatform[];
}

const readAiPlatform = record<AiPlatform>({
  platform: integer,
  imageUrl: optional(text),
  nameZh: optional(text),
  nameEn: optional(text),
  tutorialZh: optional(text),
  tutorialEn: optional(text),
  sentenceZh: optional(text),
  sentenceEn: optional(text),
});

const readSupportedAiPlatforms = record<SupportedAiPlatforms>({
  detailedPlatforms: optional(listOfReadable(readAiPlatform)),
});

export function askForAiPlatforms(
  cloud: CloudClient,
): Promise<CloudResponse<SupportedAiPlatforms>> {
  return cloud.askAsUser({
    url: `${cloud.config?.address}/user/support-ai`,
    body: {},
    read: readSupportedAiPlatforms,
  });
}

/** Ends the linking that the user has allowed at Alexa, which gave the `code` for it. */
export const linkAlexa = (
  cloud: CloudClient,
  { code, fromWeb }: { code: string; fromWeb: boolean },
): Promise<CloudResponse> => tellAlexa(cloud, 'link', { code, stage: 'live', fromWeb });

export const unlinkAlexa = (cloud: CloudClient): Promise<CloudResponse> =>
  tellAlexa(cloud, 'unlink', { code: null, stage: null, fromWeb: null });

/** The cloud refuses unless the account is linked. */
export const alexaState = (cloud: CloudClient): Promise<CloudResponse> =>
  tellAlexa(cloud, 'enablement/status', {});

const tellAlexa = (cloud: CloudClient, what: string, body: object): Promise<CloudResponse> =>
  cloud.askAsUser({
    url: `${cloud.config?.productAddress}/user/alexa/${what}`,
    body,
    read: nothing,
  });
