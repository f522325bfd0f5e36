import type { Page } from 'playwright-core';

/** Something that a finger can reach, and what it shows. */
export interface Control {
  role: string;
  name: string;
  /** Of a slider, what it reads; of others, whether they are on. */
  value: string;
  isFree: boolean;
}

/** What is to be seen of a page of the app. */
export interface Sight {
  /** Of the page, also below a question. */
  path: string;
  /** Of a car, with the lamp that is chosen. */
  tab: string;
  /** Something lies over the page: a question, a menu, a sheet. */
  isCovered: boolean;
  controls: Control[];
  notes: string[];
  /** What the app tells people over its pages. */
  toasts: string[];
}

export const HOME = '/home';

/** Each control gets its place in the list as `data-seen`, so that it can be touched. */
export const look = (page: Page): Promise<Sight> =>
  page.evaluate(() => {
    const isShown = (element: Element) => {
      if (/inset\(50%\)/.test(element.getAttribute('style') ?? '')) return false;
      const { x, width } = element.getBoundingClientRect();
      const middle = x + width / 2;
      const isBeside = width === 0 || middle < 0 || middle > innerWidth;
      return !isBeside && element.checkVisibility({ visibilityProperty: true });
    };
    const all = (selector: string) =>
      [...document.querySelectorAll(selector)].filter(
        (element) => !element.closest('[inert]') && isShown(element),
      );
    // A question makes the page below it inert, and is about what is there.
    const [top] = [...document.querySelectorAll('[data-path]:not([data-unseen])')]
      .filter(isShown)
      .reverse();
    const textOf = (element: Element | null | undefined) => element?.textContent ?? '';
    const nameOf = (element: Element) =>
      element.getAttribute('aria-label') ||
      (element.getAttribute('aria-labelledby') ?? '')
        .split(' ')
        .map((id) => textOf(document.getElementById(id)))
        .join(' ')
        .trim() ||
      textOf((element as HTMLInputElement).labels?.[0]) ||
      textOf(element);
    const roleOf = (element: Element) => {
      const { type } = element as HTMLInputElement;
      if (element.closest('nav, [role=navigation]') && !/^Turn o/.test(nameOf(element)))
        return 'tab';
      return (
        element.getAttribute('role') ??
        (element.tagName === 'BUTTON' ? 'button' : type === 'range' ? 'slider' : type)
      );
    };
    for (const old of document.querySelectorAll('[data-seen]')) old.removeAttribute('data-seen');
    const controls = all('button, input, [role=slider], [role=switch], [role=radio]').map(
      (element, index) => {
        element.setAttribute('data-seen', String(index));
        const { checked, disabled, value } = element as HTMLInputElement;
        const isOn =
          element.getAttribute('aria-pressed') ?? element.getAttribute('aria-checked') ?? checked;
        const role = roleOf(element);
        return {
          role,
          name: nameOf(element).trim().replace(/\s+/g, ' '),
          value:
            role === 'slider'
              ? (element.getAttribute('aria-valuetext') ?? value)
              : role === 'text'
                ? value
                : String(isOn ?? ''),
          isFree: !disabled && element.getAttribute('aria-disabled') !== 'true',
        };
      },
    );
    // Favorites may be empty: then the light plays from elsewhere, and the page opens there.
    const places =
      '[aria-current=page], [aria-label=Areas] :checked, [aria-label=Favorites]:checked';
    return {
      path: top?.getAttribute('data-path') ?? '',
      tab: [...(top?.querySelectorAll(places) ?? [])]
        .filter(isShown)
        .map((element) => nameOf(element) || textOf(element))
        .join(),
      isCovered: all('[role=dialog], [role=alertdialog], [role=menu]').length > 0,
      controls,
      notes: all('main [role=status], main output').map(textOf).filter(Boolean),
      toasts: [...document.querySelectorAll('[role=status]')]
        .filter((element) => !element.closest('main'))
        .map(textOf),
    };
  });

/** For what people give names to. */
const WORDS = ['Ada', 'Für später'];

const KEYS = ['ArrowUp', 'ArrowDown', 'PageUp', 'PageDown', 'Home', 'End'];

/** "button Next effect", or "slider Speed ArrowUp". */
export type Touch = string;

/** As by the phone's own button. */
export const BACK: Touch = 'back';

/** Every way to touch a control. */
export const touchesOf = ({ role, name }: Control): Touch[] =>
  ({ slider: KEYS, text: WORDS })[role]?.map((word) => `${role} ${name} ${word}`) ?? [
    `${role} ${name}`,
  ];

/** A finger is quick: what it doesn't find where it was a moment ago, it misses. */
const PATIENCE_MS = 700;

/**
 * Gives what was seen when it was touched: a slow page may have turned to another tab since the last look.
 * Nothing when it wasn't there any more; such a machine may also hear of the touch later.
 */
export async function touch(page: Page, wanted: Touch): Promise<Sight | undefined> {
  const sight = await look(page);
  if (wanted === BACK) {
    await page.evaluate(() => history.back());
    return sight;
  }
  const index = sight.controls.findIndex((each) => each.isFree && touchesOf(each).includes(wanted));
  const { role, name } = sight.controls[index] ?? {};
  if (!role) return undefined;
  const element = page.locator(`[data-seen="${index}"]`);
  const timeout = PATIENCE_MS;
  const word = wanted.slice(`${role} ${name} `.length);
  // What a browser has for the others lies hidden below what people see.
  const isTapped = role === 'button' || role === 'tab';
  const touchIt = () => {
    if (isTapped) return element.click({ timeout });
    if (role === 'text') return element.fill(word, { timeout });
    return element.press(word || 'Space', { timeout });
  };
  await touchIt().catch(() => undefined);
  return sight;
}
