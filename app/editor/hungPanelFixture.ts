/*
 * Hangs a virtual LED matrix or node with random size and wiring, then checks what the device
 * shows and stores against the frames the editor's own renderer draws. `hangPanel` makes the
 * device, its layout and a connected controller, and hands them to a `HungPanel`. That object can
 * drop the connection or let a second phone take over, and then compare device memory with
 * rendered bytes. Time moves by vitest's fake timers, so a test must have switched those on before
 * it calls anything that waits. A result of true can also mean that there was nothing to compare.
 */
import { vi } from 'vitest';
import { SharedLocks } from '../../host/SharedLocks';
import { MemoryFiles, MemoryPreferences, phoneWithLocks } from '../../tests/testPlatform';
import { quilletNode, voskerMatrix } from '../../virtual/controllers/models';
import {
  readMatrixPicture,
  readRecording,
  type StoredEffect,
} from '../../virtual/controllers/recordings';
import type { VirtualController } from '../../virtual/controllers/VirtualController';
import type { LedSize } from '../base/leds';
import { pause } from '../base/waiting';
import { LedPanelWiring } from '../device/enumerations';
import { lfxOfPort } from '../device/operations/lightsConfig';
import { ConnectionKeeper } from '../device/session/ConnectionKeeper';
import type { DeviceController } from '../device/session/DeviceController';
import { home, soon } from '../device/session/sessionFixture';
import { lightOf } from '../light/lightOf';
import { drawnBeside } from '../light/picture/panel/drawnBeside';
import { fitted } from '../panel/animations/fitted';
import { boardPixels, type GraffitiBoard } from '../panel/animations/graffiti';
import { FRAMES_PER_SECOND } from '../panel/animations/Kind';
import type { EffectDocument } from '../panel/documents/EffectDocument';
import { playedByMatrix } from '../panel/engines/playedByMatrix';
import { frameCountOf, rendererOf } from '../panel/engines/rendererOf';
import { portCellMap } from '../panel/layouts/cells';
import type { LayoutDiagram } from '../panel/layouts/LayoutDiagram';
import { addPanel, blankLayout } from '../panel/layouts/panels';
import { FavoriteDocuments } from '../panel/library/FavoriteDocuments';
import { keepOnMatrix, NotKeptException } from '../panel/output/keepOnMatrix';
import { LiveFrames } from '../panel/output/LiveFrames';
import { portColors } from '../panel/output/portColors';
import { RECORDED_RATE, recordedFrames, recordScene } from '../panel/output/recordScene';

/**
 * Documents that would need more recorded frames than this pass `keeps` without being recorded.
 */
const MOST_RECORDED = 300;

/** What goes on by chance or slides is never twice the same. */
const repeated: readonly string[] = ['Graffiti', 'Pixel Art', 'Frame-by-frame', 'Gif'];

/** All cells of a drawing, as they are on the panel. */
export const lightsOf = (board: GraffitiBoard, panel: LedSize): Uint32Array =>
  fitted(boardPixels(board), { width: board.columns, height: board.rows }, panel);

/** A matrix, or a node with some panels, wired by chance. `roll` is a die with so many sides. */
export async function hangPanel(roll: (sides: number) => number) {
  // `roll` has to give 0 up to one less than its sides: here 0 means a matrix, and below it is an
  // index.
  const isMatrix = roll(2) === 0;
  // Adding 1 rules out an empty side: the layout has 1 to 12 columns and 1 to 8 rows.
  const size = { width: 1 + roll(12), height: 1 + roll(8) };
  const virtual = isMatrix ? voskerMatrix(size) : quilletNode();
  let layout = { ...blankLayout, ...size };
  // A matrix takes one turn, with group 0. A node gets one to three panels, each with a group of
  // its own, counted down: a roll of 2 adds groups 2, 1 and 0.
  for (let groupId = isMatrix ? 0 : roll(3); groupId >= 0; groupId -= 1) {
    const wiring = LedPanelWiring.members[roll(8)] as LedPanelWiring;
    // A matrix's panel covers the whole layout. A node's is a single row, at most as wide as the
    // layout.
    const panel = isMatrix ? size : { width: 1 + roll(size.width), height: 1 };
    // When `addPanel` gives nothing, the layout stays as it was, so there may be fewer panels than
    // turns.
    layout = addPanel(layout, { ...panel, groupId, wiring }) ?? layout;
  }
  const house = home();
  // One store of locks for the whole test. The phones made later must all be built on this one, or
  // they wouldn't notice each other.
  const locks = new SharedLocks(new MemoryPreferences());
  const controller = await house.find(virtual);
  await soon(controller.connect());
  return new HungPanel({ virtual, controller, layout, house, host: locks });
}

