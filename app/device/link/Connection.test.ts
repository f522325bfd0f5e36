/*
 * Tests in which order a Connection lets packets out, which ones it drops, whom a reply goes to,
 * and what happens when a transfer or the link fails. The scripted transport records what is sent,
 * holds packets back while its gate is closed, and replies through answer or receive. Tests of the
 * order start several sends without awaiting them, let the connection take them up, and then
 * compare the recorded packets with the expected list.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { pause } from '../../base/waiting';
import { BleCodec, LanCodec } from '../command/PacketCodec';
import { lanMagic } from '../protocol';
import { Connection, type Message } from './Connection';
import { ScriptedTransport } from './transports/scriptedTransportFixture';

/**
 * The length is given apart from the bytes, so a reply can announce more than it brings; the rest
 * can then follow by itself.
 */
const reply = (code: number, length: number, ...part: number[]) => [
  ...lanMagic,
  code,
  0,
  0,
  0,
  0,
  length,
  ...part,
];

/**
 * The command name is the same whatever the code, so tests tell messages apart by code and
 * arguments.
 */
function message(code: number, ...args: number[]): Message {
  return { command: 'setBrightness', code, args, withKey: false };
}

function setUp() {
  const transport = new ScriptedTransport();
  const connection = new Connection(transport, new LanCodec(1024, 0));
  // In a sent packet the code is byte 7 and the arguments start at byte 13. This is a function
  // because the list of packets grows during a test.
  const codes = () => transport.sent.map((packet) => [packet[7], ...packet.slice(13)]);
  return { transport, connection, codes };
}

/**
 * Gives the connection a turn to take up what has been queued.
 */
const settle = () => pause(0);
const patient = { timeoutMs: 1000 };

it('while one packet goes out, only the newest of the same kind waits, and nothing else is lost', async () => {
  const { transport, connection, codes } = setUp();
  // The empty function just satisfies the compiler. A promise runs its executor at once, so open
  // is the real one before it is called.
  let open: (value?: unknown) => void = () => undefined;
  transport.gate = new Promise((resolve) => {
    open = resolve;
  });
  // The first message is already on its way when the others come. 81 with 2 is replaced by 81 with
  // 4, which leaves in its own later place, and the request goes last although it was made before
  // that.
  const sends = [
    connection.send(message(81, 1), 'brightness'),
    connection.send(message(81, 2), 'brightness'),
    connection.send(message(80, 1), 'power'),
    connection.send(message(48, 1)),
    connection.send(message(48, 2)),
    connection.request(message(81, 3), patient),
    connection.send(message(81, 4), 'brightness'),
  ];
  await settle();
  // Only the request, known by its argument 3, gets a reply. Without one it would wait until its
  // timeout and fail.
  transport.answer = ([...packet]) => (packet[13] === 3 ? [reply(81, 0)] : []);
  open();
  await Promise.all(sends);
  expect(codes()).toEqual([
    [81, 1],
    [80, 1],
    [48, 1],
    [48, 2],
    [81, 4],
    [81, 3],
  ]);
});

it('a slider that is dragged while nothing leaves settles as soon as the last value has left', async () => {
  const { transport, connection, codes } = setUp();
  let open: (value?: unknown) => void = () => undefined;
  transport.gate = new Promise((resolve) => {
    open = resolve;
  });
  // The first value is on its way and each later one replaces the one that waits, so the last to
  // leave is 19999 % 100 = 99. The promises of replaced values have to settle too, or Promise.all
  // would never end.
  const moves = Array.from({ length: 20_000 }, (_, value) =>
    connection.send(message(81, value % 100), 'brightness'),
  );
  await settle();
  open();
  await Promise.all(moves);
  expect(codes()).toEqual([
    [81, 0],
    [81, 99],
  ]);
});

it('two requests of one code each get their own reply', async () => {
  const { transport, connection, codes } = setUp();
  const replies = [1, 2].map((value) => connection.request(message(6, value), patient));
  const other = connection.request(message(7), patient);
  await settle();
  // A reply names just its code, so the second request with code 6 has to wait for the first. Code
  // 7 can't be confused with it and goes out at once.
  expect(codes()).toEqual([[6, 1], [7]]);
  transport.receive(reply(7, 1, 70));
  transport.receive(reply(6, 1, 10));
  await settle();
  transport.receive(reply(6, 1, 20));
  expect((await Promise.all([...replies, other])).map(([value]) => value)).toEqual([10, 20, 70]);
});

