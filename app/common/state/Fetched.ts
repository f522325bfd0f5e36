import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import { logWarn } from '../../base/log';

/** Something that a page has to fetch before it can show it. It is on its way from the beginning. */
export class Fetched<Value> {
  value: Value | undefined = undefined;
  hasFailed = false;
  readonly #fetch: () => Promise<Value>;

  constructor(fetch: () => Promise<Value>) {
    this.#fetch = fetch;
    makeAutoObservable(this, { value: observableRef });
    void this.load();
  }

  async load(): Promise<void> {
    this.hasFailed = false;
    try {
      const value = await this.#fetch();
      runInAction(() => {
        this.value = value;
      });
    } catch (error) {
      logWarn('Fetched', error);
      runInAction(() => {
        this.hasFailed = true;
      });
    }
  }
}