interface Parts {
  virtual: VirtualController;
  controller: DeviceController;
  layout: LayoutDiagram;
  house: ReturnType<typeof home>;
  host: SharedLocks;
}

export class HungPanel {
  readonly layout: LayoutDiagram;
  readonly light: ReturnType<typeof lightOf>;
  readonly network: Parts['house']['phone'];
  readonly locks: ReturnType<typeof phoneWithLocks>['locks'];
  readonly #parts: Parts;
  readonly #isMatrix: boolean;

  constructor(parts: Parts) {
    this.#parts = parts;
    // Taken from the connected controller's family, so that it agrees with what the device says of
    // itself.
    this.#isMatrix = parts.controller.family.drawings === 'whole';
    this.layout = parts.layout;
    this.light = lightOf({ kind: 'single', controller: parts.controller });
    this.network = parts.house.phone;
    this.locks = phoneWithLocks(parts.host).locks;
    // Locating takes its full time limit and then finds nothing, so the keeper never learns of
    // another place for the device from here.
    new ConnectionKeeper(this.light.target, {
      locate: (_, limit) => pause(limit).then(() => undefined),
    }).watch();
  }

  get name(): string {
    const { width, height } = this.layout;
    return `${this.#isMatrix ? 'matrix' : 'node'} ${width} × ${height}`;
  }

  async loseFor(ms: number): Promise<void> {
    const { virtual } = this.#parts;
    virtual.silent = true;
    // The device stays silent for `ms` of fake time, then gets twenty seconds in which it answers
    // again before the caller may look at it.
    await vi.advanceTimersByTimeAsync(ms);
    virtual.silent = false;
    await vi.advanceTimersByTimeAsync(20_000);
  }

  /** Another phone shows something on it for a moment. */
  async lend(): Promise<void> {
    // The second phone has its own controller and locks, but the same device and lock host. It
    // stops its frames before it disconnects, and `go` comes last, when nothing of its session is
    // in use any more.
    const { virtual, house, host } = this.#parts;
    const other = await house.find(virtual);
    await soon(other.connect());
    const { locks, go } = phoneWithLocks(host);
    const theirs = new LiveFrames(other, this.layout, { network: house.phone, locks });
    // One flat picture, with 7 in each colour byte.
    theirs.show({ draw: (_, pixels) => void pixels.fill(7) });
    await soon(theirs.start());
    await vi.advanceTimersByTimeAsync(1000);
    await soon(theirs.stop());
    await soon(other.disconnect());
    go();
    await vi.advanceTimersByTimeAsync(1000);
  }

