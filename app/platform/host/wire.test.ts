/*
 * Sends messages through the wire format and back, and checks how they are grouped on the way.
 * Outside inOnePiece a group leaves in a microtask, so the tests await a resolved promise before
 * they look at what arrived. The last cases forge a wire by hand to see it refused.
 */
import { expect, test } from 'vitest';
import { inOnePiece } from '../inOnePiece';
import { fromWire, MOST_TOGETHER, messagesIn, sendTogether, toWire } from './wire';

test('a message arrives as it was sent, with byte arrays, gaps and any text', () => {
  const message = [
    1,
    'sendUdp',
    [
      undefined,
      null,
      [Uint8Array.of(0, 255), new Uint8Array()],
      { body: Uint8Array.of(7), text: 'Küche \0 "💡"', x: 0.1 },
    ],
  ];
  expect(fromWire(toWire(message))).toEqual(message);
});

test('what is sent at one moment arrives in one piece, and what comes later behind it', async () => {
  const arrived: unknown[][] = [];
  const send = sendTogether((wire) => arrived.push([...messagesIn(wire)].map(fromWire)));
  const sendAll = (...messages: unknown[]) => messages.map(toWire).forEach(send);
  sendAll(['sendUdp', Uint8Array.of(1, 2)], [], ['tellChanged']);
  await Promise.resolve();
  sendAll(['alone']);
  await Promise.resolve();
  expect(arrived).toEqual([[['sendUdp', Uint8Array.of(1, 2)], [], ['tellChanged']], [['alone']]]);

  // Somebody waits for a light, and drawing the page comes right behind.
  sendAll(['before']);
  // No await follows: the end of the work sends at once and takes along 'before', which was still
  // waiting for its microtask.
  inOnePiece(() => sendAll(['tap'], ['tellChanged']));
  expect(arrived.at(-1)).toEqual([['before'], ['tap'], ['tellChanged']]);
});

test('what is much arrives in portions, in its order', async () => {
  const arrived: unknown[][] = [];
  const send = sendTogether((wire) => arrived.push([...messagesIn(wire)].map(fromWire)));
  const messages = Array.from({ length: 2 * MOST_TOGETHER + 1 }, (_, index) => [index]);
  const long = [new Uint8Array(2_000_000)];
  for (const message of [...messages, long]) send(toWire(message));
  await Promise.resolve();
  // 1001 short messages make 500, 500 and 1; the long one exceeds the length limit, so it closes
  // that last portion and travels alone.
  expect(arrived.map(({ length }) => length)).toEqual([MOST_TOGETHER, MOST_TOGETHER, 1, 1]);
  expect(arrived.flat()).toEqual([...messages, long]);
});

test("Node's buffers arrive as plain byte arrays of their own", () => {
  const wire = Buffer.from(toWire([Buffer.from('ab')]));
  const [bytes] = fromWire(wire) as [Uint8Array];
  // Overwriting the wire shows that the array is a copy, not a view.
  wire.fill(0);
  expect(bytes).toStrictEqual(Uint8Array.of(97, 98));
});

test.each([
  ['naming the same bytes again', '[0,2]', '[0,2]'],
  ['going back between them', '[2,0]', '[0,2]'],
  ['numbers that are text', '[2,"9"]', '["9","90"]'],
])('no message grows by %s', (_, second, third) => {
  const [one, two, three] = [Uint8Array.of(1, 2), Uint8Array.of(3, 4), Uint8Array.of(5, 6)];
  const text = Buffer.from(toWire([one, two, three])).toString('latin1');
  // Skips the length, then changes the ranges of the second and third arrays; the six data bytes
  // stay at the end.
  const json = text.slice(4).replace('[2,4]', second).replace('[4,6]', third);
  const head = Buffer.alloc(4);
  // The length must be counted anew, since '["9","90"]' is longer than '[4,6]'.
  head.writeUInt32BE(json.length - 6);
  const again = Buffer.concat([head, Buffer.from(json, 'latin1')]);
  expect(() => fromWire(again)).toThrow('follow each other');
});
