import { integer, record, text } from '../../base/json';
import { logWarn } from '../../base/log';
import type { KeyStore } from '../../platform/KeyStore';
import { type Preference, type Preferences, preference } from '../../shell/preferences';
import { protectText, revealText } from '../../store/protectedText';

/** The next one can be had then. */
export const SECONDS_UNTIL_NEXT_CODE = 600;

export interface CodeOnItsWay {
  account: string;
  /** Goes back to the cloud with the code. */
  token: string;
  /** Milliseconds since the epoch. */
  sentAt: number;
}

const readCode = record<CodeOnItsWay>({ account: text, token: text, sentAt: integer });

/**
 * Remembers that a code was e-mailed. Its user looks for it in another app, and a phone that is short of
 * memory loads this one anew meanwhile: without that, they would need a new code each time.
 */
export class SentCode {
  readonly #keyStore: KeyStore;
  readonly #kept: Preference<string, never>;
  #isOver = false;

  constructor(
    keyStore: KeyStore,
    purpose: 'signUp' | 'resetPassword' | 'changePassword',
    preferences?: Preferences,
  ) {
    this.#keyStore = keyStore;
    this.#kept = preference(`user:code_sent:${purpose}`, 'string', '', preferences);
  }

  async find(): Promise<CodeOnItsWay | undefined> {
    const stored = this.#kept.get();
    if (stored === '') return undefined;
    try {
      const code = readCode(JSON.parse((await revealText(this.#keyStore, stored)) ?? ''));
      return Date.now() - code.sentAt < SECONDS_UNTIL_NEXT_CODE * 1000 ? code : undefined;
    } catch (error) {
      logWarn('SentCode', `forgotten: ${error}`);
      return undefined;
    }
  }

  /** Never rejects: the code is good without it. */
  async keep(code: CodeOnItsWay): Promise<void> {
    this.#isOver = false;
    try {
      const text = await protectText(this.#keyStore, JSON.stringify(code));
      if (!this.#isOver) await this.#kept.set(text);
    } catch (error) {
      logWarn('SentCode', `not kept: ${error}`);
    }
  }

  /** To be called when the code was used, or nobody waits for it any more. */
  end(): void {
    this.#isOver = true;
    this.#kept.keep(undefined);
  }
}