  /** Whether it shows one of the frames that the page shows. */
  shows(document: EffectDocument): boolean {
    const { memory } = this.#parts.virtual;
    // The first layer alone decides. Animations outside `repeated` pass at once, as their frames
    // can't be foretold or are the subject of other checks.
    const animation = document.layers[0]?.animation;
    if (!repeated.includes(animation?.name ?? '')) return true;
    // A drawing is seen as a whole, not how it comes into being.
    const seen =
      animation?.name === 'Graffiti'
        ? [bytesOf(lightsOf(animation.parameters.board, this.layout))]
        : this.#framesOf(document);
    // Each frame of the matrix's picture has to be among the rendered ones; their order isn't
    // looked at.
    if (this.#isMatrix) return isPartOf(readMatrixPicture(memory.previewed as Uint8Array), seen);
    // An output's memory may be longer than its wire, so it is cut to three bytes for each cell: 5
    // cells give 15 bytes.
    const shown = this.#ports.map(([port, { length }]) =>
      memory.outputs.get(port)?.subarray(0, 3 * length),
    );
    // Arrays are equal only when they are the same object. As text, they are compared by their
    // numbers.
    return seen.some((frame) => String(this.#onWire(frame)) === String(shown));
  }

  /** Whether it plays by itself what the page shows, once it has been given that. */
  async keeps(document: EffectDocument): Promise<boolean> {
    const { virtual, controller, layout } = this.#parts;
    // Looks up the scene that the port's current mode points to, and reads memory anew on each
    // call. Without such a scene it gives no bytes, which are then read as any other data.
    const playing = () => {
      const { modeId } = lfxOfPort(virtual.config);
      return virtual.memory.scenes.find(({ id }) => id === modeId)?.data ?? new Uint8Array();
    };
    if (this.#isMatrix) {
      if (!repeated.includes(document.layers[0]?.animation.name ?? '')) return true;
      // A new library in memory for each call, so no favorites are carried over from an earlier
      // document.
      const documents = new FavoriteDocuments(new MemoryFiles(), virtual.code);
      try {
        await soon(keepOnMatrix(controller, document, documents));
      } catch (error) {
        // The document has a single frame, or the matrix has too many favorites.
        if (error instanceof NotKeptException) return true;
        throw error;
      }
      return isPartOf(readMatrixPicture(playing()), this.#framesOf(document));
    }
    const frameCount = recordedFrames(frameCountOf(document, layout));
    if (frameCount > MOST_RECORDED) return true;
    const renderer = drawnBeside(document, layout, 'recorded');
    await soon(recordScene(controller, { name: 'Mine', diagram: layout, renderer, frameCount }));
    // Turns a recorded frame into the page's frame at the same moment. If the page had 30 frames a
    // second and the recording 10, recorded frame 2 would be page frame 6.
    const shownAt = (frame: number) => Math.floor((frame * FRAMES_PER_SECOND) / RECORDED_RATE);
    // The extra frame makes the last index exist, as indices start at 0. At those rates, 4
    // recorded frames ask for page frames 0 to 9, and 13 are drawn.
    const frames = this.#framesOf(document, shownAt(frameCount) + 1);
    const seen = Array.from({ length: frameCount }, (_, frame) =>
      this.#onWire(frames[shownAt(frame)] as Uint8Array)
        .map(String)
        .join(),
    );
    // Stricter than for a matrix: the number of frames and their order must match too. A recording
    // that can't be read matches nothing.
    return String(readRecording(playing())?.frames.map(String)) === String(seen);
  }

  #framesOf(document: EffectDocument, count?: number): Uint8Array[] {
    // A matrix is compared with what `playedByMatrix` makes of the document, not with the document
    // itself.
    const shown = this.#isMatrix ? playedByMatrix(document, this.layout) : document;
    const { draw } = rendererOf(shown, this.layout);
    const length = count ?? frameCountOf(shown, this.layout);
    return Array.from({ length }, (_, frame) => {
      // Each frame needs its own buffer, three bytes a cell. With a shared one, the list would
      // hold the last frame many times over.
      const pixels = new Uint8Array(this.layout.width * this.layout.height * 3);
      draw(frame, pixels);
      return pixels;
    });
  }

  get #ports() {
    // Sorted by number, because `hangPanel` adds the highest group first and the comparisons
    // depend on the order of outputs.
    return [...portCellMap(this.layout)].sort(([one], [other]) => one - other);
  }

  /** Output by output. */
  #onWire(frame: Uint8Array): Uint8Array[] {
    return this.#ports.map(([, cells]) => portColors(frame, cells));
  }
}

/**
 * Splits each colour into red, green and blue. `Uint8Array` keeps the lowest eight bits, so no
 * mask is needed: 0x123456 gives 0x12, 0x34 and 0x56.
 */
const bytesOf = (colors: Uint32Array) =>
  Uint8Array.from([...colors].flatMap((color) => [color >>> 16, color >>> 8, color]));

/**
 * Frames are looked up as text, since a set would tell arrays apart by identity. An effect that
 * couldn't be read is no part of anything.
 */
function isPartOf(effect: StoredEffect | undefined, seen: readonly Uint8Array[]): boolean {
  const known = new Set(seen.map(String));
  return effect?.frames.every((frame) => known.has(String(frame))) === true;
}
