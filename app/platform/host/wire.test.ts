import { expect, test } from 'vitest';
import { fromWire, toWire } from './wire';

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

test("Node's buffers arrive as plain byte arrays of their own", () => {
  const wire = Buffer.from(toWire([Buffer.from('ab')]));
  const [bytes] = fromWire(wire) as [Uint8Array];
  wire.fill(0);
  expect(bytes).toStrictEqual(Uint8Array.of(97, 98));
});

test('no message grows by naming the same bytes again', () => {
  const wire = toWire([Uint8Array.of(1, 2), Uint8Array.of(3, 4)]);
  const again = Buffer.from(
    Buffer.from(wire).toString('latin1').replace('[2,4]', '[0,2]'),
    'latin1',
  );
  expect(() => fromWire(again)).toThrow('follow each other');
});
