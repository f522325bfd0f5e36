import { runInAction } from 'mobx';
import { familyOf } from '../families/familyOf';
import { linkFacts } from '../linkFacts';
import { SMALLEST_MTU } from '../protocol';
import type { Device } from '../records/Device';
import { isAnyLit } from '../records/DeviceConfigData';
import { besideRecord } from '../records/ReportedConfig';
import type { DeviceRequestOptions } from './CommandRoad';
import type { CommandSender } from './CommandSender';
import type { DeviceSession } from './DeviceSession';
import type { SentChanges } from './SentChanges';

const FRESH_MS = 1000;
const PASSING_MS = 3000;

export interface ReportReaderParts {
  device: Device;
  session: DeviceSession;
  sender: CommandSender;
  changes: SentChanges;
  onFirstRead: (device: Device) => Promise<void>;
  onRead: () => void;
}

/** Has a controller report, and its record take over what it tells, but for what has been changed since. */
export class ReportReader {
  readonly #parts: ReportReaderParts;
  /** When the device was last asked for a report that came, by the page's own clock. */
  #readAt = Number.NEGATIVE_INFINITY;

  constructor(parts: ReportReaderParts) {
    this.#parts = parts;
  }

  get isFresh(): boolean {
    const { changes } = this.#parts;
    if (changes.areUncertain) return false;
    return performance.now() - Math.max(this.#readAt, changes.askedAt) < FRESH_MS;
  }

  async read(options?: DeviceRequestOptions): Promise<void> {
    const { device, session, sender, onRead } = this.#parts;
    const { transport } = await session.connection();
    const { isExclusive, reportTimeoutMs } = linkFacts[transport.kind];
    // In a mesh, the light isn't at the other end of the phone's link.
    const tellsMtu = isExclusive && !familyOf(device.model).packets.channels;
    const args = tellsMtu ? [transport.mtu ?? SMALLEST_MTU] : [];
    const askedAt = performance.now();
    const report = await sender.request('getCompositionData', args, {
      timeoutMs: reportTimeoutMs,
      ...options,
    });
    await this.#takeOver(report, askedAt);
    this.#readAt = askedAt;
    onRead();
  }

  /**
   * For when nobody waits for it. On the radio, one answer that got lost would hold up the next question for
   * long, and in the end cost the link.
   */
  readInPassing(): Promise<void> {
    const isRisky = this.#parts.device.linkFacts?.isExclusive;
    return this.read(isRisky ? { timeoutMs: PASSING_MS, isOptional: true } : {});
  }

  /** Takes over what another phone tells that has the device's one link. */
  async learnFromHolder(report: Uint8Array): Promise<void> {
    const { device } = this.#parts;
    if (device.link !== 'disconnected') return;
    await this.#takeOver(report, performance.now());
    device.learnPower(isAnyLit(device.config));
  }

  async #takeOver(report: Uint8Array, askedAt: number): Promise<void> {
    const { device, changes, onFirstRead } = this.#parts;
    const { model } = device;
    if (!device.isConfigKnown) await onFirstRead(device);
    const reported = familyOf(model).report.read(report, { model });
    runInAction(() => {
      const told = besideRecord(device.config, reported, device.isConfigKnown);
      changes.learn(told, askedAt);
      device.isConfigKnown = true;
      device.isDriverKnown = true;
      device.isBehind = false;
      if (device.isConnected) device.link = 'ready';
    });
  }
}
