/*
 * Drives the opened app through the life of an account: signing up, in and out, changing or
 * resetting the password, and deletion. Each test opens an app of its own and acts on it from two
 * sides, through the page as a user would and through `home.cloud`, where it reads codes and
 * accounts and sets trouble. Trouble stays until the test takes it back, so it must be set before
 * the press that is to fail and lifted before the one that is to succeed. The small helpers wait
 * for what they look for, except `isAsked`.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { argb } from '../app/base/color';
import { type OpenedApp, openApp } from './openApp';
import { EMAIL, PASSWORD } from './signIn';
import { storedTexts } from './storedTexts';

const NEW_PASSWORD = 'Dusk_7~';

const openNew = () => openApp({ preferences: { 'home:splashPageShown': true } });

/**
 * Without `exact`, a short name such as "Me" would also match every button that has these letters
 * somewhere in its name.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
// The page on top comes last.
const press = (page: Page, name: string) => button(page, name).last().click();
const fill = (page: Page, label: string, text: string) =>
  page.getByLabel(label, { exact: true }).last().fill(text);
/**
 * A string matches any part of a text, whatever its case, so a few words of a message are enough.
 */
const see = (page: Page, text: string | RegExp) => page.getByText(text).first().waitFor();
/** Screen readers say it by themselves. */
const hear = (page: Page, text: string) => page.getByRole('alert').getByText(text).waitFor();
const beAt = (page: Page, title: string) => page.getByRole('heading', { name: title }).waitFor();
/** No account page stands before the lights any more. */
const beHome = (page: Page) =>
  page.getByLabel('Password', { exact: true }).waitFor({ state: 'detached' });
/**
 * Counts what is there at this moment and doesn't wait, so the page must have settled before: call
 * it after a reload or after a message has been seen.
 */
const isAsked = async (page: Page) =>
  (await page.getByLabel('Password', { exact: true }).count()) > 0;

/**
 * Starts on the first account page and ends at the lights, with EMAIL and PASSWORD as the new
 * account.
 */
async function signUp({ page, home }: OpenedApp): Promise<void> {
  await press(page, 'Create an account');
  await beAt(page, 'Create an account');
  await fill(page, 'Email', EMAIL);
  await page.keyboard.press('Enter');
  await beAt(page, 'Enter the code');
  // This has to come before the code is filled in, since the sixth digit already sends it. After
  // the failure the code is still in its field, so that Next alone tries again.
  home.cloud.trouble = { kind: 'gone' };
  await fill(page, '6-digit code', home.cloud.codes.newestFor(EMAIL) ?? '');
  await see(page, 'please check if the network is available');
  home.cloud.trouble = undefined;
  await press(page, 'Next');
  await beAt(page, 'Setup Password');
  await fill(page, 'Enter new password', PASSWORD);
  await fill(page, 'Enter new password again', PASSWORD);
  await press(page, 'Confirm');
  await beHome(page);
}

/**
 * Relies on the address being in its field already, and doesn't wait for the outcome: callers look
 * for the lights or for an error themselves.
 */
async function signIn(page: Page, secret: string): Promise<void> {
  await fill(page, 'Password', secret);
  await press(page, 'Sign in');
}

/**
 * Waits only until the question is gone, which happens also when the cloud can't be reached.
 * Whether logging out worked is for the caller to check.
 */
async function leave(page: Page): Promise<void> {
  await press(page, 'Log out');
  const question = page.getByRole('alertdialog');
  await question.getByRole('button', { name: 'Log out' }).click();
  await question.waitFor({ state: 'detached' });
}

test('a newcomer goes on without an account with one tap, and is not asked again', async () => {
  const { page, reload } = await openNew();
  await press(page, 'Continue without an account');
  await beHome(page);
  await reload();
  expect(await isAsked(page)).toBe(false);
});

