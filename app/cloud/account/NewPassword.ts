import { makeAutoObservable } from 'mobx';
import { messages } from '../../l10n/messages';

/** A new password, typed twice. */
export class NewPassword {
  password = '';
  repeated = '';
  /** What the first field lacks. */
  missing: string | undefined = undefined;
  error: string | undefined = undefined;

  readonly #unrepeated: string;

  /** `unrepeated` is said as long as it was typed only once. */
  constructor(unrepeated = messages.passwordCannotBeEmpty) {
    this.#unrepeated = unrepeated;
    makeAutoObservable(this);
  }

  setPassword(password: string): void {
    this.password = password;
    this.missing = undefined;
    this.error = undefined;
  }

  setRepeated(repeated: string): void {
    this.repeated = repeated;
    this.error = undefined;
  }

  setError(error: string): void {
    this.error = error;
  }

  /** Whether it may be sent; the error says why not. */
  check(): boolean {
    this.missing = this.password ? undefined : messages.passwordCannotBeEmpty;
    if (this.missing) this.error = undefined;
    else if (!this.repeated) this.error = this.#unrepeated;
    else if (this.password !== this.repeated) this.error = messages.passwordsDoNotMatch;
    else this.error = undefined;
    return !this.missing && !this.error;
  }
}
