import { randomInt, randomUUID } from 'node:crypto';

export interface Mail {
  to: string;
  code: string;
}

interface SentCode extends Mail {
  isVerified: boolean;
}

/** Proves with codes in e-mails that an address is someone's own. */
export class EmailedCodes {
  /** By the token that the next request has to name. */
  readonly #sent = new Map<string, SentCode>();
  readonly #newest = new Map<string, string>();
  readonly #deliver: (mail: Mail) => void;

  constructor(deliver: (mail: Mail) => void) {
    this.#deliver = deliver;
  }

  /** The code in the newest e-mail to an address. */
  newestFor(email: string): string | undefined {
    return this.#newest.get(email);
  }

  send(to: string): string {
    const mail = { to, code: String(randomInt(1_000_000)).padStart(6, '0') };
    this.#newest.set(to, mail.code);
    this.#deliver(mail);
    return this.#keep({ ...mail, isVerified: false });
  }

  verify(token: string, code: string): string | undefined {
    const sent = this.#sent.get(token);
    if (sent?.code !== code) return undefined;
    this.#sent.delete(token);
    return this.#keep({ ...sent, isVerified: true });
  }

  /** The address that a verified token stands for; it can be used once. */
  takeVerified(token: string): string | undefined {
    const sent = this.#sent.get(token);
    if (!sent?.isVerified) return undefined;
    this.#sent.delete(token);
    return sent.to;
  }

  #keep(sent: SentCode): string {
    const token = randomUUID();
    this.#sent.set(token, sent);
    return token;
  }
}
