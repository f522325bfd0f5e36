/*
 * Renders sentences to static HTML and checks that the part from the first asterisk to the last
 * goes through the child function, without those two asterisks.
 */
import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test } from 'vitest';
import { MarkedText } from './MarkedText';

// In the second row the inner asterisk stays, and `<i>` comes out escaped because the part is
// rendered as text.
test.each([
  ['Sent to: *ada@x.org*', 'Sent to: <b>ada@x.org</b>'],
  ['*a*b<i>@x.org* hat ihn', '<b>a*b&lt;i&gt;@x.org</b> hat ihn'],
  ['Nothing stands out', 'Nothing stands out'],
])('%s', (text, shown) => {
  expect(renderToStaticMarkup(<MarkedText text={text}>{(part) => <b>{part}</b>}</MarkedText>)).toBe(
    shown,
  );
});
