/**
 * Runs in the page, on what is on top of it. Tells which touchable things lie under others, and
 * which texts can't be read to their end.
 */
export function findFlaws(): string[] {
  const touchables = 'button, a[href], label, input, textarea, select, [role="slider"]';
  /** What one of them is touched by; most inputs only speak for what is drawn around them. */
  const touched = (element: Element): Element | null =>
    element.matches('input[type="range"]')
      ? element.parentElement
      : (element.closest('label') ?? element.closest(touchables));
  const nameOf = (element: Element) =>
    element.getAttribute('aria-label') ??
    element.querySelector('[aria-label]')?.getAttribute('aria-label') ??
    element.textContent?.trim().replace(/\s+/g, ' ') ??
    element.tagName;
  const isShown = (element: Element) =>
    !element.closest('[inert], [aria-hidden="true"]') &&
    element.checkVisibility({ opacityProperty: true, visibilityProperty: true });

  /** The middle, and halfway from there to each side: round things have no corners. */
  const shares = [
    [0.5, 0.5],
    [0.15, 0.5],
    [0.85, 0.5],
    [0.5, 0.15],
    [0.5, 0.85],
  ] as const;
  function coveredBy(area: Element): string[] {
    area.scrollIntoView({ block: 'center', inline: 'center', behavior: 'instant' });
    const { left, top, width, height } = area.getBoundingClientRect();
    return shares.flatMap(([x, y]) => {
      const hit = document.elementFromPoint(left + width * x, top + height * y);
      if (!hit || area.contains(hit) || hit.contains(area)) return [];
      // Messages go by themselves.
      if (hit.closest('[role="alert"], [role="status"]')) return [];
      const other = touched(hit);
      if (other?.contains(area)) return [];
      return [`“${other ? nameOf(other) : 'Something'}” lies on “${nameOf(area)}”`];
    });
  }

  /** How far something can be seen if what lies around it is scrolled. */
  function room(element: Element): { left: number; right: number; top: number; bottom: number } {
    const seen = { left: -Infinity, right: Infinity, top: -Infinity, bottom: Infinity };
    const isStill = { x: true, y: true };
    let inner: DOMRect | undefined;
    for (let at: Element | null = element; at; at = at.parentElement) {
      const { overflowX, overflowY } = getComputedStyle(at);
      const box = at.getBoundingClientRect();
      const scrolls = [overflowX, overflowY].some((way) => way === 'auto' || way === 'scroll');
      // Whatever scrolls one way could also go the other; a low row is meant to go sideways.
      const isRow = overflowY === 'hidden' || at.clientHeight < innerHeight / 4;
      const movesX = scrolls && isRow;
      const movesY = scrolls && !isRow;
      // Each thing in a row that is swiped through has its own room.
      if (movesX && isStill.x && inner) {
        seen.left = Math.max(seen.left, inner.left);
        seen.right = Math.min(seen.right, inner.right);
      }
      isStill.x &&= !movesX;
      isStill.y &&= !movesY;
      if (isStill.x && overflowX !== 'visible') {
        seen.left = Math.max(seen.left, box.left);
        seen.right = Math.min(seen.right, box.right);
      }
      if (isStill.y && overflowY !== 'visible') {
        seen.top = Math.max(seen.top, box.top);
        seen.bottom = Math.min(seen.bottom, box.bottom);
      }
      inner = box;
    }
    if (!isStill.x) return seen;
    return { ...seen, left: Math.max(seen.left, 0), right: Math.min(seen.right, innerWidth) };
  }

  /** Some texts are kept out of sight. */
  function isForReaders(element: Element): boolean {
    for (let at: Element | null = element; at; at = at.parentElement) {
      if (at.clientWidth === 1 && at.clientHeight === 1) return true;
    }
    return false;
  }

  /** Dots take the place of whole letters, however little of the last one has no room. */
  const isShortened = (element: Element) =>
    getComputedStyle(element).textOverflow === 'ellipsis' &&
    element.scrollWidth > element.clientWidth;

  /** Letters are a little smaller than the space that they are given. */
  const SLACK = 2;
  function isCut(text: Text): boolean {
    const parent = text.parentElement;
    if (!parent || !text.data.trim() || !isShown(parent)) return false;
    const range = document.createRange();
    range.selectNodeContents(text);
    const box = range.getBoundingClientRect();
    if (box.width < 2 || isForReaders(parent)) return false;
    if (isShortened(parent)) return true;
    const seen = room(parent);
    const isWide = box.left < seen.left - SLACK || box.right > seen.right + SLACK;
    return isWide || box.top < seen.top - 2 * SLACK || box.bottom > seen.bottom + 2 * SLACK;
  }

  /** The words of a text that go on in the next line, where no hyphen says so. */
  function brokenWords(text: Text, parent: Element): string[] {
    // Browsers with a dictionary write one there, and large words may have no other way. Titles have.
    const mayBreak = isTextLarge || getComputedStyle(parent).hyphens === 'auto';
    if (mayBreak && !parent.closest('header h1')) return [];
    const range = document.createRange();
    const isBroken = ({ 0: word, index }: RegExpMatchArray) => {
      range.setStart(text, index ?? 0);
      range.setEnd(text, (index ?? 0) + word.length);
      // Safari also counts the end of the line before.
      const parts = [...range.getClientRects()].filter(({ width }) => width > 0);
      return new Set(parts.map(({ bottom }) => Math.round(bottom))).size > 1;
    };
    // Other scripts have no spaces between words. Addresses may end a line wherever they like.
    const words = text.data.matchAll(
      /(?<!@\S*)[\p{Script=Latin}\p{Script=Greek}\p{Script=Cyrillic}]+(?!\S*@)/gu,
    );
    return [...words].filter(isBroken).map(([word]) => word);
  }

  const isTextLarge = Number.parseFloat(getComputedStyle(document.documentElement).fontSize) > 16;
  const flaws = new Set<string>();
  const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  for (let text = walker.nextNode(); text; text = walker.nextNode()) {
    if (isCut(text as Text)) flaws.add(`“${(text as Text).data.trim()}” is cut`);
    const parent = text.parentElement;
    if (!parent || !isShown(parent) || isForReaders(parent)) continue;
    for (const word of brokenWords(text as Text, parent)) flaws.add(`“${word}” is broken`);
  }
  const areas = new Set([...document.querySelectorAll(touchables)].filter(isShown).map(touched));
  for (const area of areas) {
    if (area && !isForReaders(area)) for (const flaw of coveredBy(area)) flaws.add(flaw);
  }
  return [...flaws];
}
