/** People who mistype need a few tries, those who guess need billions. */
const MOST = 20;
const COUNT_MS = 60_000;
const MOST_ADDRESSES = 10_000;

/** Tells who guesses the key. What one does is no other's fault. */
export class WrongKeys {
  readonly #byAddress = new Map<string, number>();
  #since = 0;

  add(address: string): void {
    this.#byAddress.set(address, (this.#byAddress.get(address) ?? 0) + 1);
  }

  isGuessing(address: string): boolean {
    if (Date.now() - this.#since > COUNT_MS || this.#byAddress.size > MOST_ADDRESSES) {
      this.#byAddress.clear();
      this.#since = Date.now();
    }
    return (this.#byAddress.get(address) ?? 0) >= MOST;
  }
}
