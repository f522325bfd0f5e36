import { makeAutoObservable } from 'mobx';
import { messages } from '../../l10n/messages';

/** A new password, typed twice. */
export class NewPassword {
  password = '';
  repeated = '';
  error: string | undefined = undefined;

  constructor() {
    makeAutoObservable(this);
  }

  setPassword(password: string): void {
    this.password = password;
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
    if (!this.password || !this.repeated) this.error = messages.passwordCannotBeEmpty;
    else if (this.password !== this.repeated) this.error = messages.passwordsDoNotMatch;
    else this.error = undefined;
    return this.error === undefined;
  }
}
