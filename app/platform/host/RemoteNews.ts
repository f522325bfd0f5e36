import { Emitter } from '../../base/Emitter';
import type { News, OtherPhones, ToldNews } from '../OtherPhones';
import type { PageEvents } from './protocol';

/** What phones tell each other through their host, which passes on one thing after the other. */
export function remoteNews(tell: (news: ToldNews) => Promise<void>) {
  const changed = new Emitter<News>();
  /** What this phone tells, until it is passed on: whatever comes from others before that is older. */
  const onItsWay = new Set<ToldNews>();
  return {
    tellChanged(id, asked = []) {
      const news = { id, asked };
      onItsWay.add(news);
      tell(news)
        .catch(() => undefined)
        .finally(() => onItsWay.delete(news));
    },
    onChanged: changed.on.bind(changed),
    events: {
      changedElsewhere({ id, asked }) {
        const own = [...onItsWay].flatMap((each) => (each.id === id ? each.asked : []));
        changed.emit({
          id,
          asked: asked.filter((name) => !own.includes(name)),
          crossed: asked.filter((name) => own.includes(name)),
        });
      },
    },
  } satisfies Pick<OtherPhones, 'tellChanged' | 'onChanged'> & {
    events: Pick<PageEvents, 'changedElsewhere'>;
  };
}
