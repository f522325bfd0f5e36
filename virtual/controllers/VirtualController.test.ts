/*
 * Lets the app's codecs talk to a virtual strip through a link, so that each side of the wire
 * format is checked against the other. Packets go straight into the link, and its answers reach
 * whichever exchange was started last. Therefore each exchange has to be awaited before the next
 * begins.
 */
import { createHash } from 'node:crypto';
import { expect, it } from 'vitest';
import { BleCodec, LanCodec, splitIntoPackets } from '../../app/device/command/PacketCodec';
import { REPLY_STATUS } from '../wire/numbers';
import { ControllerLink } from './ControllerLink';
import { tarnelStrip } from './models';
import type { VirtualController } from './VirtualController';

const TURN_ON_OFF = 80;
const REPORT = 2;
const UPDATE_FIRMWARE = 17;

/** Talks to a controller with the app's own packets. */
function talkTo(strip: VirtualController, kind: 'lan' | 'bluetooth', packetSize: number) {
  const codec = new (kind === 'lan' ? LanCodec : BleCodec)(packetSize, strip.model);
  let take: (packet: Uint8Array) => void = () => undefined;
  // `take` is looked up at each call, so an exchange can put its own receiver in place after the
  // link is made.
  const link = new ControllerLink(strip, { kind, packetSize, send: (packet) => take(packet) });
  const key = 0x5a;
  /** Resolves with the payload of the answer to these packets. */
  function exchange(code: number, packets: readonly Uint8Array[]): Promise<Uint8Array> {
    const reader = codec.readReply(code);
    return new Promise((resolve, reject) => {
      take = (packet) => {
        try {
          const reply = reader.take(packet);
          if (reply) resolve(reply);
        } catch (error) {
          // The reader throws when an answer reports a failure, and the rejection carries it to
          // the test.
          reject(error);
        }
      };
      for (const packet of packets) link.receive(packet);
    });
  }
  const ask = (code: number, args: readonly number[]) =>
    exchange(code, codec.encode(code, key, args));
  // Data goes out without a command header, hidden with the same key as the command before it,
  // because the link unhides it with that command's key.
  const stream = (code: number, data: Uint8Array) =>
    exchange(
      code,
      splitIntoPackets(
        data.map((byte) => byte ^ key),
        packetSize,
      ),
    );
  return { ask, stream };
}

it.each([
  ['lan', 1024],
  ['lan', 64],
  ['bluetooth', 20],
  ['bluetooth', 185],
] as const)('takes commands and firmware over %s in packets of %d bytes', async (kind, size) => {
  const strip = tarnelStrip();
  const { ask, stream } = talkTo(strip, kind, size);

  expect(await ask(TURN_ON_OFF, [0])).toHaveLength(0);
  expect(strip.isOn).toBe(false);
  expect(strip.receivedOf('turnOnOff')).toMatchObject([{ args: [0], over: kind }]);
  expect([...(await ask(REPORT, []))]).toEqual(strip.report());

  // Two full blocks and 452 bytes more. Values wrap at 256: index 37 gives 259, stored as 3.
  const image = Uint8Array.from({ length: 2500 }, (_, index) => index * 7);
  const digest = createHash('md5').update(image).digest();
  const hex = [...Buffer.from(digest.toString('hex'))];
  // The size stands before the digest: 9 * 256 + 196 = 2500. The digest goes as 32 hexadecimal
  // letters, not as 16 raw bytes.
  const start = await ask(UPDATE_FIRMWARE, [0, 0, 1, 2, 0, 0, 9, 196, ...hex]);
  // The strip asks for blocks of 4 * 256 = 1024 bytes.
  expect([...start]).toEqual([4, 0, 0, 0]);
  for (const from of [0, 1024, 2048]) {
    // Each block is awaited, and the last, shorter one is answered because the total is reached.
    await stream(UPDATE_FIRMWARE, image.slice(from, from + 1024));
  }
  expect(strip.memory.firmware).toEqual(image);
  expect(strip.received.at(-1)).toMatchObject({ command: 'updatePriFirmware', data: image });
});

it('refuses what it does not know and what a test wants refused', async () => {
  const strip = tarnelStrip();
  const { ask } = talkTo(strip, 'lan', 1024);
  await expect(ask(250, [])).rejects.toMatchObject({ code: REPLY_STATUS.unsupported });
  await expect(ask(TURN_ON_OFF, [])).rejects.toMatchObject({ code: REPLY_STATUS.invalidSyntax });
  strip.refuses.set('turnOnOff', REPLY_STATUS.internalError);
  await expect(ask(TURN_ON_OFF, [0])).rejects.toMatchObject({ code: REPLY_STATUS.internalError });
  // Neither the command without arguments nor the refused one has switched the strip off.
  expect(strip.isOn).toBe(true);
});
