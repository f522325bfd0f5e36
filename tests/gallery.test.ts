/*
 * Tries the shared components in a gallery, where each sample is a figure with its name, apart
 * from the app and its lights. A test opens a group of samples, finds its own with `stateOf` and
 * works it by mouse, finger or keyboard. Where the usual commands aren't enough, it sends touches
 * and composed text through a session with the browser's own protocol. What counts is what people
 * then see or reach: values, places, focus and serious problems of accessibility.
 */
import axe from 'axe-core';
import type { Locator, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { galleryOfTests } from './galleryOfTests';
import { drag } from './openLight';
import { says } from './says';
import { touchable } from './touchable';

const open = galleryOfTests();

/**
 * Motion is reduced unless a test asks for it, so that most places can be measured without waiting
 * for animations.
 */
async function openGallery(
  group: string,
  colorScheme: 'light' | 'dark' = 'light',
  reducedMotion: 'reduce' | 'no-preference' = 'reduce',
): Promise<Page> {
  const page = await open(group, { colorScheme, reducedMotion });
  // Until the first sample's heading is there, the group isn't drawn and a search would find
  // nothing.
  await page.getByRole('heading', { level: 2 }).first().waitFor();
  return page;
}

function stateOf(page: Page, name: string): Locator {
  return page.getByRole('figure').filter({ has: page.getByText(name, { exact: true }) });
}

async function seriousProblems(page: Page, rules: axe.RunOptions) {
  // The call below is handed over as text, so the options have to become part of it.
  const options = JSON.stringify({ ...rules, resultTypes: ['violations'] });
  // Running the source puts `axe` into the page, where the next call finds it.
  await page.evaluate(axe.source);
  const { violations } = await page.evaluate<axe.AxeResults>(`axe.run(document, ${options})`);
  return violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .map(({ help, nodes }) => `${help}: ${nodes.map(({ html }) => html).join('\n')}`);
}

test.each<['light' | 'dark', axe.RunOptions]>([
  ['light', {}],
  // Between the two only the colors differ.
  ['dark', { runOnly: ['color-contrast'] }],
])('everyone can use the shared components, %s', async (scheme, rules) => {
  const page = await openGallery('Asking', scheme);
  const groups = await page.getByRole('navigation', { name: 'Groups' }).getByRole('button').all();
  // If the navigation were empty, the loop would check nothing and pass.
  expect(groups.length).toBeGreaterThan(5);
  for (const group of groups) {
    await group.click();
    // Softly, so that one run tells of the problems of all groups, each with the group's name.
    expect.soft(await seriousProblems(page, rules), await group.innerText()).toEqual([]);
  }

  // The loop has ended in the last group; the samples that open dialogs are in the first.
  await groups[0]?.click();
  for (const name of ['Title and content', 'Actions of one thing', 'One of many', 'A text']) {
    await stateOf(page, name).getByRole('button').click();
    // Questions that need an answer have another role than sheets, and either may come.
    const dialog = page.getByRole('dialog').or(page.getByRole('alertdialog'));
    await dialog.waitFor();
    expect.soft(await seriousProblems(page, rules), name).toEqual([]);
    await dialog.getByRole('button').last().click();
    // A dialog that is still leaving would cover the button that opens the next one.
    await dialog.waitFor({ state: 'detached' });
  }
});

test('a question is answered by keyboard, and the focus returns to where it came from', async () => {
  const page = await openGallery('Asking');
  const opener = stateOf(page, 'Title and content').getByRole('button');
  // Opened by key, so the focus is certainly on this button before the dialog takes it.
  await opener.press('Enter');
  const dialog = page.getByRole('alertdialog', { name: 'Leave without saving?' });
  await dialog.waitFor();
  // It needs an answer: nothing but a button closes it.
  await page.keyboard.press('Escape');
  await page.mouse.click(5, 5);
  // That this button can still be pressed shows that neither Escape nor the click beside the
  // dialog has closed it.
  await says(page, 'Answer: true', () => dialog.getByRole('button', { name: 'OK' }).press('Enter'));
  await dialog.waitFor({ state: 'detached' });
  // Polled below, as the focus may return a little after the dialog has gone.
  const hasFocus = () => opener.evaluate((button) => button === document.activeElement);
  await expect.poll(hasFocus).toBe(true);

  await stateOf(page, 'A text').getByRole('button').press('Enter');
  await page.getByRole('textbox').fill('  Garden  ');
  // The spaces around the name were cut off.
  await says(page, 'Answer: Garden', () => page.keyboard.press('Enter'));
});

test('a text that becomes too long is cut between characters, also while it is composed', async () => {
  const page = await openGallery('Text');
  const field = stateOf(page, 'TextField').getByRole('textbox');
  const keyboard = await page.context().newCDPSession(page);
  for (const isComposed of [false, true]) {
    await field.fill('Kitchen shelf');
    // Puts the caret right behind "Kitchen", so that there is text on both sides of what is
    // inserted.
    await field.evaluate((input: HTMLInputElement) => input.setSelectionRange(7, 7));
    // A flag is one character to people but four units in a string. With both, the text would have
    // 7 + 8 + 6 = 21 units; with one flag and the exclamation mark it has 18.
    const text = '🇫🇷🇮🇹';
    const caret = { selectionStart: text.length, selectionEnd: text.length };
    // Begins a composition, as a phone's keyboard does. The text inserted next then ends it and
    // takes its place.
    if (isComposed) await keyboard.send('Input.imeSetComposition', { text, ...caret });
    await keyboard.send('Input.insertText', { text });
    // Goes on where the text was inserted.
    await page.keyboard.type('!');
    // The second flag is left out as a whole, what stood behind the caret is kept, and the caret
    // has not jumped to the end.
    expect(await field.inputValue()).toBe('Kitchen🇫🇷! shelf');
  }
});

test('a slider follows a finger, but not one that scrolls the page', async () => {
  const page = await openGallery('Values');
  const session = await page.context().newCDPSession(page);
  const slider = stateOf(page, 'In whole steps').getByRole('slider');
  // In the middle of the screen there is room to swipe in both directions.
  await slider.locator('..').evaluate((area) => area.scrollIntoView({ block: 'center' }));
  const box = await slider.boundingBox();
  if (!box) throw new Error('The slider has no place');
  const start = { x: box.x + box.width * 0.25, y: box.y + box.height / 2 };

  async function swipe(x: number, y: number) {
    const touch = (type: 'touchStart' | 'touchMove', share: number) =>
      session.send('Input.dispatchTouchEvent', {
        type,
        touchPoints: [{ id: 0, x: start.x + x * share, y: start.y + y * share }],
      });
    await touch('touchStart', 0);
    // Several moves, as a finger makes them, let the page decide early whether this is scrolling
    // or sliding.
    for (const share of [0.1, 0.3, 0.6, 1]) await touch('touchMove', share);
    await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  }

  // Starts at a quarter of the width and goes on by a whole one, so it ends beyond the slider. The
  // slight drift downwards must not turn it into scrolling.
  await swipe(box.width, 10);
  expect(await slider.inputValue()).toBe('10');
  const scrolled = () =>
    page
      .getByRole('main')
      .first()
      .evaluate((main) => main.scrollTop);
  const before = await scrolled();
  // Mostly upwards, with a little to the side: the page has to scroll, and the slider must keep
  // its value.
  await swipe(12, -200);
  await expect.poll(scrolled).toBeGreaterThan(before + 100);
  expect(await slider.inputValue()).toBe('10');
});

test('a sheet that is pushed down quickly goes, though a slow page hears only of the end', async () => {
  const page = await openGallery('Asking');
  await stateOf(page, 'Actions of one thing').getByRole('button').click();
  const title = page.getByRole('dialog').getByRole('heading', { name: 'Northern lights' });
  // The whole way of 300 pixels in a single move, so speed and distance must be judged from very
  // little.
  await drag(page, title, 0, 300, 1);
  await title.waitFor({ state: 'detached' });
});

test('wheels that turn in the same moment keep what each was turned to', async () => {
  const page = await openGallery('Values');
  // All keys are sent within one call in the page, so there is no time to draw between them. A
  // wheel that worked with the values last drawn would undo what the other one has just set.
  const turn = (state: Locator, turns: Record<string, string>) =>
    state.evaluate((shown, keys) => {
      for (const [name, key] of Object.entries(keys)) {
        const pressed = new KeyboardEvent('keydown', { key, bubbles: true });
        shown.querySelector(`[aria-label="${name}"]`)?.dispatchEvent(pressed);
      }
    }, turns);
  const [time, date] = [stateOf(page, 'Time'), stateOf(page, 'Date')];
  await turn(time, { hour: 'ArrowDown', minute: 'ArrowDown' });
  await time.getByText('11:31').waitFor();
  // February has no 31st.
  await turn(date, { year: 'ArrowDown', day: 'End' });
  await date.getByText('Feb 29 2032').waitFor();
});

test('what is drawn round is chosen where it is drawn', async () => {
  const page = await openGallery('Values');
  const segments = stateOf(page, 'SegmentRing');
  await segments.scrollIntoViewIfNeeded();
  const box = await segments.getByRole('radiogroup').boundingBox();
  if (!box) throw new Error('The ring has no place');
  // Takes shares of the ring's size, so that the places hold at any width.
  const press = (x: number, y: number) =>
    page.mouse.click(box.x + box.width * x, box.y + box.height * y);
  // At the very top the fourth segment begins; the middle belongs to none.
  await press(0.6, 0.1);
  await segments.getByText('90 pixels').waitFor();
  await press(0.5, 0.5);
  const chosen = segments.getByRole('radio', { checked: true });
  // Values are counted from 0, so this is the fourth segment. The click in the middle has not
  // changed it.
  expect(await chosen.getAttribute('value')).toBe('3');
  // The choice made by mouse can be continued by key, to the next segment.
  await chosen.press('ArrowRight');
  await segments.getByText('8 pixels').waitFor();
});

test('the dots below a pager turn its pages', async () => {
  const page = await openGallery('Page');
  const pages = stateOf(page, 'Turned by the dots below');
  const dots = pages.getByRole('slider', { name: 'Page' });
  // Pages that aren't turned to are inert, so this finds the button of the one in sight.
  const shown = async () =>
    (await pages.locator('div:not([inert]) > div > button').innerText()).trim();
  // The slider's surroundings are clicked, since that is where the dots can be touched.
  await dots.locator('..').click({ position: { x: 80, y: 22 } });
  await expect.poll(shown).toBe('Night');
  await dots.press('Home');
  await expect.poll(shown).toBe('Fire');
});

test('a sheet is pulled down to close it', async () => {
  const page = await openGallery('Asking');
  await stateOf(page, 'Actions of one thing').getByRole('button').click();
  const sheet = page.getByRole('dialog', { name: 'Northern lights' });
  const title = sheet.getByRole('heading');
  await title.hover();
  await page.mouse.down();
  // In small steps, other than the quick push above, and down to the lower end of the screen.
  await page.mouse.move(180, 890, { steps: 5 });
  await page.mouse.up();
  await sheet.waitFor({ state: 'detached' });
});

test('cards are put in order by holding and dragging them, and by keyboard', async () => {
  const page = await openGallery('Lists');
  const grid = stateOf(page, 'Cards to pull down and to put in order');
  await grid.scrollIntoViewIfNeeded();
  const card = (number: number) =>
    grid.getByRole('button', { name: `Light ${number}`, exact: true });
  const order = async () => {
    // Only the first six are compared, as the list has 200 cards.
    const texts = await grid.getByRole('listitem').allInnerTexts();
    return texts.slice(0, 6).map((text) => text.trim());
  };

  // Others make room for a high one just where they stay when it is dropped.
  await card(2).evaluate(({ style }) => style.setProperty('height', '160px'));
  // Held until it is marked as dragged. A move before that would not take the card along.
  await card(2).hover();
  await page.mouse.down();
  await grid.locator('[data-dragged]').waitFor();
  // Forced, because the dragged card lies under the pointer and covers the one that is aimed at.
  await card(5).hover({ force: true });
  const topOfSixth = async () => Math.round((await card(6).boundingBox())?.y ?? 0);
  const dropped = (await card(1).boundingBox())?.y ?? expect.fail();
  // There are two cards in a row, so the sixth place is in the third row: 2 x 108 pixels below the
  // first.
  await expect.poll(topOfSixth).toBe(dropped + 2 * 108);
  await page.mouse.up();
  await expect.poll(order).toEqual([1, 3, 4, 5, 2, 6].map((number) => `Light ${number}`));
  // Measured once more after the drop: nothing may jump when the card takes its place.
  expect(await topOfSixth()).toBe(dropped + 2 * 108);

  // One step up is a whole row and thus two places, from the fifth to the third.
  await card(2).press('Shift+ArrowUp');
  await expect.poll(order).toEqual([1, 3, 2, 4, 5, 6].map((number) => `Light ${number}`));
  // The message is for screen readers, so it has to be in the page but needn't be visible.
  await grid.getByText('Moved to place 3 of 200').waitFor({ state: 'attached' });
  // The focus goes along with the card, so the next key moves the same one.
  expect(await card(2).evaluate((button) => button === document.activeElement)).toBe(true);

  // Who only holds a card, to tick it, goes on seeing it and the others.
  await card(20).evaluate((button) => button.scrollIntoView({ block: 'end' }));
  // The card is at the lower edge, where a dragged card could make the page scroll. A short wait
  // gives the page time to do so.
  await card(20).hover();
  const before = await card(19).boundingBox();
  await page.mouse.down();
  await grid.locator('[data-dragged]').waitFor();
  await page.waitForTimeout(100);
  expect(await card(19).boundingBox()).toEqual(before);
  await page.mouse.up();
});

test('panels are laid out in an L by mouse, finger and keyboard', async () => {
  const page = await openGallery('Page');
  const bench = stateOf(page, 'To be laid out');
  await bench.scrollIntoViewIfNeeded();
  const press = (name: string) =>
    page.getByRole('button', { name, exact: true }).and(touchable(page)).click();
  // The comma ends the port's name, so that P1 wouldn't match a P10.
  const panel = (port: string) => bench.getByRole('button', { name: new RegExp(`^${port}, `) });
  const places = async () => {
    const names = await bench
      .locator('[data-panel]')
      .evaluateAll((tiles) => tiles.map((tile) => tile.getAttribute('aria-label') ?? ''));
    // Makes "P2 1 17" of "P2, 16 x 16, Column 1, row 17". A panel of another size keeps its long
    // name, so the comparisons below check the size as well.
    return names.map((name) => name.replace(/, 16 x 16, Column (\d+), row (\d+)/, ' $1 $2'));
  };

  await press('Add LED panel');
  // Until it is there, another sample's button can be touched.
  await page.getByRole('dialog').waitFor();
  await press('Next');
  for (const side of ['Width', 'Height'])
    await page.getByRole('textbox', { name: side }).fill('16');
  await press('Next');
  await page.getByRole('radio', { name: 'Top left, along rows, there and back' }).press('Space');
  await press('Done');
  // The next one begins like the first.
  for (const button of ['Add LED panel', 'Next', 'Next', 'Done']) await press(button);
  await panel('P2').waitFor();
  // Copies of the first panel get the next free ports, and each is awaited before the next is
  // made.
  for (const port of ['P3', 'P4']) {
    await panel('P1').press('Enter');
    await press('Duplicate');
    await press('OK');
    await panel(port).waitFor();
  }

  const canvas = await bench.locator('[data-panel]').first().locator('..').boundingBox();
  if (!canvas) throw new Error('The canvas has no place');
  // The canvas is 48 cells wide, room for three panels of 16.
  const cell = canvas.width / 48;
  /** From the middle of a panel to where its middle is to be, as exact as a hand is. */
  async function way(port: string, column: number, row: number) {
    const box = await panel(port).boundingBox();
    if (!box || !canvas) throw new Error(`${port} has no place`);
    // Taken near its lower edge, in the middle of its width.
    const from = { x: box.x + box.width / 2, y: box.y + box.height - 6 };
    const left = canvas.x + column * cell;
    const top = canvas.y + row * cell;
    // Adds what the panel still has to go to its place, and is off by 3 and 2 pixels on purpose.
    // The panel has to snap to the cell.
    return [from, { x: from.x + left - box.x + 3, y: from.y + top - box.y - 2 }] as const;
  }

  const [start, end] = await way('P1', 0, 0);
  await page.mouse.move(start.x, start.y);
  await page.mouse.down();
  await page.mouse.move(end.x, end.y, { steps: 5 });
  await page.mouse.up();
  // Names count columns and rows from 1, while `way` counts from 0.
  await expect.poll(places).toContain('P1 1 1');

  const finger = await page.context().newCDPSession(page);
  // Fingers are told apart by their place in the list. An end without points lifts all of them.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: object[]) =>
    finger.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: touchPoints.map((point, id) => ({ ...point, id })) as never,
    });
  const [held, goal] = await way('P2', 0, 16);
  await touch('touchStart', held);
  await touch('touchMove', { x: (held.x + goal.x) / 2, y: (held.y + goal.y) / 2 });
  await touch('touchMove', goal);
  await touch('touchEnd');
  await expect.poll(places).toContain('P2 1 17');

  // A second finger zooms, and what the first one has moved goes back.
  await touch('touchStart', goal);
  await touch('touchMove', held);
  // Makes sure the panel is really held, or the second finger would have nothing to give back.
  await bench.locator('[data-taken]').waitFor();
  await touch('touchStart', held, start);
  await expect.poll(places).toContain('P2 1 17');
  await touch('touchEnd');
  // Nor do two fingers open what they lie on: a sheet would cover the next button.
  await touch('touchStart', goal);
  await touch('touchStart', goal, end);
  await touch('touchEnd');
  // A sheet that opens late would otherwise be missed, as the count doesn't wait.
  await page.waitForTimeout(150);
  expect(await page.getByRole('dialog').count()).toBe(0);
  // On an enlarged canvas, panels have to be held.
  await press('Zoom in');
  await touch('touchStart', goal);
  // Here the finger rests until the panel is taken, instead of moving at once.
  await bench.locator('[data-taken]').waitFor();
  await touch('touchEnd');
  await press('Zoom out');

  // The others were put beside the first one.
  await panel('P3').focus();
  // A step with Shift is 8 cells, so six of them reach the edge from anywhere on a canvas of 48
  // and stop there. That makes the starting place unimportant.
  for (const key of ['ArrowLeft', 'ArrowDown']) {
    for (let step = 0; step < 6; step += 1) await page.keyboard.press(`Shift+${key}`);
  }
  // Two steps of 8 cells lead from column 1 to column 17, right beside P2.
  for (let step = 0; step < 2; step += 1) await page.keyboard.press('Shift+ArrowRight');
  expect(await places()).toContain('P3 17 17');
  await panel('P4').focus();
  for (const key of ['ArrowRight', 'ArrowDown']) {
    for (let step = 0; step < 6; step += 1) await page.keyboard.press(`Shift+${key}`);
  }
  expect(await places()).toEqual(['P1 1 1', 'P2 1 17', 'P3 17 17', 'P4 33 17']);
  await page.keyboard.press('Control+z');
  // One step back is from column 33 to 25. The steps downwards came later, but they met the edge
  // and changed nothing, so there is nothing of them to undo.
  expect(await places()).toContain('P4 25 17');
});

test('only a title that has no room runs, for as long as its song plays', async () => {
  // The other tests ask for reduced motion, under which a title might well stand still.
  const page = await openGallery('Text', 'light', 'no-preference');
  const isRunning = (name: string) =>
    stateOf(page, name).evaluate((state) => state.getAnimations({ subtree: true }).length > 0);
  await expect.poll(() => isRunning('While it plays')).toBe(true);
  // Looked at only once the first title runs, so the others have had their chance to start.
  expect([await isRunning('Paused'), await isRunning('With room enough')]).toEqual([false, false]);
});
