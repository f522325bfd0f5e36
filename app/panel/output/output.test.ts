/*
 * Checks how effects reach LED nodes and matrices: as live frames, as recordings kept in the
 * device, and as previews on a matrix that vanish again. A test connects a controller to a virtual
 * device, runs the output code against it, and then reads the device's memory, configuration and
 * received commands. Phones that must know of each other get locks from one shared host, through
 * which they take turns and give back what was borrowed. Time is faked throughout, so a test has
 * to move the clock for anything that waits on a timer.
 */
import { afterEach, beforeEach, describe, expect, it, onTestFinished, test, vi } from 'vitest';
import { SharedLocks } from '../../../host/SharedLocks';
import { MemoryFiles, MemoryPreferences, phoneWithLocks } from '../../../tests/testPlatform';
import { quilletNode, voskerMatrix } from '../../../virtual/controllers/models';
import { readMatrixPicture, readRecording } from '../../../virtual/controllers/recordings';
import { hexOf } from '../../../virtual/datagramsFixture';
import { newestWins } from '../../base/newestWins';
import { pause } from '../../base/waiting';
import { LedPanelWiring } from '../../device/enumerations';
import { lfxOfPort } from '../../device/operations/lightsConfig';
import type { DeviceController } from '../../device/session/DeviceController';
import { addRecScene } from '../../device/session/recordedScenes';
import { dice, home, soon } from '../../device/session/sessionFixture';
import { newAnimation } from '../animations/animations';
import { newDocument, newLayer } from '../documents/EffectDocument';
import { blockLetters } from '../engines/framesFixture';
import { rendererOf } from '../engines/rendererOf';
import { type LayoutDiagram, type LedPanel, singlePanelLayout } from '../layouts/LayoutDiagram';
import { drawnWires } from '../layouts/wiresFixture';
import { FavoriteDocuments } from '../library/FavoriteDocuments';
import { giveBackWhenLeft } from './borrowedLight';
import type { FrameRenderer } from './FrameRenderer';
import { frameDatagrams } from './frameDatagrams';
import { keepOnMatrix } from './keepOnMatrix';
import { FRAME_MS, LiveFrames } from './LiveFrames';
import { MatrixPreview } from './MatrixPreview';
import { type MatrixEffect, renderedEffect, storedFrames } from './matrixEffect';
import { matrixEffectOf } from './matrixEffectOf';
import { inTurn } from './recordingTurn';
import { recordScene } from './recordScene';

