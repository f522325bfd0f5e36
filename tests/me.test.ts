/*
 * Tests what the Me tab leads to: nickname and picture, the check for updates, deleting the
 * account, the manuals and the link with Alexa. `openSignedIn` brings the app to that tab with an
 * account in the virtual cloud. Tests make the cloud fail through `trouble`, or through
 * `troubleAt` for a single path, and then compare what the page says with what the cloud holds.
 * Both settings last until they are taken back, so a test clears them before the step that should
 * succeed.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { type OpenedApp, openApp } from './openApp';
import { drag, press } from './openLight';
import { EMAIL, PASSWORD, signIn } from './signIn';
import { touchable } from './touchable';

/**
 * A text can stand on the page more than once, and a locator with several matches would make
 * `waitFor` fail, so the first is taken.
 */
const see = (page: Page, text: string | RegExp) => page.getByText(text).first().waitFor();
const pressRow = (page: Page, name: RegExp) =>
  page.getByRole('button', { name }).and(touchable(page)).click();

async function openSignedIn(): Promise<OpenedApp> {
  const app = await openApp();
  const { page, home } = app;
  // The account has to exist in the cloud before the app signs in to it.
  home.cloud.addAccount(EMAIL, PASSWORD);
  await press(page, 'Tap to sign in');
  await signIn(page);
  await press(page, 'Me');
  return app;
}

test('a user has the name and the picture that they give themselves, once the cloud has them', async () => {
  const { page, home } = await openSignedIn();
  const account = home.cloud.accounts.get(EMAIL);
  await pressRow(page, /^ada/);
  await pressRow(page, /^Nickname/);
  const name = page.getByLabel('Nickname', { exact: true });
  // Twenty letters and a space, 21 characters as typed, are more than can be saved.
  await name.fill(`${'a'.repeat(20)} `);
  expect(await page.getByRole('button', { name: 'Save' }).isDisabled()).toBe(true);
  await name.fill(' Countess ');
  home.cloud.trouble = { kind: 'gone' };
  await page.keyboard.press('Enter');
  await see(page, 'please check if the network is available');
  // After a failure the field still has what was typed, spaces included. The cloud gets the name
  // without them later on.
  expect(await name.inputValue()).toBe(' Countess ');
  home.cloud.trouble = undefined;
  await press(page, 'Save');
  await pressRow(page, /^Nickname Countess/);
  expect(account?.nickname).toBe('Countess');
  await press(page, 'Back');

  await pressRow(page, /^Avatar/);
  // Listening starts before the press and is awaited after it, since the event would be missed if
  // it came first.
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'Browse Gallery');
  await (await chooser).setFiles('docs/app.jpg');
  await press(page, 'Done');
  await expect.poll(() => account?.avatar).toBeTruthy();
  await page
    .getByRole('button', { name: /^Avatar/ })
    .locator('img')
    .waitFor();
});

test('the app says that it is the newest only when the cloud has said so', async () => {
  const { page, home } = await openSignedIn();
  const { cloud } = home;
  cloud.news = { newVersion: { versionCode: 20_000, versionName: '2.0.0', url: cloud.site } };
  await press(page, 'Settings');
  await press(page, 'About');
  await press(page, 'Check Update');
  await see(page, 'New version 2.0.0');
  await page.keyboard.press('Escape');
  // Just the check for updates fails here, while other paths of the cloud are left as they are.
  cloud.troubleAt.set('/corvalo/app/check-update', { kind: 'gone' });
  await pressRow(page, /^Check Update/);
  await see(page, 'please check if the network is available');
  // There still is a newer one.
  await page.getByRole('button', { name: 'Check Update New version' }).waitFor();
  cloud.troubleAt.clear();
  cloud.news = {};
  await pressRow(page, /^Check Update/);
  await see(page, 'No app updates available.');
  // `exact` matters: the name would also fit a row that still had "New version" in it.
  await page.getByRole('button', { name: 'Check Update', exact: true }).waitFor();
});

test('an account is gone when the cloud says so, and not before', async () => {
  const { page, home } = await openSignedIn();
  await press(page, 'Settings');
  await press(page, 'Account');
  const remove = async () => {
    await press(page, 'Delete Account');
    await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
  };
  // This request does get an answer, but one with an error code and a sentence of its own, which
  // the user is shown as it stands.
  home.cloud.troubleAt.set('/user/delete', {
    kind: 'garbled',
    text: '{"code":10009,"desc":"Not now."}',
  });
  await remove();
  await see(page, 'Not now.');
  // The account page is still there, so a refusal neither signs the user out nor leads away.
  await page.getByRole('heading', { name: 'Your account' }).waitFor();
  home.cloud.troubleAt.clear();
  await remove();
  await see(page, 'Account deleted successfully');
  // The password field belongs to signing in, which is where a deleted account leaves its user.
  await expect.poll(() => page.getByLabel('Password', { exact: true }).count()).toBe(1);
});

