import type { PageEvents } from '../app/platform/host/protocol';
import type { ToldNews } from '../app/platform/OtherPhones';

/**
 * How many lights a phone can call busy. Its user updates one after the other, and nobody else can use them
 * meanwhile.
 */
const MOST_BUSY = 4;
const LONGEST_CODE = 100;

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
    if ((owner && owner !== from) || (isBusy && !owner && !this.#mayAdd(device, from))) return;
    if (isBusy) this.#busy.set(device, from);
    else this.#busy.delete(device);
    for (const phone of this.#othersThan(from)) phone.busyElsewhere(device, isBusy);
  }

  #mayAdd(device: string, from: News): boolean {
    const own = [...this.#busy.values()].filter((owner) => owner === from);
    return device.length <= LONGEST_CODE && own.length < MOST_BUSY;
  }

  #othersThan(from: News): News[] {
    return [...this.#phones].filter((phone) => phone !== from);
  }
}
