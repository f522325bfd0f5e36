import { makeObservable, observable, runInAction, when } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import { logDebug, logWarn } from '../../base/log';
import { DISCOVERY_PORT } from '../../device/protocol';
import type { DeviceController } from '../../device/session/DeviceController';
import type { Network, UdpSocket } from '../../platform/Network';
import type { SharedLocks } from '../../platform/SharedLocks';
import { Lifetime } from '../../shell/Lifetime';
import { portCellMap } from '../layouts/cells';
import type { LayoutDiagram } from '../layouts/LayoutDiagram';
import {
  borrowLight,
  giveLightBack,
  isLentElsewhere,
  lentOf,
  unaskedOperations,
} from './borrowedLight';
import type { FrameRenderer } from './FrameRenderer';
import { BLOCK_LENGTH, frameDatagrams, newFrameMask } from './frameDatagrams';
import { BYTES_OF_LED, ledCounts, portColors } from './portColors';

export const FRAME_MS = 40;

const FIRST_UNIVERSE = 1;

/** Frames get no answer: only a question shows that the light has gone, or plays by itself again. */
const ASK_MS = 5000;

export interface LiveFramesParts {
  network: Network;
  locks: SharedLocks;
  /** Nothing reaches the light any more, though nobody has stopped it. */
  onLost?: () => void;
}

/**
 * Shows on a light, frame by frame, what the app draws. For as long as it runs, the light does nothing by
 * itself, so run it only while the user looks on:
 *
 *     whileShown(page, () => {
 *       live.start();
 *       return () => live.stop();
 *     })
 */
export class LiveFrames {
  /** The light takes frames. */
  isOn = false;
  readonly #controller: DeviceController;
  readonly #diagram: LayoutDiagram;
  readonly #parts: LiveFramesParts;
  readonly #lent: ReturnType<typeof lentOf>;
  #isWanted = false;
  #run: Lifetime | undefined;
  #renderer: FrameRenderer | undefined;
  #frame = 0;
  /** Goes on whatever is shown: a number that came before can mean a frame that is late. */
  #sequence = 0;
  readonly #pixels: Uint8Array;
  #isSending = false;
  /** When the light got the first frame of what it shows. */
  #changedAt = 0;
  /** Sends the next frame at once. */
  #hurry: (() => void) | undefined;

  constructor(controller: DeviceController, diagram: LayoutDiagram, parts: LiveFramesParts) {
    this.#controller = controller;
    this.#lent = lentOf(controller);
    this.#diagram = diagram;
    this.#parts = parts;
    this.#pixels = new Uint8Array(diagram.width * diagram.height * BYTES_OF_LED);
    makeObservable(this, { isOn: observable });
  }

  /**
   * From the first frame on, in place of what was drawn before. A finger that begins a line doesn't wait
   * for the next frame; its movements come no more often than any frames.
   */
  show(renderer: FrameRenderer | undefined): void {
    this.#renderer = renderer;
    this.#frame = 0;
    if (performance.now() - this.#changedAt >= FRAME_MS) this.#hurry?.();
  }

  /** Rejects when the light can't be switched over. */
  start(): Promise<void> {
    this.#isWanted = true;
    return this.#lent.switching.run(async () => {
      if (this.#isWanted && (!this.#run || this.#run.ended)) await this.#begin();
    });
  }

