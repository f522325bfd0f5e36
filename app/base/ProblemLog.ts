import { logError } from './log';

/** Of what is tried again and again, each problem gets one line, until the work succeeds. */
export class ProblemLog {
  readonly #tag: string;
  #last = '';

  constructor(tag: string) {
    this.#tag = tag;
  }

  failed(problem: string): void {
    if (problem !== this.#last) logError(this.#tag, problem);
    this.#last = problem;
  }

  succeeded(): void {
    this.#last = '';
  }
}