test('an account is made, kept, left and signed in to again, and nothing secret lies about', async () => {
  const app = await openNew();
  const { page, home, dataFolder } = app;
  await signUp(app);
  await app.reload();
  expect(await isAsked(page)).toBe(false);

  const account = home.cloud.accounts.get(EMAIL);
  const inPage = await page.content();
  const onDisk = await storedTexts(dataFolder);
  // The uid proves that the texts of the right folder are read. Without it, the search for secrets
  // below could pass on an empty result.
  expect(onDisk).toContain(account?.uid);
  const [session] = account?.sessions ?? [];
  for (const secret of [PASSWORD, session?.token, session?.refreshToken, home.signingKeys.cloud]) {
    // A secret that is undefined would be found nowhere and prove nothing, so each has to exist
    // first.
    expect(secret).toBeTruthy();
    expect(inPage).not.toContain(secret);
    expect(onDisk).not.toContain(secret);
  }

  await press(page, 'Me');
  await press(page, 'Settings');
  home.cloud.trouble = { kind: 'gone' };
  await leave(page);
  await see(page, 'please check if the network is available');
  home.cloud.trouble = undefined;
  // The button is still there to be pressed: a failed attempt must leave the user signed in.
  await leave(page);
  await see(page, 'Signed out successfully');
  // The address is still there.
  await signIn(page, PASSWORD);
  await beHome(page);
});

test('a light far from home comes with the account, and is changed through the cloud', async () => {
  const app = await openNew();
  const { page, home } = app;
  await signUp(app);
  // `expect.fail()` throws, so `cabin` is surely defined from here on.
  const cabin = home.cloud.elsewhere.find(({ name }) => name === 'Cabin') ?? expect.fail();
  // The first state is read and not assumed. Two presses must lead away from it and back.
  const isOn = cabin.isOn;
  await press(page, 'Cabin: power');
  await expect.poll(() => cabin.isOn).toBe(!isOn);
  await press(page, 'Cabin: power');
  await expect.poll(() => cabin.isOn).toBe(isOn);
  // This name isn't exact and fits "Cabin: power" too; `first` takes the one that comes earlier in
  // the document.
  await page.getByRole('list').getByRole('button', { name: 'Cabin' }).first().click();
  await press(page, 'Pink, #FF00FF');
  await expect
    .poll(() => cabin.config.ports.values().next().value?.lfx.solidColor)
    .toBe(argb(255, 0, 255));
  // The set equals this one only if at least one command arrived and none came by another way than
  // `remote`.
  expect(new Set(cabin.received.map(({ over }) => over))).toEqual(new Set(['remote']));
  // The button gets the focus while the light still answers. The key press then acts at once,
  // where a click would first wait for the button to be enabled.
  await button(page, 'Red, #FF0000').last().focus();
  cabin.silent = true;
  // Without looking first: soon the page knows by itself, and takes no taps.
  await page.keyboard.press('Space');
  await see(page, 'The light is offline.');
});

test('a forgotten password is replaced with an e-mailed code, also when the cloud goes half-way', async () => {
  const { page, home } = await openNew();
  home.cloud.addAccount(EMAIL, PASSWORD);
  await fill(page, 'Email', EMAIL);
  await signIn(page, 'wrong');
  await hear(page, 'The password is wrong.');
  await press(page, 'Forgot password?');
  await beAt(page, 'Reset your password');
  // Whoever mistook the address need not wait until the next code may be sent.
  home.cloud.addAccount('adam@example.com', PASSWORD);
  await fill(page, 'Email', 'adam@example.com');
  await press(page, 'Get a code');
  await see(page, 'Passcode sent');
  await fill(page, 'Email', EMAIL);
  await press(page, 'Get a code');
  // The countdown, such as "59s", shows that the second address got its code although one was sent
  // to the first just before.
  await see(page, /^\d+s$/);
  home.cloud.trouble = { kind: 'gone' };
  await fill(page, '6-digit code', home.cloud.codes.newestFor(EMAIL) ?? '');
  await press(page, 'Next');
  await see(page, 'please check if the network is available');
  home.cloud.trouble = undefined;
  await press(page, 'Next');

  await beAt(page, 'Reset Password');
  // Who types looks at the keys: what was left out is still told when they look up.
  await page.getByLabel('Enter new password', { exact: true }).last().pressSequentially('Düsk');
  // Two accepted letters follow the "ü", so the hint has to outlast further typing. Typing key by
  // key matters here, as `fill` would put in the whole word at once.
  await see(page, 'The password can consist of');
  await fill(page, 'Enter new password', NEW_PASSWORD);
  await fill(page, 'Enter new password again', PASSWORD);
  await press(page, 'Confirm');
  await hear(page, "Passwords don't match");
  await fill(page, 'Enter new password again', NEW_PASSWORD);
  // The page tells the same as when the cloud is gone, but whatever was done by then, a second
  // Confirm has to bring the change to its end.
  home.cloud.trouble = { kind: 'cut' };
  await press(page, 'Confirm');
  await see(page, 'please check if the network is available');
  home.cloud.trouble = undefined;
  await press(page, 'Confirm');

  await see(page, 'please sign in again');
  await signIn(page, NEW_PASSWORD);
  await beHome(page);
});

