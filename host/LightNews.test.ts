import { expect, test } from 'vitest';
import type { ToldNews } from '../app/platform/OtherPhones';
import { LightNews } from './LightNews';

test('a light is busy for all phones but one, until that is done or gone', () => {
  const news = new LightNews();
  const heard: string[] = [];
  const phone = (name: string) => ({
    changedElsewhere: ({ id }: ToldNews) => heard.push(`${name}: ${id}`),
    busyElsewhere: (device: string, isBusy: boolean) => heard.push(`${name}: ${device} ${isBusy}`),
  });
  const [anna, ben, late] = [phone('Anna'), phone('Ben'), phone('late')];
  for (const each of [anna, ben]) news.join(each);
  news.tellChanged({ id: 'shelf', asked: [] }, anna);
  news.tellBusy('shelf', true, anna);
  news.tellBusy('shelf', false, ben);
  news.join(late);
  news.leave(anna);
  expect(heard).toEqual([
    'Ben: shelf',
    'Ben: shelf true',
    'late: shelf true',
    'Ben: shelf false',
    'late: shelf false',
  ]);
});
