import type { ReactNode } from 'react';

/** From the first asterisk to the last: a name in between may have some of its own. */
const marked = /^([^*]*)\*(.*)\*([^*]*)$/s;

interface Properties {
  /** "If you are unsure, *calibrate it*." */
  text: string;
  children: (part: string) => ReactNode;
}

/**
 * A sentence of which a part looks different or can be pressed. The text itself marks that part, since
 * each language has it in another place.
 */
export function MarkedText({ text, children }: Properties) {
  const [, before = text, part, after] = marked.exec(text) ?? [];
  return (
    <>
      {before}
      {part !== undefined && children(part)}
      {after}
    </>
  );
}