test('a password is changed with the old one, or with a code when that is forgotten', async () => {
  const { page, home } = await openNew();
  const account = home.cloud.addAccount(EMAIL, PASSWORD);
  // Kept as a value, because `account` is read again later to see whether its digest has changed.
  const firstDigest = account.passwordDigest;
  await fill(page, 'Email', EMAIL);
  await signIn(page, PASSWORD);
  await beHome(page);
  await press(page, 'Me');
  await press(page, 'Settings');
  await press(page, 'Account');
  await press(page, 'Change Password');
  await beAt(page, 'Change Password');
  await fill(page, 'Current password', 'wrong');
  await fill(page, 'New password', NEW_PASSWORD);
  await press(page, 'Confirm');
  // The current password is wrong too, yet the missing repetition is told first. Only when both
  // new ones agree does the old one get judged.
  await hear(page, "Passwords don't match");
  await fill(page, 'Enter new password again', NEW_PASSWORD);
  await press(page, 'Confirm');
  await hear(page, 'The password is wrong.');
  await fill(page, 'Current password', PASSWORD);
  await press(page, 'Confirm');
  await see(page, 'Change password successfully');
  expect(account.passwordDigest).not.toBe(firstDigest);

  await press(page, 'Change Password');
  await press(page, 'Forgot password?');
  await beAt(page, 'Enter the code');
  await fill(page, '6-digit code', home.cloud.codes.newestFor(EMAIL) ?? '');
  await beAt(page, 'Setup Password');
  await fill(page, 'Enter new password', PASSWORD);
  await fill(page, 'Enter new password again', PASSWORD);
  await press(page, 'Confirm');
  await beAt(page, 'Your account');
  // Going back to PASSWORD must give the very first digest again. This holds only as long as equal
  // passwords of an account have equal digests.
  expect(account.passwordDigest).toBe(firstDigest);
});

test('while the cloud hangs, nobody has to wait, and what it does after all is told', async () => {
  const { page, home } = await openNew();
  const { cloud } = home;
  const giveUp = () => page.getByRole('dialog').getByRole('button', { name: 'Cancel' }).click();
  await press(page, 'Create an account');
  await beAt(page, 'Create an account');
  await fill(page, 'Email', EMAIL);
  await page.keyboard.press('Enter');
  await beAt(page, 'Enter the code');
  await fill(page, '6-digit code', cloud.codes.newestFor(EMAIL) ?? '');
  await beAt(page, 'Setup Password');
  await fill(page, 'Enter new password', PASSWORD);
  await fill(page, 'Enter new password again', PASSWORD);
  // The function that this returns isn't called here, so the first request stays unanswered.
  // Deleting the entry below lets the next Confirm through.
  cloud.holdBack('/auth/sign-up');
  await press(page, 'Confirm');
  await giveUp();
  cloud.troubleAt.delete('/auth/sign-up');
  // The code was good for one time.
  await press(page, 'Confirm');
  await beHome(page);

  await press(page, 'Me');
  await press(page, 'Settings');
  await press(page, 'Account');
  await press(page, 'Change Password');
  await fill(page, 'Current password', PASSWORD);
  await fill(page, 'New password', NEW_PASSWORD);
  await fill(page, 'Enter new password again', NEW_PASSWORD);
  const answer = cloud.holdBack('/user/modify-pwd');
  await press(page, 'Confirm');
  await giveUp();
  // The answer comes after the user has cancelled. The page must still tell of the success and
  // move on, since the password has changed in the cloud.
  answer();
  await see(page, 'Change password successfully');
  await beAt(page, 'Your account');

  const farewell = cloud.holdBack('/user/delete');
  await press(page, 'Delete Account');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
  await giveUp();
  farewell();
  await see(page, 'Account deleted successfully');
  // Safe to count without waiting only because the message above has been seen; a deleted account
  // leads back to the first question.
  expect(await isAsked(page)).toBe(true);
});

test('with the cloud gone, a newcomer is told so and still gets in', async () => {
  const { page, home } = await openNew();
  home.cloud.trouble = { kind: 'gone' };
  await fill(page, 'Email', EMAIL);
  await signIn(page, PASSWORD);
  await see(page, 'please check if the network is available');
  // The trouble isn't lifted before this: going on without an account has to work while the cloud
  // is still gone.
  await press(page, 'Continue without an account');
  await beHome(page);
});
