import type { PageEvents } from '../app/platform/host/protocol';
import type { ToldNews } from '../app/platform/OtherPhones';

type News = Pick<PageEvents, 'changedElsewhere' | 'busyElsewhere'>;

/** What phones let each other know of their lights. */
export class LightNews {
  readonly #phones = new Set<News>();
  /** Lights that must be left alone, and for whose sake. */
  readonly #busy = new Map<string, News>();

  join(phone: News): void {
    this.#phones.add(phone);
    for (const device of this.#busy.keys()) phone.busyElsewhere(device, true);
  }

  leave(phone: News): void {
    this.#phones.delete(phone);
    for (const [device, owner] of this.#busy) {
      if (owner === phone) this.tellBusy(device, false, phone);
    }
  }

  tellChanged(news: ToldNews, from: News): void {
    for (const phone of this.#othersThan(from)) phone.changedElsewhere(news);
  }

  tellBusy(device: string, isBusy: boolean, from: News): void {
    const owner = this.#busy.get(device);
    if (owner && owner !== from) return;
    if (isBusy) this.#busy.set(device, from);
    else this.#busy.delete(device);
    for (const phone of this.#othersThan(from)) phone.busyElsewhere(device, isBusy);
  }

  #othersThan(from: News): News[] {
    return [...this.#phones].filter((phone) => phone !== from);
  }
}
