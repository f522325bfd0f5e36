import type { AiPlatform } from '../../cloud/aiPlatforms';
import { appLocale } from '../../l10n/appLocale';

/** What the cloud says of a service, in the language of the app if it can. */
export function textsOf(service: AiPlatform) {
  const isChinese = appLocale.language === 'zh';
  const { nameZh, nameEn, tutorialZh, tutorialEn, sentenceZh, sentenceEn } = service;
  return {
    name: (isChinese && nameZh) || (nameEn ?? ''),
    tutorial: (isChinese && tutorialZh) || (tutorialEn ?? ''),
    sentence: (isChinese && sentenceZh) || (sentenceEn ?? ''),
    fullStop: isChinese ? '。' : '.',
  };
}
