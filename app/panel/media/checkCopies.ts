import { MediaException } from './MediaProblem';

/** Phones draw them within a few seconds. */
const MOST_COPIES = 50_000;

interface Style {
  selector: string;
  text: string;
}

/**
 * A drawing may show its parts again and again, and within those others: a few lines make billions of shapes, and
 * the page would stand still as soon as the browser has them. Throws before that.
 */
export function checkCopies(drawing: string): void {
  const parsed = new DOMParser().parseFromString(drawing, 'image/svg+xml');
  const styles = [...parsed.getElementsByTagName('style')].flatMap(stylesIn);
  const counted = new Map<Element, number>();

  const copiesOf = (element: Element): number => {
    const known = counted.get(element);
    if (known !== undefined) return known;
    // Browsers leave out what would show itself.
    counted.set(element, 0);
    let count = 0;
    for (const child of element.children) count += copiesOf(child);
    for (const [id, times] of partsShownBy(element, styles)) {
      const part = parsed.getElementById(id);
      // A gradient is as quickly painted as a color.
      if (part && !part.localName.endsWith('Gradient'))
        count += times * (copiesOf(part) + part.getElementsByTagName('*').length + 1);
    }
    counted.set(element, count);
    return count;
  };
  if (copiesOf(parsed.documentElement) > MOST_COPIES) throw new MediaException('pictureTooLarge');
}

const stylesIn = ({ textContent }: Element): Style[] =>
  [...(textContent ?? '').matchAll(/([^{}]*)\{([^{}]*)\}/g)]
    .map(([, selector = '', text = '']) => ({ selector, text }))
    .filter(({ text }) => text.includes('url('));

/** The ids of parts that an element shows, and how often it shows each. */
function* partsShownBy(element: Element, styles: readonly Style[]): Generator<[string, number]> {
  const own = [...element.attributes].map(({ name, value }) => `${name}:${value}`);
  const given = styles.filter(({ selector }) => fits(element, selector)).map(({ text }) => text);
  for (const text of [...own, ...given]) {
    // A whole drawing in this one.
    if (/data:image\/svg/i.test(text)) throw new MediaException('unreadable');
    // Each corner of a line may have a mark of its own.
    const times = text.includes('marker') ? cornersIn(element) : 1;
    for (const [, id = ''] of text.matchAll(/(?:href:|url\(\s*["']?)#([^"')\s]+)/g)) {
      yield [id, times];
    }
  }
}

function fits(element: Element, selector: string): boolean {
  try {
    return element.matches(selector);
  } catch {
    return true;
  }
}

function cornersIn(element: Element): number {
  const lines = [element, ...element.querySelectorAll('[d], [points]')];
  const numbers = lines.flatMap(
    (line) => `${line.getAttribute('d')} ${line.getAttribute('points')}`.match(/[\d.]+/g) ?? [],
  );
  return 1 + numbers.length / 2;
}
