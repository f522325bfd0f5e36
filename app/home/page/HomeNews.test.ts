/*
 * Runs HomeNews against the cloud of a fixture, which lets a test set the news, make the cloud
 * fail or hold an answer back. Preferences are registered before a HomeNews is made, because its
 * constructor already reads the news kept from the last load. The tests then call load() and look
 * at the banner, the notice and isCloudAway, or at what the answer did to the account.
 */
import { expect, test } from 'vitest';
import { connectedApp, signUp } from '../../cloud/cloudFixture';
import { Preferences, PreferencesService } from '../../shell/preferences';
import { services } from '../../shell/services';
import { HomeNews } from './HomeNews';

test('the maker’s news come with the cloud; only who has an account hears that it is away', async () => {
  const app = await connectedApp();
  const { cloud, account, client, platform } = app;
  services.register(PreferencesService, () => new Preferences(platform.preferences));
  const images = [{ imageUrl: 'https://pictures.example/summer.png' }];
  // The first image has no imageUrl. It has to drop out alone, so the banner expected below equals
  // the one good image.
  cloud.news = {
    homeBanner: { images: [{ target: 'broken' }, ...images] },
    homeNotice: { content: 'New effects' },
    newVersion: { versionCode: 20_000, versionName: '2.0', url: 'https://apps.example/2.0' },
  };
  const news = new HomeNews(client, account, platform);
  await news.load();
  expect(news).toMatchObject({ banner: images, notice: { content: 'New effects' } });
  expect(account.hasNewAppVersion).toBe(true);

  // They have their place from the first moment of the next start.
  expect(new HomeNews(client, account, platform)).toMatchObject({
    banner: images,
    notice: { content: 'New effects' },
  });

  // Closing keeps the notice's content, so the same words stay hidden after another load, while
  // different words show again.
  news.closeNotice();
  await news.load();
  expect(news.notice).toBeUndefined();
  cloud.news = { ...cloud.news, homeNotice: { content: 'Newer effects' } };
  await news.load();
  expect(news.notice?.content).toBe('Newer effects');

  // Nobody has signed in yet, so a missing answer clears the notice but does not set isCloudAway.
  // The banner stays, because that branch leaves it alone.
  cloud.trouble = { kind: 'gone' };
  await news.load();
  expect(news).toMatchObject({ banner: images, notice: undefined, isCloudAway: false });

  cloud.trouble = undefined;
  await signUp(app);
  cloud.trouble = { kind: 'gone' };
  await news.load();
  expect(news.isCloudAway).toBe(true);
  cloud.trouble = undefined;
  await news.load();
  expect(news.isCloudAway).toBe(false);
});

test('broken news hide nothing but themselves', async () => {
  const app = await connectedApp();
  const { cloud, account, client, platform } = app;
  services.register(PreferencesService, () => new Preferences(platform.preferences));
  await signUp(app);
  const newVersion = { versionCode: 20_000, versionName: '2.0', url: null };
  // The banner is a string instead of an object, and the notice has a number for closable. The
  // content of the notice must still get through.
  cloud.news = { homeBanner: 'none', homeNotice: { content: 'New', closable: 1 }, newVersion };
  const news = new HomeNews(client, account, platform);
  await news.load();
  expect(news).toMatchObject({ notice: { content: 'New' }, isCloudAway: false });
});

test('what a slow answer says of the user is older than what they have changed since', async () => {
  const app = await connectedApp();
  const { cloud, account, api, client, platform } = app;
  services.register(PreferencesService, () => new Preferences(platform.preferences));
  await signUp(app);
  const news = new HomeNews(client, account, platform);
  const goOn = cloud.holdBack('/corvalo/app/info');
  const loaded = news.load();
  // The request has to be out before the name changes; otherwise the answer would not be the older
  // one. load() compares the account's user with the one it saw at its start, and leaves the
  // profile alone when they differ.
  await expect.poll(() => cloud.visits.at(-1)).toBe('/corvalo/app/info');
  await api.rename('Ada');
  await account.updateProfile({ nickname: 'Ada' });
  goOn();
  await loaded;
  expect(account.user?.nickname).toBe('Ada');
});