test('a manual is found, leafed through and explained, and its text can do nothing but be read', async () => {
  const { page, home } = await openApp();
  const document = '/site/manuals/wiring.md';
  // What may be shown stands next to what may not: raw HTML, a link that runs a script, a link
  // without encryption, and a picture from another site.
  const text = [
    '# Wires',
    '<script>location.hash = "ran"</script><b>Big</b>',
    '[run](javascript:alert(1)) [plain](http://manuals.example) [read](https://manuals.example/a)',
    '![wires](pictures/2.svg) ![spy](http://elsewhere.example/1.png)',
  ].join('\n\n');
  // Serves the text above in place of the manual at this path.
  home.cloud.troubleAt.set(document, { kind: 'garbled', text });
  await press(page, 'Me');
  await press(page, 'Product manuals');
  await press(page, 'Search manuals by title');
  // Capitals and the spaces around the word make no difference: it finds "Wi-Fi strip controller".
  await page.getByRole('searchbox').fill(' STRIP ');
  await press(page, 'Wi-Fi strip controller');
  await page.getByRole('slider', { name: 'Connecting a strip' }).press('ArrowRight');
  await page.getByRole('heading', { name: 'Strips of two whites' }).and(touchable(page)).waitFor();
  // Pulled up, it opens as by its button, and down, it closes.
  const details = page.getByRole('button', { name: 'Show details' }).and(touchable(page));
  const place = page.getByRole('button', { name: 'Explain place 1' }).and(touchable(page));
  // Pulling up by 120 is too little to open the details, and by 400 is enough.
  await drag(page, details, 0, -120);
  expect(await place.count()).toBe(0);
  await drag(page, details, 0, -400);
  await place.waitFor();
  await details.waitFor({ state: 'detached' });
  await drag(page, place, 0, 400);
  await press(page, 'Show details');
  await press(page, 'Explain place 1');

  const article = page.getByRole('article');
  await article.getByRole('heading', { name: 'Wires' }).waitFor();
  const addresses = (selector: string, attribute: string) =>
    article
      .locator(selector)
      .evaluateAll((found, name) => found.map((each) => each.getAttribute(name)), attribute);
  // Of the three links, only the one with https has become a link.
  expect(await addresses('a', 'href')).toEqual(['https://manuals.example/a']);
  // The relative address is completed from the folder of the manual, and the picture from the
  // other site is left out.
  expect(await addresses('img', 'src')).toEqual([`${home.cloud.site}/manuals/pictures/2.svg`]);
  // Neither element would have an id, so each one found would add a null. An empty list means that
  // the HTML in the text has made no elements.
  expect(await addresses('script, b', 'id')).toEqual([]);

  // It is still there without a network.
  home.cloud.trouble = { kind: 'gone' };
  // With the replaced text gone as well, the heading "Wires" can only come from what the app has
  // kept.
  home.cloud.troubleAt.clear();
  await press(page, 'Back');
  await press(page, 'Explain place 1');
  await article.getByRole('heading', { name: 'Wires' }).waitFor();
});

/**
 * Starts from the Me tab, which has to be open.
 */
async function goToAlexa(page: Page): Promise<void> {
  await press(page, 'Third-party voice control');
  await press(page, 'Amazon Alexa');
}

test('Alexa is linked over a page load, and its answer counts once', async () => {
  const { page, home } = await openSignedIn();
  await goToAlexa(page);
  await press(page, 'Link with Account');
  await press(page, 'Not yet');
  await page.getByRole('link', { name: 'Don’t allow' }).click();
  await see(page, 'Failed to link Amazon Alexa');
  await page.getByRole('heading', { name: 'Link to Amazon Alexa' }).waitFor();

  await press(page, 'Link with Account');
  await press(page, 'Yes');
  const consent = page.getByRole('link', { name: 'Allow', exact: true });
  // Kept so that the same answer can be opened a second time, after it has been used.
  const answer = (await consent.getAttribute('href')) ?? '';
  await consent.click();
  await page.getByRole('heading', { name: 'Amazon Alexa linked' }).waitFor();
  expect(home.cloud.accounts.get(EMAIL)?.isLinked).toBe(true);
  // Nothing of the answer may remain in the address, neither its path nor its query.
  expect(new URL(page.url()).pathname + new URL(page.url()).search).toBe('/');

  // Whoever has read the link along the way can do nothing with it.
  const asked = () => home.cloud.visits.filter((path) => path.endsWith('/alexa/link')).length;
  // Counted after the real link and before the answer is opened again, so one more request would
  // show.
  const before = asked();
  await page.goto(answer);
  await press(page, 'Me');
  expect(asked()).toBe(before);
});

test('what one window unlinks is unlinked in the other, after a look', async () => {
  const { page, home, openSecondPage } = await openSignedIn();
  const account = home.cloud.accounts.get(EMAIL);
  // Linked in the cloud directly, which spares this test the way over the consent page.
  if (account) account.isLinked = true;
  await goToAlexa(page);
  await page.getByRole('heading', { name: 'Amazon Alexa linked' }).waitFor();
  const other = await openSecondPage();
  await press(other, 'Me');
  await goToAlexa(other);
  await press(other, 'Unlink');
  await see(other, 'Unlink Amazon Alexa successfully');
  // Opening the app in a second window has put this one aside, so it must be taken back into use
  // first.
  await press(page, 'Use it here');
  await press(page, 'Me');
  // The page is opened afresh, and by then it has to show what the other window did.
  await goToAlexa(page);
  await page.getByRole('heading', { name: 'Link to Amazon Alexa' }).waitFor();
});