it('nothing else is asked while a long reply comes in', async () => {
  const { transport, connection, codes } = setUp();
  const long = connection.request(message(114), patient);
  await settle();
  // Announces four bytes but brings two, so the reply stays open until the bare 3 and 4 arrive
  // below.
  transport.receive(reply(114, 4, 1, 2));
  const next = connection.request(message(119), patient);
  await settle();
  expect(codes()).toEqual([[114]]);
  expect(transport.quiet).toEqual([true]);
  transport.receive([3, 4]);
  expect([...(await long)]).toEqual([1, 2, 3, 4]);
  await settle();
  expect(codes()).toEqual([[114], [119]]);
  expect(transport.quiet).toEqual([true, false]);
  transport.receive(reply(119, 0));
  await next;
});

it('a lost link fails whoever waits, and whoever comes later', async () => {
  const { transport, connection } = setUp();
  // This gate never opens, so what waits can only be ended by the connection itself.
  transport.gate = new Promise(() => undefined);
  const waiting = [connection.request(message(6), patient), connection.send(message(80))];
  await settle();
  connection.end();
  waiting.push(connection.send(message(81)));
  // With Promise.all the first failure would hide the others; here all three outcomes are checked.
  const outcomes = await Promise.allSettled(waiting);
  for (const outcome of outcomes) {
    expect(outcome).toMatchObject({ reason: { name: 'DeviceDisconnectedException' } });
  }
});

/**
 * The values count up and wrap at 256, so a byte left out or sent twice shows. The length is 4 *
 * 512 + 452, which makes the last block a short one.
 */
const image = Uint8Array.from({ length: 2500 }, (_, index) => index);

const BLOCK_LENGTH = 512;

/** A controller that takes the image in blocks, but not the one with the given number. */
function blockTransfer(refusedBlock?: number) {
  const transport = new ScriptedTransport('bluetooth');
  const connection = new Connection(transport, new BleCodec(185, 0));
  const onProgress = vi.fn();
  const data: number[] = [];
  let key: number | undefined;
  const answer = (status: number, ...payload: number[]) => [
    [0x53, 17, status, 1, 0, payload.length, ...payload],
  ];
  transport.answer = (packet) => {
    if (key === undefined) {
      // The third byte of the command packet is the key. The data is combined with it by exclusive
      // or, so doing the same again below gives back the plain bytes.
      key = packet[2] as number;
      // Names the block length in two bytes, the high one first: 512 >> 8 is 2, followed by 0.
      return answer(0, BLOCK_LENGTH >> 8, 0, 0, 0);
    }
    for (const byte of packet) data.push(byte ^ key);
    // The controller stays silent inside a block. A packet that reached across the end of a block
    // would skip the exact multiple of 512, and no answer would come.
    const isBlockWhole = data.length % BLOCK_LENGTH === 0 || data.length === image.length;
    if (!isBlockWhole) return [];
    // Blocks count from 0: after 1024 bytes, 1024 / 512 - 1 is 1, so a refusedBlock of 1 is
    // refused there.
    return answer(Math.ceil(data.length / BLOCK_LENGTH) - 1 === refusedBlock ? 64 : 0, 7);
  };
  // The image comes in two pieces cut at 700, inside the second block, so blocks have to be put
  // together across pieces.
  const transferred = connection.transferInBlocks({
    command: 'updatePriFirmware',
    code: 17,
    args: [1],
    withKey: true,
    data: [image.subarray(0, 700), image.subarray(700)],
    totalLength: image.length,
    withCrc: false,
    timeoutMs: 1000,
    onProgress,
  });
  return { transport, connection, transferred, data, onProgress };
}

it('sends blocks of the length that the controller names, each after the last was taken', async () => {
  const { transferred, data, onProgress } = blockTransfer();
  expect([...(await transferred)]).toEqual([7]);
  expect(data).toEqual([...image]);
  expect(onProgress.mock.calls.map(([sent]) => sent)).toEqual([512, 1024, 1536, 2048, 2500]);
});