beforeEach(() => {
  // Timers stand still until a test advances them, and Date follows the same clock. Waits of a
  // minute cost nothing, durations measured with Date.now() are exact, but a bare await on work
  // that needs a timer would never end.
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

/**
 * The wiring runs along the first row and comes back along the second. At x 0 in a layout four
 * cells wide, the four LEDs therefore lie on cells 0, 1, 5 and 4, an order that many expected
 * values below rely on.
 */
const panel = (id: number, groupId: number, x: number, width = 2): LedPanel => ({
  id,
  groupId,
  width,
  height: 2,
  topLeft: { x, y: 0 },
  wiring: 'ltHorizBow',
});

/** Four columns and two rows: the left half on the second output, the right half on the fourth. */
const halves: LayoutDiagram = {
  kind: 'panels',
  name: '',
  width: 4,
  height: 2,
  ledPanels: [panel(1, 3, 2), panel(2, 1, 0)],
};

/** Each cell tells its number and that of the frame. */
const numbers: FrameRenderer = {
  // The first byte of an LED gives away which cell it was drawn from and the second which frame it
  // belongs to, so a wrong order and a wrong moment show up separately. Bytes wrap at 256: cell
  // 300 is written as 44.
  draw(frame, pixels) {
    for (let cell = 0; cell * 3 < pixels.length; cell += 1)
      pixels.set([cell, frame, 200], cell * 3);
  },
};

/**
 * Builds what the renderer above draws for these cells, in the order given. Uint8Array.from wraps
 * large numbers just as the drawing does, so cells beyond 255 can still be compared.
 */
const colorsOf = (cells: readonly number[], frame: number) =>
  Uint8Array.from(cells.flatMap((cell) => [cell, frame, 200]));

/**
 * Hands back the fixture's own members, such as phone and find, next to the connected controller,
 * so that a test can bring a second controller to the same virtual device.
 */
async function connected(virtual = quilletNode()) {
  const there = home();
  const onMissed = vi.fn();
  const controller = await there.find(virtual, { events: { onMissed } });
  await soon(controller.connect());
  return { virtual, controller, onMissed, ...there };
}

// 1800 bytes make three blocks of 512 and one of 264. The universe counts on from 0x1FE, low byte
// first, and carries into its high byte at the third block (00 02). The length has its high byte
// first: 02 00 is 512, 01 08 is 264. Colors are combined with the key 0x0F by exclusive or, so
// 0x11 goes out as 0x1E, and likewise 157 (0x9D) as 0x92.
test('a frame goes out in blocks of a universe each, hidden but for their addresses', () => {
  const colors = new Uint8Array(1800).fill(0x11);
  const datagrams = frameDatagrams(colors, { universe: 0x1fe, sequence: 255 }, 0x0f, 157);
  expect(datagrams.map((datagram) => hexOf(datagram.subarray(0, 19)))).toEqual([
    '54 61 76 4E 65 74 00 50 00 92 00 00 00 00 FE 01 02 00 1E',
    '54 61 76 4E 65 74 00 50 00 92 00 00 00 00 FF 01 02 00 1E',
    '54 61 76 4E 65 74 00 50 00 92 00 00 00 00 00 02 02 00 1E',
    '54 61 76 4E 65 74 00 50 00 92 00 00 00 00 01 02 01 08 1E',
  ]);
  // 18 bytes come before the colors, which is why the 19 bytes compared above end with the first
  // color.
  expect(datagrams.map(({ length }) => length - 18)).toEqual([512, 512, 512, 264]);
});

describe('live frames', () => {
  // The settings a lighting desk would have left in the node. They differ from what the frames
  // need, so a test can tell whether they were really put back.
  const desk = { startUniverse: 20, channelsPerUniverse: 510, portUniverseCounts: [2, 2, 2, 2] };

  async function live(diagram = halves) {
    const all = await connected();
    // The node gets a copy, because the frames change its settings in place and the desk constant
    // has to stay as the value to compare with.
    all.virtual.memory.artNet = structuredClone(desk);
    const host = new SharedLocks(new MemoryPreferences());
    const { locks, go } = phoneWithLocks(host);
    const parts = { network: all.phone, locks, onLost: vi.fn() };
    const frames = new LiveFrames(all.controller, diagram, parts);
    // The renderer is set before the start, so the first frame sent is already one of the numbered
    // ones.
    frames.show(numbers);
    await soon(frames.start());
    return { ...all, frames, host, go, parts };
  }

  // Three frame times bring frames 0, 1 and 2, so the outputs end up holding frame 2. The left
  // panel belongs to output 1 and the right one to output 3, although the layout names them the
  // other way round: the group decides, not the place in the list.
  it('show each LED of a node its cell; afterwards the desk finds its node as it was', async () => {
    const { virtual, frames } = await live();
    await vi.advanceTimersByTimeAsync(3 * FRAME_MS);
    const { outputs } = virtual.memory;
    expect(outputs.get(1)?.subarray(0, 12)).toEqual(colorsOf([0, 1, 5, 4], 2));
    expect(outputs.get(3)?.subarray(0, 12)).toEqual(colorsOf([2, 3, 7, 6], 2));
    // Outputs without a panel must not be sent anything at all.
    expect([...outputs.keys()]).toEqual([1, 3]);

    await soon(frames.stop());
    expect(virtual.memory.artNet).toEqual(desk);
    expect(virtual.config.operationMode).toBe('regular');
    // The second byte is the frame number. If it is still the same five frame times after the
    // stop, no frame has followed.
    const [last] = [...outputs.values()].map((colors) => colors[1]);
    await vi.advanceTimersByTimeAsync(5 * FRAME_MS);
    expect(outputs.get(1)?.[1]).toBe(last);
  });

  it('never reach the wrong outputs because the node has missed how they are arranged', async () => {
    const { virtual, controller, phone } = await connected();
    const setsArtNet = 49;
    let missed = 0;
    // Byte 7 of a packet holds the command. The counter only moves for packets with this command,
    // so exactly the first attempt to set the arrangement is lost and a repeated one gets through.
    virtual.loses = (packet) => packet[7] === setsArtNet && missed++ === 0;
    const parts = { network: phone, locks: phoneWithLocks().locks };
    await soon(new LiveFrames(controller, halves, parts).start());
    // Outputs 1 and 3 have four LEDs each, which fit into one universe; the unused outputs get
    // none. Had the loss gone unnoticed, the counts of the node would still be the earlier ones
    // and the universes would land on other outputs.
    expect(virtual.memory.artNet.portUniverseCounts).toEqual([0, 1, 0, 1]);
  });

  it('reach all LEDs of an output that needs several universes', async () => {
    // Each panel has 100 by 2 LEDs, thus 600 bytes, more than the 512 that one block carries. The
    // second panel begins at column 100, so its output starts with cell 100.
    const wide = { ...halves, width: 200, ledPanels: [panel(1, 0, 0, 100), panel(2, 2, 100, 100)] };
    const { virtual } = await live(wide);
    await vi.advanceTimersByTimeAsync(FRAME_MS);
    const cells = Array.from({ length: 100 }, (_, index) => 100 + index);
    // The second row lies 200 cells further on and is wired backwards: cells 100 to 199 are
    // followed by 399 down to 300.
    const back = cells.map((cell) => cell + 200).reverse();
    expect(virtual.memory.outputs.get(2)?.subarray(0, 600)).toEqual(
      colorsOf([...cells, ...back], 0),
    );
  });

  it('are numbered on whatever is shown, and the first of something new waits for no other', async () => {
    const { frames, phone, virtual } = await live();
    // The spy comes after the first start, so its first result belongs to the socket of the second
    // one. Frames have to be numbered properly after a restart, too.
    const socket = vi.spyOn(phone, 'openUdp');
    await soon(frames.stop());
    await soon(frames.start());
    const send = vi.spyOn(
      await (socket.mock.results[0]?.value as ReturnType<typeof phone.openUdp>),
      'send',
    );
    // The extra millisecond puts the clock just past a regular frame. What is shown next can then
    // only arrive within a millisecond if it doesn't wait for the following frame.
    await vi.advanceTimersByTimeAsync(3 * FRAME_MS + 1);
    // The expression yields undefined, so this draw has no promise to wait for and counts as
    // finished at once.
    frames.show({ draw: (_, pixels) => pixels.fill(7) && undefined });
    await vi.advanceTimersByTimeAsync(1);
    expect(virtual.memory.outputs.get(1)?.[0]).toBe(7);
    // This comes one millisecond after a frame that was sent early. It has to wait for its time,
    // or quick changes would exceed the frame rate.
    frames.show({ draw: (_, pixels) => pixels.fill(8) && undefined });
    await vi.advanceTimersByTimeAsync(1);
    expect(virtual.memory.outputs.get(1)?.[0], 'no more than 25 a second').toBe(7);
    await vi.advanceTimersByTimeAsync(FRAME_MS);
    expect(virtual.memory.outputs.get(1)?.[0]).toBe(8);
    const sequences = send.mock.calls.map(([[datagram]]) => datagram?.[12]);
    // No number may be used twice, neither when the renderer changes nor for a frame sent early.
    // Otherwise there would be fewer different numbers than calls.
    expect(new Set(sequences).size).toBe(sequences.length);
  });

  it('are left out while one is still being drawn, and end when nothing can be sent', async () => {
    const { frames, parts, phone } = await live();
    let finish: () => void = () => undefined;
    // Drawing ends only when the test calls finish. Ten frame times pass meanwhile, yet draw is
    // called once: frames that fall due during a drawing are dropped, not queued, so a slow
    // renderer never builds up a backlog.
    const draw = vi.fn(() => new Promise<void>((resolve) => (finish = resolve)));
    frames.show({ draw });
    await vi.advanceTimersByTimeAsync(10 * FRAME_MS);
    expect(draw).toHaveBeenCalledTimes(1);
    finish();
    await vi.advanceTimersByTimeAsync(FRAME_MS);
    expect(draw).toHaveBeenCalledTimes(2);
    phone.leave();
    await vi.advanceTimersByTimeAsync(FRAME_MS);
    // The page is told once that the frames are lost, however many of them fail afterwards.
    expect(parts.onLost).toHaveBeenCalledTimes(1);
    await vi.advanceTimersByTimeAsync(20_000);
    expect(frames.isOn).toBe(false);
  });

  it('give back what an earlier page has borrowed and never returned', async () => {
    const { virtual, controller, parts } = await live();
    // The first frames are still on when the second ones start with the same locks. What these
    // find in the node is the arrangement of the first, so giving that back would lose the desk's
    // settings; the ones remembered earlier have to survive.
    const next = new LiveFrames(controller, halves, parts);
    await soon(next.start());
    await soon(next.stop());
    expect(virtual.memory.artNet).toEqual(desk);
  });

  it.each(['before', 'after'])(
    'go on when the next page begins %s the last has ended',
    async (when) => {
      const { virtual, controller, frames, parts } = await live();
      const wide = { ...halves, width: 200, ledPanels: [panel(1, 0, 0, 200)] };
      const next = new LiveFrames(controller, wide, parts);
      // Neither turn waits for the other, as when one page is left and the next opens at once. In
      // both orders the late stop of the old frames must not take the node away from the new ones.
      const turns = [() => next.start(), () => frames.stop()];
      if (when === 'after') turns.reverse();
      await soon(Promise.all(turns.map((turn) => turn())));
      await vi.advanceTimersByTimeAsync(5000);
      expect(virtual.config.operationMode).toBe('tavNet');
      // 200 by 2 LEDs need 1200 bytes, which is more than two universes hold, so output 0 gets
      // three. The counts also prove that the new layout has won, since the old one would have
      // used outputs 1 and 3.
      expect(virtual.memory.artNet.portUniverseCounts).toEqual([3, 0, 0, 0]);
      expect(parts.onLost).not.toHaveBeenCalled();
      await soon(next.stop());
      expect(virtual.memory.artNet).toEqual(desk);
    },
  );

  it('end when somebody else has the node play by itself again', async () => {
    const { virtual, controller, frames, parts } = await live();
    // By then it has told that it takes frames.
    await vi.advanceTimersByTimeAsync(1000);
    virtual.config.operationMode = 'regular';
    // The change was made behind the controller's back; it only learns of it by reading the
    // configuration again.
    await soon(controller.readConfiguration());
    expect(parts.onLost).toHaveBeenCalledTimes(1);
    await vi.advanceTimersByTimeAsync(1000);
    expect(frames.isOn).toBe(false);
    // The mode is already right, but the borrowed Art-Net settings still have to go back to what
    // they were.
    expect(virtual.memory.artNet).toEqual(desk);
  });

  it.each([
    [0, 1],
    [1, 0],
  ])(
    'of two phones take turns, and leave the desk its node, whoever ends first',
    async (...order) => {
      // Both phones take their locks from this host, which is how each can tell that the other one
      // has the node.
      const { virtual, controller, frames, parts, find, phone, host } = await live();
      // By then the node has told that it takes frames.
      await vi.advanceTimersByTimeAsync(1000);
      const other = await find(virtual);
      await soon(other.connect());
      const { locks } = phoneWithLocks(host);
      const theirs = new LiveFrames(other, halves, { network: phone, locks });
      // Only a foreign phone counts as having taken the node. For the phone that sends the frames
      // itself, isTaken stays false.
      expect([frames.isTaken, theirs.isTaken]).toEqual([false, true]);
      await soon(theirs.start());
      // Both at once would flicker.
      expect([frames.isOn, theirs.isOn]).toEqual([false, true]);
      expect(parts.onLost).toHaveBeenCalledTimes(1);
      for (const place of order) {
        // The number picks which of the two stops first. The one that was displaced holds nothing
        // any more, so its stop must neither end the frames of the other for good nor write
        // settings that aren't the desk's.
        await soon([frames, theirs][place]?.stop() as Promise<void>);
        await soon(Promise.all([controller, other].map((each) => each.readConfiguration())));
      }
      expect(virtual.memory.artNet).toEqual(desk);
      expect(virtual.config.operationMode).toBe('regular');
    },
  );

  it('reach a matrix, too, in the order of its wire', async () => {
    const { virtual, controller, phone } = await connected(voskerMatrix({ width: 20, height: 20 }));
    const diagram = singlePanelLayout({ width: 20, height: 20 }, 'ltHorizBow');
    const onLost = vi.fn();
    const parts = { network: phone, locks: phoneWithLocks().locks, onLost };
    const frames = new LiveFrames(controller, diagram, parts);
    frames.show(numbers);
    await soon(frames.start());
    await vi.advanceTimersByTimeAsync(2000);
    // Bytes 57 to 62 are LEDs 19 and 20. LED 19 is the end of the first row; the wire then turns,
    // so LED 20 sits right below it on cell 39, not on cell 20. Two seconds at 25 frames a second
    // make 50 frames, the last of them number 49.
    expect(virtual.memory.outputs.get(0)?.subarray(57, 63)).toEqual(colorsOf([19, 39], 49));
    await soon(frames.stop());
    await vi.advanceTimersByTimeAsync(2000);
    // Exactly one switch into the mode for frames and one back: a matrix that is already taking
    // frames isn't switched again.
    expect(virtual.receivedOf('switchOperatingMode').map(({ args }) => args)).toEqual([[1], [0]]);
  });

  it.each(['has it open', 'opens it later'])(
    'end with their phone: whoever %s gets the node as it was',
    async (when) => {
      const { virtual, host, go, find } = await live();
      const next = await find(virtual);
      const { locks } = phoneWithLocks(host);
      const open = async () => {
        // Listening begins before the connection, so the phone also notices what was left behind
        // earlier. The function that ends it runs when the test is over, even a failed one.
        onTestFinished(giveBackWhenLeft(next, locks));
        await soon(next.connect());
      };
      if (when === 'has it open') await open();
      await vi.advanceTimersByTimeAsync(1000);
      // While the first phone is still there, a second one that has the node open must not give
      // anything back.
      expect(virtual.config.operationMode).toBe('tavNet');
      // Nothing goes on there.
      vi.clearAllTimers();
      go();
      if (when === 'opens it later') await open();
      await vi.advanceTimersByTimeAsync(1000);
      expect(virtual.config.operationMode).toBe('regular');
      expect(virtual.memory.artNet).toEqual(desk);

      // The first phone is back.
      Object.assign(virtual.memory.artNet, { startUniverse: 30 });
      // Somebody has changed the settings since they were given back. A phone that connects now
      // must find nothing left to return; otherwise it would overwrite 30 with the old 20.
      const again = await find(virtual);
      onTestFinished(giveBackWhenLeft(again, phoneWithLocks(host).locks));
      await soon(again.connect());
      await vi.advanceTimersByTimeAsync(1000);
      expect(virtual.memory.artNet.startUniverse).toBe(30);
    },
  );

  it('leave the node to others once their own phone has lost it, and tell of no change that nobody has made', async () => {
    const { virtual, host, frames, onMissed } = await live();
    // The node no longer answers, so stopping can't restore it. The lock has to be let go all the
    // same, or other phones would take the node for busy.
    virtual.silent = true;
    await soon(frames.stop());
    const { locks } = phoneWithLocks(host);
    // The optional chaining doesn't hide a missing entry: undefined would not equal false. The
    // entry has to be there and be free.
    expect(locks.all.get(virtual.code)?.isTaken).toBe(false);
    await vi.advanceTimersByTimeAsync(60_000);
    expect(onMissed).not.toHaveBeenCalled();
  });

  it('leave the node to a desk that somebody has handed it to meanwhile', async () => {
    const { virtual, controller, frames } = await live();
    // Unlike a node that was set to play by itself, this one now waits for a desk. The frames must
    // end and return the settings, but leave the new mode alone.
    virtual.config.operationMode = 'artNet';
    await soon(controller.readConfiguration());
    await vi.advanceTimersByTimeAsync(1000);
    expect(frames.isOn).toBe(false);
    expect(virtual.config.operationMode).toBe('artNet');
    expect(virtual.memory.artNet).toEqual(desk);
  });

  it('end as the last tap wanted it', async () => {
    const { virtual, frames } = await live();
    // The four calls overlap, since none waits for the one before. What counts is the last wish,
    // not which of them happens to finish last.
    await soon(Promise.all([frames.stop(), frames.start(), frames.stop(), frames.start()]));
    expect(frames.isOn).toBe(true);
    expect(virtual.config.operationMode).toBe('tavNet');
    await soon(frames.stop());
    expect(virtual.config.operationMode).toBe('regular');
  });
});

describe('a recording', () => {
  const recording = { name: 'Évening', diagram: halves, renderer: numbers, frameCount: 300 };

  it('plays in the node what was drawn, LED by LED', async () => {
    const { virtual, controller } = await connected();
    const done = vi.fn();
    // The order key is taken out because the test can't know its value. It is added again below,
    // where the node's list has to repeat it.
    const { orderKey, ...scene } = await soon(recordScene(controller, recording, done));
    const pixelCounts = [0, 4, 0, 4, 0, 0, 0, 0];
    expect(scene).toEqual({ id: 1, name: 'Évening', frameCount: 300, frameRate: 30, pixelCounts });
    expect(done).toHaveBeenLastCalledWith(300);
    expect(await soon(controller.operations.getRecSceneList())).toEqual([{ ...scene, orderKey }]);
    expect(lfxOfPort(virtual.config)).toMatchObject({ modeType: 'recScene', modeId: 1 });

    const stored = readRecording(virtual.memory.scenes[0]?.data as Uint8Array);
    expect(stored?.pixelCounts).toEqual(pixelCounts);
    expect(stored?.frames.length).toBe(300);
    // The outputs follow one another in a frame, each in the order of its wire: first the four
    // LEDs of output 1 (cells 0, 1, 5, 4), then those of output 3 (2, 3, 7, 6).
    expect(stored?.frames[7]).toEqual(colorsOf([0, 1, 5, 4, 2, 3, 7, 6], 7));
  });

  it.each(LedPanelWiring.members)(
    'looks the same on a panel that is wired as %s',
    async (wiring) => {
      const { virtual, controller } = await connected();
      const diagram = singlePanelLayout({ width: 4, height: 2 }, wiring);
      await soon(recordScene(controller, { ...recording, diagram, frameCount: 1 }));
      const [onWire] = readRecording(virtual.memory.scenes[0]?.data as Uint8Array)?.frames ?? [];
      // The drawing shows the wall row by row, with the number of the LED at each place. Its one
      // space parts the two rows, and eight LEDs need only one digit each. Looking up the cell
      // that every LED was given must yield 0 to 7 in reading order, whatever the wiring.
      const [, wall] = drawnWires[wiring];
      const seen = Array.from(wall.replace(' ', ''), (led) => onWire?.[3 * Number(led)]);
      expect(seen).toEqual([0, 1, 2, 3, 4, 5, 6, 7]);
    },
  );

  it.each(['a frame', 'the answer'])('is there once when %s gets lost', async (lost) => {
    const { virtual, controller } = await connected();
    let isFirst = true;
    // Large packets carry the recording, while a short one with command 64 is an answer. Losing
    // the answer is the harder case: the node has the data already, and sending it again must not
    // store it twice. Once isFirst is false, the loss has really taken place.
    virtual.loses = (packet) => {
      const isAnswer = packet[7] === 64 && packet.length < 20;
      const isLost = isFirst && (lost === 'a frame' ? packet.length > 500 : isAnswer);
      if (isLost) isFirst = false;
      return isLost;
    };
    await soon(recordScene(controller, recording));
    expect(isFirst).toBe(false);
    expect(virtual.memory.scenes.length).toBe(1);
    expect(virtual.receivedOf('addRecScene').length).toBe(1);
  });

  it('leaves alone what another phone has recorded before it is sent again', async () => {
    const { virtual, controller } = await connected();
    let frames = 0;
    // Only the first large packet is lost. During the wait for the repetition, another scene takes
    // number 1, so the number chosen at first is no longer free and the recording has to end up as
    // number 2.
    virtual.loses = (packet) => packet.length > 500 && frames++ === 0;
    const recorded = recordScene(controller, recording);
    await vi.advanceTimersByTimeAsync(10_000);
    const theirs = { id: 1, name: 'Theirs', createdAt: 5, data: new Uint8Array(32) };
    virtual.memory.scenes.push(theirs);
    expect((await soon(recorded)).id).toBe(2);
    expect(virtual.memory.scenes).toContain(theirs);
  });

  it('waits for that of another phone, unless it is given up: both would take the same number', async () => {
    const { virtual, controller, find } = await connected();
    const host = new SharedLocks(new MemoryPreferences());
    const stays = new AbortController();
    // The promise of the recording is returned inside an object. Returned directly from an async
    // function, it would be waited for, and the recordings could no longer overlap.
    const record = async (on: DeviceController, name: string, { signal } = stays) => {
      const phone = phoneWithLocks(host);
      const work = () => recordScene(on, { ...recording, name });
      return { ...phone, recorded: inTurn(on, phone.locks, signal, work) };
    };
    const other = await find(virtual);
    await soon(other.connect());
    const leaves = new AbortController();
    const [anna, ben, cleo] = await Promise.all([
      record(controller, 'Anna'),
      record(other, 'Ben'),
      record(other, 'Cleo', leaves),
    ]);
    // The expectation is attached before the abort, so the rejection already has somebody to
    // handle it when it comes.
    const givenUp = expect(cleo.recorded).rejects.toThrow('enough');
    leaves.abort(new Error('enough'));
    await givenUp;
    await soon(Promise.all([anna.recorded, ben.recorded]));
    expect(virtual.memory.scenes.map(({ id }) => id)).toEqual([1, 2]);
    // Which of the two gets its turn first doesn't matter, so the names are compared as a set. The
    // numbers 1 and 2 show that they didn't choose at the same time.
    expect(new Set(virtual.memory.scenes.map(({ name }) => name))).toEqual(
      new Set(['Anna', 'Ben']),
    );

    // The phone has gone in the middle of it.
    const dora = await record(other, 'Dora');
    // This recording is broken off and may be rejected. Without a handler, that would count as an
    // unhandled rejection and fail the run.
    dora.recorded.catch(() => undefined);
    await vi.advanceTimersByTimeAsync(400);
    const next = await record(controller, 'Emil');
    dora.go();
    // It only gets its turn if the phone that has gone no longer blocks the queue.
    await soon(next.recorded);
  });

  it('takes a number that no scene or playlist in the node has now, and is refused before anything is sent', async () => {
    const { virtual, controller } = await connected();
    await soon(recordScene(controller, recording));
    await soon(recordScene(controller, recording));
    // The first scene is removed, which leaves number 2. The gap is filled again, so the next
    // recording becomes 1 instead of 3.
    virtual.memory.scenes.shift();
    expect((await soon(recordScene(controller, recording))).id).toBe(1);
    virtual.memory.scenes.pop();
    // Scene 1 is gone again, but now a playlist has that number. With 2 still in use by a scene, 3
    // is the first one free: scenes and playlists share their numbers.
    virtual.memory.playlists.push({ id: 1, name: 'Evening', createdAt: 5, sceneIds: [2, 1, 1] });
    expect((await soon(recordScene(controller, recording))).id).toBe(3);

    const refused = (changes: Partial<typeof recording>) =>
      soon(recordScene(controller, { ...recording, ...changes }));
    // 65,535 is the largest count that fits into 16 bits, and this is one more.
    await expect(refused({ frameCount: 65_536 })).rejects.toMatchObject({ reason: 'tooLong' });
    await expect(refused({ diagram: { ...halves, ledPanels: [] } })).rejects.toMatchObject({
      reason: 'noLeds',
    });
    virtual.memory.storage.available = 1030;
    await expect(refused({})).rejects.toMatchObject({ reason: 'noSpace' });
    // Scenes 2 and 3 from before are still the only ones, so none of the refused recordings has
    // left anything behind.
    expect(virtual.memory.scenes.length).toBe(2);
  });
});

/**
 * The default is evaluated for each call, so a test passes the phone itself wherever two outputs
 * have to use the same locks.
 */
const previewOn = (controller: DeviceController, { locks } = phoneWithLocks()) =>
  new MatrixPreview(controller, locks);

describe('an effect for a matrix', () => {
  const size = { width: 4, height: 2 };
  const effect: MatrixEffect = {
    kind: 'animation',
    speed: 7,
    size,
    frameCount: 3,
    renderer: numbers,
  };

  it('begins with what it is', async () => {
    const { data, length } = renderedEffect({ ...effect, kind: 'image', args: [3, 1, 0] });
    const pieces: Uint8Array[] = [];
    // Each piece is copied, so the comparison holds even if its memory is used again for the next
    // one.
    for await (const piece of data) pieces.push(piece.slice());
    expect(hexOf(pieces[0] as Uint8Array)).toBe(
      '51 4D 00 01 04 03 03 01 00 00 03 07 00 04 00 02 04 03',
    );
    // The length is known before the pieces are made, and the data must neither fall short of it
    // nor exceed it.
    expect(pieces.reduce((sum, piece) => sum + piece.length, 0)).toBe(length);
  });

  it('is kept and played, pixel by pixel', async () => {
    const { virtual, controller } = await connected(voskerMatrix());
    expect(await soon(addRecScene(controller, renderedEffect(effect)))).toBe(1);
    expect(lfxOfPort(controller.device.config)).toMatchObject({ modeType: 'recScene', modeId: 1 });
    const stored = readMatrixPicture(virtual.memory.scenes[0]?.data as Uint8Array);
    expect(stored).toMatchObject({ kind: 3, args: [], speed: 7, ...size });
    // Unlike a recording for a node, the picture keeps its cells in reading order from 0 to 7; no
    // wire order is applied here. Frame 2 is the last of the three.
    expect(stored?.frames[2]).toEqual(colorsOf([0, 1, 2, 3, 4, 5, 6, 7], 2));
  });

  it('can be made of stored frames, all of which have to fit', () => {
    const frame = new Uint32Array(8).fill(0xff102030);
    const pixels = new Uint8Array(24);
    storedFrames([frame], size).renderer.draw(0, pixels);
    // The top byte of a stored pixel is dropped and the rest goes out as red, green and blue. The
    // fourth byte already belongs to the next pixel.
    expect([...pixels.subarray(0, 4)]).toEqual([0x10, 0x20, 0x30, 0x10]);
    // Four by two needs eight pixels, and the second frame has seven. It is refused when the
    // effect is made, not when that frame comes to be drawn.
    expect(() => storedFrames([frame, new Uint32Array(7)], size)).toThrow('4 by 2');
  });

  it('is previewed while it is drawn: only the newest waits, and none of it stays', async () => {
    const { virtual, controller } = await connected(voskerMatrix());
    await soon(controller.operations.setLfxMode('regular', 8));
    const preview = previewOn(controller);
    // The first starts at once. While it is under way, 2 and 3 are each replaced by the next one,
    // and 4 goes out afterwards. The promises of those passed over are fulfilled as well, or
    // waiting for all four would never end.
    const previews = [1, 2, 3, 4].map((speed) => preview.show({ ...effect, speed }));
    await soon(Promise.all(previews));
    const speeds = () =>
      virtual
        .receivedOf('previewRecScene')
        .map(({ data }) => readMatrixPicture(data as Uint8Array)?.speed);
    expect(speeds()).toEqual([1, 4]);

    const late = [5, 6].map((speed) => preview.show({ ...effect, speed }));
    await soon(preview.end());
    await soon(Promise.all(late));
    expect(speeds(), 'nobody waits for what isn’t wanted any more').toEqual([1, 4]);
    // The mode played before the preview comes back last, so nothing that was still waiting can
    // cover it again.
    expect(virtual.received.at(-1)).toMatchObject({ command: 'setLfxMode', args: [3, 8] });
  });

  it('gives way to what the matrix played when the phone that draws it is gone', async () => {
    const { virtual, controller, find } = await connected(voskerMatrix());
    await soon(controller.operations.setLfxMode('regular', 8));
    const host = new SharedLocks(new MemoryPreferences());
    const phone = phoneWithLocks(host);
    await soon(previewOn(controller, phone).show(effect));
    const next = await find(virtual);
    onTestFinished(giveBackWhenLeft(next, phoneWithLocks(host).locks));
    await soon(next.connect());
    // The only such command so far is the one the test sent itself: as long as the first phone is
    // there, its preview is left alone.
    expect(virtual.receivedOf('setLfxMode')).toHaveLength(1);
    phone.go();
    await vi.advanceTimersByTimeAsync(1000);
    expect(virtual.receivedOf('setLfxMode').map(({ args }) => args)).toEqual([
      [3, 8],
      [3, 8],
    ]);
  });

  it('stays while another phone stops drawing on the same matrix, and is gone with the last', async () => {
    const { virtual, controller, find } = await connected(voskerMatrix());
    const host = new SharedLocks(new MemoryPreferences());
    const other = await find(virtual);
    await soon(other.connect());
    const ours = previewOn(controller, phoneWithLocks(host));
    const theirs = previewOn(other, phoneWithLocks(host));
    // Ours draws last here, so the end of theirs changes nothing. Afterwards theirs draws last,
    // and its end does bring back what the matrix played. The one whose picture is on the matrix
    // is the one that has to clear it away.
    for (const one of [ours, theirs, ours]) await soon(one.show(effect));
    await soon(theirs.end());
    expect(virtual.receivedOf('setLfxMode')).toEqual([]);
    await soon(theirs.show(effect));
    await soon(theirs.end());
    expect(virtual.receivedOf('setLfxMode')).toHaveLength(1);
    await soon(ours.show(effect));
    await soon(ours.end());
    expect(virtual.receivedOf('setLfxMode')).toHaveLength(2);
  });

  it('is to be seen on a matrix that has just shown the frames of another phone', async () => {
    const { virtual, controller, find, phone } = await connected(voskerMatrix());
    const host = new SharedLocks(new MemoryPreferences());
    const other = await find(virtual);
    await soon(other.connect());
    const diagram = singlePanelLayout({ width: 20, height: 20 }, 'ltHorizBow');
    const { locks } = phoneWithLocks(host);
    const frames = new LiveFrames(other, diagram, { network: phone, locks });
    await soon(frames.start());
    expect(virtual.config.operationMode).toBe('tavNet');
    await soon(previewOn(controller, phoneWithLocks(host)).show(effect));
    // A preview can't be seen while the matrix waits for frames, so showing one has to end those
    // of the other phone first and switch the mode back.
    expect(frames.isOn).toBe(false);
    // It waits for frames that no longer come.
    expect(virtual.config.operationMode).toBe('regular');
  });

  // Each of these is far too large to be sent whole. The video alone has 900 frames of 1024
  // pixels, or 2700 kilobytes before any packing; at the 5 ms per kilobyte set below, that would
  // take 13.5 seconds.
  it.each([
    ['a panel that moves by chance', newDocument('basic', newAnimation('Plasma'))],
    ['a cycle of minutes', newDocument('basic', newAnimation('Wave', { waveLength: 1 }))],
    [
      'a long text',
      newDocument('text', newAnimation('DotMatrixText', { text: 'Welcome! '.repeat(200) })),
    ],
    [
      'a video',
      newDocument(
        'video',
        newAnimation('Video', {
          frames: Array.from({ length: 900 }, (_, frame) =>
            new Uint32Array(32 * 32).fill(0xff000000 + frame),
          ),
          width: 32,
          height: 32,
        }),
      ),
    ],
  ])('is on the largest matrix within a second, also if it is %s', async (_, document) => {
    const panel = { width: 32, height: 32 };
    const { virtual, controller } = await connected(voskerMatrix(panel));
    // For each kilobyte.
    virtual.delayMs = 5;
    const preview = previewOn(controller);
    // An effect that has been overtaken learns so through isNewest and can stop instead of using
    // up the time of the next one.
    const show = newestWins<MatrixEffect>((each, isNewest) => preview.show(each, isNewest));
    const whole = matrixEffectOf(document, panel, { canvas: blockLetters });
    for (let time = 0; time < 3; time += 1) {
      const first = show(whole);
      await vi.advanceTimersByTimeAsync(100);
      // The clock starts with the second request, which comes while the first is still busy, as
      // when somebody has just stopped changing a setting. The second allowed includes whatever it
      // takes to get rid of the first.
      const stoppedAt = Date.now();
      await soon(Promise.all([first, show(whole)]));
      expect(Date.now() - stoppedAt).toBeLessThan(1000);
    }
    const shown = readMatrixPicture(virtual.memory.previewed as Uint8Array);
    // At each of its ten speeds, it shows 2.5 frames a second more.
    const seconds = (shown?.frames.length ?? 0) / (2.5 * (shown?.speed ?? 1));
    // At speed 10 a matrix shows 25 frames a second, so more than 37 frames are needed here. The
    // preview may be cut short to be quick, but not so far that the movement can't be recognized.
    if (document.category !== 'text') expect(seconds).toBeGreaterThan(1.5);
    await soon(preview.end());
  });

  it('is previewed to the last word where a layer lies over a text', async () => {
    const panel = { width: 32, height: 16 };
    const { virtual, controller } = await connected(voskerMatrix(panel));
    const text = newAnimation('DotMatrixText', { text: 'Hello, everybody!', fontSize: 8 });
    const document = {
      ...newDocument('text', text),
      layers: [newLayer(text), newLayer(newAnimation('Wave'))],
    };
    const whole = matrixEffectOf(document, panel, { canvas: blockLetters });
    await soon(previewOn(controller).show(whole));
    const shown = readMatrixPicture(virtual.memory.previewed as Uint8Array);
    // A preview may have fewer frames if its speed drops along with them: 100 frames at speed 10
    // last 4 seconds, and so do 50 at speed 5. That is why durations are compared and not counts.
    const secondsOf = (frames = 0, speed = 1) => frames / (2.5 * speed);
    const seconds = secondsOf(whole.frameCount, whole.speed);
    // One decimal place allows a deviation of less than 0.05, so the quick preview has to last as
    // long as the whole effect to within about five percent.
    expect(secondsOf(shown?.frames.length, shown?.speed) / seconds).toBeCloseTo(1, 1);

    // Once nobody changes anything, each of its frames follows.
    await vi.advanceTimersByTimeAsync(5000);
    const { speed, frames } = readMatrixPicture(virtual.memory.previewed as Uint8Array) ?? {};
    expect([speed, frames?.length]).toEqual([whole.speed, whole.frameCount]);
  });

  it('is previewed for long once nobody changes it, also if all of it takes minutes', async () => {
    const panel = { width: 32, height: 32 };
    const { virtual, controller } = await connected(voskerMatrix(panel));
    const slow = newDocument('basic', newAnimation('Plasma', { speed: 0.01 }));
    await soon(previewOn(controller).show(matrixEffectOf(slow, panel)));
    await vi.advanceTimersByTimeAsync(30_000);
    const { speed, frames } = readMatrixPicture(virtual.memory.previewed as Uint8Array) ?? {};
    // Speed 10 means 25 frames a second, so more than 25 times 25 frames play for over 25 seconds
    // before they repeat. The slow effect gets its length from more frames and not from a jerky
    // speed.
    expect(speed).toBe(10);
    expect(frames?.length).toBeGreaterThan(25 * 25);
  });

  it('is previewed whole also by a phone that is slow in drawing it', async () => {
    const { virtual, controller } = await connected(voskerMatrix());
    const preview = previewOn(controller);
    // Thirty frames of 60 ms take 1.8 seconds to draw, longer than a preview should take. All of
    // them still have to arrive, also the second and third time. Nothing is painted, since only
    // the number of frames matters.
    const draw = () => pause(60);
    const large = {
      ...effect,
      size: { width: 32, height: 16 },
      frameCount: 30,
      renderer: { draw },
    };
    for (let time = 0; time < 3; time += 1) {
      await soon(preview.show(large));
      const shown = readMatrixPicture(virtual.memory.previewed as Uint8Array);
      expect(shown?.frames.length).toBe(30);
    }
  });

  it('can be previewed again after one has failed', async () => {
    const { virtual, controller } = await connected(voskerMatrix());
    const preview = previewOn(controller);
    // A refusal has to reach the caller and must not leave the preview waiting for the failed one,
    // or the next show would never be sent.
    virtual.refuses.set('previewRecScene', 64);
    await expect(soon(preview.show(effect))).rejects.toThrow();
    virtual.refuses.clear();
    await soon(preview.show(effect));
    expect(virtual.memory.previewed).toBeDefined();
  });

  it.each([2, 3, 4, 5])('is previewed in the end when packet %i gets lost', async (lost) => {
    const { virtual, controller } = await connected(voskerMatrix());
    let packets = 0;
    // Counting starts after the connection is made. Requests and answers both pass through here,
    // so the numbers try losses at different points of the exchange.
    virtual.loses = () => {
      packets += 1;
      return packets === lost;
    };
    await soon(previewOn(controller).show(effect));
    expect(virtual.memory.previewed).toBeDefined();
  });

  it.each([1, 500])(
    'is previewed within a second, as a rule, when one packet of twenty gets lost, also if it has %i frames',
    async (frameCount) => {
      const { virtual, controller } = await connected(voskerMatrix());
      const chance = dice(8);
      virtual.loses = () => chance() < 0.05;
      const preview = previewOn(controller);
      const large = { ...effect, size: { width: 32, height: 16 }, frameCount };
      const startedAt = Date.now();
      for (let picture = 0; picture < 20; picture += 1) await soon(preview.show(large));
      // Twenty pictures in twenty seconds is an average: a single one may take longer when several
      // of its packets are lost.
      expect(Date.now() - startedAt).toBeLessThan(20_000);
    },
  );

  it('is not tried again once there is something newer', async () => {
    const { virtual, controller } = await connected(voskerMatrix());
    virtual.silent = true;
    let isNewest = true;
    const shown = previewOn(controller).show(effect, () => isNewest);
    // The function is asked again later, not just at the call. The preview then gives up quietly,
    // so its promise is fulfilled although nothing was shown.
    isNewest = false;
    await soon(shown);
    virtual.silent = false;
    await vi.advanceTimersByTimeAsync(1000);
    expect(virtual.receivedOf('previewRecScene')).toEqual([]);
  });

  it.each(['before', 'after'])(
    'comes %s live frames of another page, and the matrix plays by itself in the end',
    async (order) => {
      const { virtual, controller, phone } = await connected(voskerMatrix(size));
      await soon(controller.operations.setLfxMode('regular', 8));
      // The live frames and the preview use the same locks, as two pages on one phone do, so each
      // can find what the other has borrowed.
      const parts = { network: phone, ...phoneWithLocks() };
      const frames = new LiveFrames(controller, singlePanelLayout(size, 'ltHorizBow'), parts);
      const preview = previewOn(controller, parts);
      if (order === 'before') {
        const shown = preview.show(effect);
        await vi.advanceTimersByTimeAsync(20);
        // The preview is still on its way after 20 ms when it is ended and the frames begin. Mode
        // 8 has to be remembered through both, as it is only put back after the frames have
        // stopped.
        await soon(Promise.all([shown, preview.end(), frames.start()]));
        await soon(frames.stop());
      } else {
        await soon(Promise.all([frames.start(), frames.stop(), preview.show(effect)]));
        // If the mode for frames were still on, the preview would be stored in the matrix but not
        // be seen.
        expect(virtual.config.operationMode).toBe('regular');
        await soon(preview.end());
      }
      expect(virtual.config.operationMode).toBe('regular');
      expect(virtual.received.at(-1)).toMatchObject({ command: 'setLfxMode', args: [3, 8] });
    },
  );

  it('is known to be on the matrix also when the page before was just giving that back', async () => {
    const { controller } = await connected(voskerMatrix());
    const phone = phoneWithLocks();
    const [first, next] = [previewOn(controller, phone), previewOn(controller, phone)];
    await soon(first.show(effect));
    // Giving back takes 100 ms here, and the next preview arrives halfway through. When the first
    // one is finished, it must not remove the entry that now belongs to the next.
    vi.spyOn(controller.operations, 'setLfxMode').mockImplementationOnce(() => pause(100));
    const ended = first.end();
    await vi.advanceTimersByTimeAsync(50);
    await soon(Promise.all([next.show(effect), ended]));
    // Without this entry, nobody would know after the phone is gone that there is a preview to be
    // cleared away.
    expect(phone.locks.all.size).toBe(1);
  });

  it('stays when the page that showed something before ends later', async () => {
    const { virtual, controller } = await connected(voskerMatrix());
    const [first, next] = [previewOn(controller), previewOn(controller)];
    await soon(first.show(effect));
    // The new page shows its picture before the old one has ended. The old one must not restore
    // anything then, as it would wipe out a picture that isn't its own.
    await soon(Promise.all([next.show(effect), first.end()]));
    expect(virtual.receivedOf('setLfxMode')).toEqual([]);
    await soon(next.end());
    expect(virtual.receivedOf('setLfxMode')).toHaveLength(1);
  });

  it('is kept also when a part of it gets lost on its way', async () => {
    const { virtual, controller } = await connected(voskerMatrix());
    let large = 0;
    // The third large packet is lost, in the middle of the data, when part of the scene has
    // already been sent. It must be completed without a second scene being stored.
    virtual.loses = (packet) => packet.length > 500 && ++large === 3;
    const documents = new FavoriteDocuments(new MemoryFiles(), controller.device.code);
    const plasma = newDocument('basic', newAnimation('Plasma'), 'Lava');
    await soon(keepOnMatrix(controller, plasma, documents));
    expect(virtual.memory.scenes.length).toBe(1);
  });

  it('is shown as what the matrix plays, also when it arrives although it was given up', async () => {
    const { virtual, controller } = await connected(voskerMatrix(size));
    const documents = new FavoriteDocuments(new MemoryFiles(), controller.device.code);
    const plasma = newDocument('basic', newAnimation('Plasma'), 'Lava');
    // Throwing only when everything has been sent gives up too late: the matrix has the scene and
    // plays it. The call is rejected, yet the controller has to show what is really playing and
    // not what was wanted.
    const giveUp = (sent: number, total: number) => {
      if (sent === total) throw new Error('given up');
    };
    await expect(soon(keepOnMatrix(controller, plasma, documents, giveUp))).rejects.toThrow('up');
    await vi.advanceTimersByTimeAsync(1000);
    const played = { modeType: 'recScene', modeId: 1 };
    expect(lfxOfPort(virtual.config)).toMatchObject(played);
    expect(lfxOfPort(controller.device.config)).toMatchObject(played);
  });

  it('becomes a favorite only when the matrix has it, and the phone knows what it was made of', async () => {
    const { virtual, controller } = await connected(voskerMatrix(size));
    const files = new MemoryFiles();
    const documents = new FavoriteDocuments(files, controller.device.code);
    const plasma = newDocument('basic', newAnimation('Plasma'), 'Lava');
    const keep = (document = plasma) => soon(keepOnMatrix(controller, document, documents));
    await expect(keep({ ...plasma, layers: [] })).rejects.toMatchObject({ reason: 'nothingShown' });
    virtual.refuses.set('addRecScene', 64);
    await expect(keep()).rejects.toThrow();
    // The matrix has refused the scene, so no favorite may point to it.
    expect(virtual.config.ports.get(1)?.favLfxModeIds).toEqual([]);
    virtual.refuses.clear();
    // This time the phone can't store the document. The failure has to be reported, and trying
    // again must work without leaving a second scene behind, which the count further down
    // confirms.
    vi.spyOn(files, 'write').mockRejectedValueOnce(new Error('full'));
    await expect(keep()).rejects.toThrow('full');
    await keep();
    const [favorite] = virtual.config.ports.get(1)?.favLfxModeIds ?? [];
    expect(favorite).toMatchObject({ lfxMode: { modeType: 'recScene', modeId: 1 } });
    expect(favorite && documents.of(favorite)).toBe(plasma);
    const pixels = new Uint8Array(24);
    rendererOf(plasma, size).draw(0, pixels);
    const stored = readMatrixPicture(virtual.memory.scenes[0]?.data as Uint8Array);
    // What the matrix keeps must be exactly what the renderer draws for that size, byte by byte.
    expect(stored?.frames[0]).toEqual(pixels);

    await soon(controller.operations.setLfxMode('regular', 8));
    // Number and name don't change the picture, so the scene already there is played again instead
    // of being sent once more.
    await keep({ ...plasma, id: 7, name: 'Lamp' });
    expect(virtual.memory.scenes.length, 'the same, by another name').toBe(1);
    expect(lfxOfPort(virtual.config)).toMatchObject({ modeType: 'recScene', modeId: 1 });
    // With its favorite removed, the scene is no longer taken as the kept one, so the same
    // document is recorded a second time.
    virtual.config.ports.get(1)?.favLfxModeIds.pop();
    await keep();
    expect(virtual.memory.scenes.length).toBe(2);
  });

  it('isn’t said to be a favorite before the matrix has said so', async () => {
    const { virtual, controller } = await connected(voskerMatrix(size));
    const documents = new FavoriteDocuments(new MemoryFiles(), controller.device.code);
    const favoriteLfx = 109;
    // Every packet with this command is lost, however often it is repeated. The scene itself can
    // arrive, but without confirmation the call has to fail and say that it is the favorite that
    // is missing.
    virtual.loses = (packet) => packet[7] === favoriteLfx;
    const plasma = newDocument('basic', newAnimation('Plasma'), 'Lava');
    await expect(soon(keepOnMatrix(controller, plasma, documents))).rejects.toThrow('favorite');
  });
});
