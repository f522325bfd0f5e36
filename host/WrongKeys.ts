/** Whoever mistypes needs a few, whoever guesses needs billions. */
const MOST_OF_ONE = 20;
/** From all addresses together: some machines have as many as they like. */
const MOST_OF_ALL = 1000;
const COUNT_MS = 60_000;

/** Tells who guesses the key. */
export class WrongKeys {
  readonly #byAddress = new Map<string, number>();
  #total = 0;
  #since = 0;

  add(address: string): void {
    this.#byAddress.set(address, (this.#byAddress.get(address) ?? 0) + 1);
    this.#total += 1;
  }

  isGuessing(address: string): boolean {
    if (Date.now() - this.#since > COUNT_MS) {
      this.#byAddress.clear();
      this.#total = 0;
      this.#since = Date.now();
    }
    return (this.#byAddress.get(address) ?? 0) >= MOST_OF_ONE || this.#total >= MOST_OF_ALL;
  }
}
