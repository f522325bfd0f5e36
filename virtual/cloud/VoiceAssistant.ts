import { randomUUID } from 'node:crypto';
import type { Json } from './Account';
import { htmlPage } from './webPages';

/** The assistant's own app opens the first of these pages; phones without it open the second. */
const APP_PAGE = '/spa/skill-account-linking-consent';
const WEB_PAGE = '/ap/oa';

/** A company whose assistant asks its users before it drives their lights. */
export class VoiceAssistant {
  readonly clientId = `client.${randomUUID().replaceAll('-', '')}`;
  readonly #codes = new Set<string>();

  hasPage(path: string): boolean {
    return path === APP_PAGE || path === WEB_PAGE;
  }

  /** Asks the user; both answers lead back to whoever has sent them. */
  consentPage(path: string, query: URLSearchParams): string | undefined {
    const back = query.get('redirect_uri') ?? '';
    const isKnown = query.get('client_id') === this.clientId && /^https?:\/\//.test(back);
    if (!isKnown || query.get('scope') !== 'alexa::skills:account_linking') return undefined;
    const code = randomUUID();
    this.#codes.add(code);
    const link = (answer: Record<string, string>) => {
      const state = query.get('state') ?? '';
      const fromWeb: Record<string, string> = path === WEB_PAGE ? { fromWeb: 'true' } : {};
      const address = `${back}?${new URLSearchParams({ ...answer, ...fromWeb, state })}`;
      return address.replaceAll('&', '&amp;').replaceAll('"', '&quot;').replaceAll('<', '&lt;');
    };
    return htmlPage(
      'May Alexa drive your lights?',
      `<p>You are at the virtual home's own voice assistant. It asks as a real one does.</p>
      <a class="button" href="${link({ code })}">Allow</a>
      <a class="button" href="${link({ error: 'access_denied' })}">Don’t allow</a>`,
    );
  }

  /** Each code is good for one account. */
  takeCode(code: string): boolean {
    return this.#codes.delete(code);
  }
}

/** What the cloud tells of voice assistants. */
export const assistantsOf = (site: string): Json => ({
  platforms: [0, 1],
  detailedPlatforms: [
    {
      platform: 0,
      nameEn: 'Amazon Alexa',
      sentenceEn: 'Alexa, turn on the living room shelf',
      tutorialEn: `${site}/corvalo/voice`,
    },
    {
      platform: 1,
      nameEn: 'Google Home',
      sentenceEn: 'Hey Google, dim the bedroom',
      tutorialEn: `${site}/corvalo/voice`,
    },
  ],
});
