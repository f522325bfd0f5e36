import { Emitter } from '../../base/Emitter';
import type { News, OtherPhones, ToldNews } from '../OtherPhones';
import type { PageEvents } from './protocol';

/** What phones tell each other through their host, which passes on one thing after the other. */
export function remoteNews(tell: (news: readonly ToldNews[]) => Promise<void>) {
  const changed = new Emitter<News>();
  /** What this phone tells, until it is passed on: whatever comes from others before that is older. */
  const onItsWay = new Set<ToldNews>();
  let untold: ToldNews[] = [];
  const tellAll = () => {
    const news = untold;
    untold = [];
    tell(news)
      .catch(() => undefined)
      .finally(() => {
        for (const each of news) onItsWay.delete(each);
      });
  };
  return {
    tellChanged(id, asked = []) {
      // In one piece: of two phones that change a group, one is the later for all of its lights.
      if (untold.length === 0) queueMicrotask(tellAll);
      const news = { id, asked };
      untold.push(news);
      onItsWay.add(news);
    },
    onChanged: changed.on.bind(changed),
    events: {
      changedElsewhere(news) {
        for (const { id, asked } of news) {
          const own = [...onItsWay].flatMap((each) => (each.id === id ? each.asked : []));
          changed.emit({
            id,
            asked: asked.filter((name) => !own.includes(name)),
            crossed: asked.filter((name) => own.includes(name)),
          });
        }
      },
    },
  } satisfies Pick<OtherPhones, 'tellChanged' | 'onChanged'> & {
    events: Pick<PageEvents, 'changedElsewhere'>;
  };
}
