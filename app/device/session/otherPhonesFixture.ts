import { observable } from 'mobx';
import { Emitter } from '../../base/Emitter';
import type { News } from '../../platform/OtherPhones';

/** The news that one phone hears, as if another phone had told them. */
export function otherPhones() {
  const news = new Emitter<News>();
  const busy = observable.set<string>();
  return {
    tellChanged: (id: string, asked: readonly string[] = []) =>
      news.emit({ id, asked, crossed: [] }),
    tellBusy: () => undefined,
    introduce: () => undefined,
    busy,
    onChanged: news.on.bind(news),
    tellShown: () => undefined,
    follow: () => undefined,
    onShown: () => () => undefined,
  };
}