  /** Has the light go on with what it played before. If it is away, it does so when it is opened again. */
  stop(): Promise<void> {
    this.#isWanted = false;
    return this.#lent.switching.run(async () => {
      if (this.#isWanted || !this.#run) return;
      await this.#end().catch((error) => logWarn('LiveFrames', `not ended: ${error}`));
    });
  }

  /** Two phones at once would have the light flicker between what they show. */
  get isTaken(): boolean {
    return isLentElsewhere(this.#controller, this.#parts.locks);
  }

  async #begin(): Promise<void> {
    const { device } = this.#controller;
    const { network, locks } = this.#parts;
    const run = new Lifetime();
    this.#run = run;
    this.#lent.to = this;
    try {
      await borrowLight(this.#controller, this.#blockCounts(), locks);
      await unaskedOperations(this.#controller).switchOperatingMode('tavNet');
      const socket = await network.openUdp();
      run.add(() => void socket.close());
      run.add(socket.onClosed((error) => this.#lose(run, error)));
      this.#keepSending(run, socket);
      run.every(ASK_MS, () => this.#ask());
    } catch (error) {
      logDebug('LiveFrames', `${device.name}: ${error}`);
      await this.#end().catch((ending) => logDebug('LiveFrames', ending));
      throw error;
    }
    runInAction(() => {
      this.isOn = true;
    });
    // The light was without power for a moment, or somebody wants it to play something else, or to show what they
    // draw on another phone.
    const isElsewhere = () =>
      device.config.operationMode !== 'tavNet' || locks.all.get(device.code)?.isTaken === true;
    run.add(when(isElsewhere, () => this.#lose(run, 'it shows something else')));
  }

  async #end(): Promise<void> {
    this.#run?.end();
    this.#run = undefined;
    runInAction(() => {
      this.isOn = false;
    });
    const { to } = this.#lent;
    // The next page has begun before this one has ended. Only frames go on in the same way.
    if (to !== this && to instanceof LiveFrames) return;
    if (to === this) this.#lent.to = undefined;
    await giveLightBack(this.#controller, this.#parts.locks);
  }

  #lose(run: Lifetime, error: unknown): void {
    if (run.ended) return;
    logWarn('LiveFrames', `no frames reach ${this.#controller.device.name}: ${error}`);
    run.end();
    void this.stop();
    this.#parts.onLost?.();
  }

  async #ask(): Promise<void> {
    await this.#controller
      .readConfiguration()
      .catch((error: unknown) => logDebug('LiveFrames', `no report: ${error}`));
  }

  /** Of as many outputs as the light has, in blocks of a universe each. */
  #blockCounts(): number[] {
    return ledCounts(this.#diagram, this.#controller.device.config.ports.size).map((count) =>
      Math.ceil((count * BYTES_OF_LED) / BLOCK_LENGTH),
    );
  }

  #keepSending(run: Lifetime, socket: UdpSocket): void {
    let stopWaiting: Unsubscribe = () => undefined;
    const send = () => {
      stopWaiting();
      stopWaiting = run.after(FRAME_MS, send);
      void this.#tick(run, socket);
    };
    stopWaiting = run.after(FRAME_MS, send);
    this.#hurry = send;
    run.add(() => {
      this.#hurry = undefined;
    });
  }

  /** A frame that is still on its way isn't overtaken: the next one is left out. */
  async #tick(run: Lifetime, socket: UdpSocket): Promise<void> {
    const frame = this.#frame;
    this.#frame += 1;
    const { device } = this.#controller;
    const address = device.linkFacts?.carriesFrames && device.addresses.get('lan');
    if (this.#isSending || !this.#renderer || !address) return;
    this.#isSending = true;
    if (frame === 0) this.#changedAt = performance.now();
    try {
      await this.#draw(this.#renderer, frame);
      if (!run.ended) await socket.send(this.#datagrams(), address, DISCOVERY_PORT);
    } catch (error) {
      this.#lose(run, error);
    } finally {
      this.#isSending = false;
    }
  }

  /** What can't be drawn is left at its last frame. */
  async #draw(renderer: FrameRenderer, frame: number): Promise<void> {
    try {
      await renderer.draw(frame, this.#pixels);
    } catch (error) {
      logWarn('LiveFrames', error);
      if (this.#renderer === renderer) this.#renderer = undefined;
    }
  }

  #datagrams(): Uint8Array[] {
    const { device } = this.#controller;
    const sequence = this.#sequence;
    this.#sequence += 1;
    const cells = portCellMap(this.#diagram);
    const mask = newFrameMask();
    let universe = FIRST_UNIVERSE;
    return this.#blockCounts().flatMap((blockCount, port) => {
      const colors = portColors(this.#pixels, cells.get(port) ?? []);
      const place = { universe, sequence };
      universe += blockCount;
      return frameDatagrams(colors, place, mask, device.model.identifier & 0xff);
    });
  }
}