it('a refused block ends the transfer, and only then the next command goes out', async () => {
  const { transport, connection, transferred, onProgress } = blockTransfer(1);
  // The expectation is attached before anything is awaited, so the rejection is never without a
  // handler.
  const failed = expect(transferred).rejects.toThrow('Internal error');
  const next = connection.send(message(80, 1));
  await failed;
  await next;
  // Block 0 was taken and reported; the refused block 1 must not count as progress.
  expect(onProgress).toHaveBeenCalledTimes(1);
  expect(transport.sent.at(-1)).toEqual([0x53, 80, 0, 1, 0, 1, 1]);
});

it('streams all as one packet that announces its whole length, with a checksum at its end', async () => {
  const { transport, connection } = setUp();
  const data = new Uint8Array(10_000).fill(1);
  // The reply comes after the fifth packet: the head, three pieces of data and the checksum.
  transport.answer = () => (transport.sent.length === 5 ? [reply(64, 1, 5)] : []);
  const scene = {
    command: 'addRecScene',
    code: 64,
    args: new Array(40).fill(9),
    withKey: false,
    data: [data],
    totalLength: data.length,
    withCrc: true,
    timeoutMs: 1000,
  } as const;
  const send = vi.spyOn(transport, 'send');
  expect([...(await connection.transferAsOne(scene, 12))]).toEqual([5]);
  expect(new Set(send.mock.calls.map(([, pauseMs]) => pauseMs))).toEqual(new Set([12]));
  // 0x273a is 10042: 40 bytes of arguments, 10000 of data and 2 of checksum.
  expect(transport.sent[0]?.slice(9, 13)).toEqual([0, 0, 0x27, 0x3a]);
  expect(transport.sent.slice(1).map(({ length }) => length)).toEqual([4096, 4096, 1808, 2]);
  expect(transport.quiet).toEqual([true, false]);

  // Emptied so that the counts start again. This time the reply comes after the second packet,
  // while data is still left, and the transfer has to stop there.
  transport.sent.length = 0;
  transport.answer = () => (transport.sent.length === 2 ? [reply(64, 1, 5)] : []);
  await expect(connection.transferAsOne(scene, 0)).rejects.toThrow('too early');
  expect(transport.sent).toHaveLength(2);
});

// Silence counts as taken over 'remote' alone; over the other three kinds the outcome stays
// unknown.
it.each([
  ['lan', 'without an answer', 'unknown'],
  ['bleMesh', 'without an answer', 'unknown'],
  ['bluetooth', 'without an answer', 'unknown'],
  ['remote', 'without an answer', 'taken'],
  ['bluetooth', 'that is taken', 'taken'],
  ['bluetooth', 'that is refused', 'refused'],
] as const)('over %s, a command %s counts as %s', async (kind, answer, outcome) => {
  vi.useFakeTimers();
  // Runs even if an expectation fails, so the fake clock doesn't leak into later tests.
  onTestFinished(() => void vi.useRealTimers());
  const transport = new ScriptedTransport(kind);
  const status = { 'without an answer': undefined, 'that is taken': 0, 'that is refused': 3 }[
    answer
  ];
  transport.answer = () => (status === undefined ? [] : [[0x53, 80, status, 1, 0, 0]]);
  const connection = new Connection(transport, new BleCodec(20, 0));
  const sent = connection.send({ ...message(80, 1), isAnswered: true });
  // Under the fake clock the wait for an answer would never run out by itself.
  await vi.advanceTimersByTimeAsync(1000);
  expect(await sent).toBe(outcome);
});

it('the sound of a moment leaves at once or not at all, and gives way to every change', async () => {
  vi.useFakeTimers();
  const { transport, connection, codes } = setUp();
  const sound = (level: number) => connection.sendPassing({ ...message(91, level) });
  let open: (value?: unknown) => void = () => undefined;
  transport.gate = new Promise((resolve) => {
    open = resolve;
  });
  // Sound 1 is on its way at the gate. Sounds 2 and 3 find the link busy and are dropped, yet
  // their promises settle; the change to 81 waits and leaves.
  const slow = [sound(1), sound(2), connection.send(message(81, 1)), sound(3)];
  open();
  await Promise.all(slow);
  await sound(4);
  // Sound 4 comes too soon after the last packets, and sound 5 at 149 ms still does. One
  // millisecond later, at 150, sound 6 may leave.
  await vi.advanceTimersByTimeAsync(149);
  await sound(5);
  await vi.advanceTimersByTimeAsync(1);
  await sound(6);
  expect(codes()).toEqual([
    [91, 1],
    [81, 1],
    [91, 6],
  ]);
  vi.useRealTimers();
});
