import type { Listener, Unsubscribe } from '../base/events';

/** Firmware for a controller that takes it over the radio. */
export interface FirmwareJob {
  /** The controller's code, by which another page finds the job again. */
  device: string;
  /** The radio's own identifier of it. */
  deviceId: string;
  /** The processor that it is for. */
  mcuType: number;
  version: number;
  image: Uint8Array;
}

export interface FirmwareJobState {
  device: string;
  /** How much of the image the controller has, from 0 to 1; absent until it takes any. */
  written?: number;
  /** The controller has gone, and is waited for. */
  isAway: boolean;
  end?: FirmwareJobEnd;
}

export type FirmwareJobEnd =
  | 'written'
  /** Nothing has been done to the controller: the key is missing, or the image is damaged. */
  | 'noKey'
  | 'damaged'
  /** The light has refused, and may wait for its firmware now. */
  | 'refused'
  | 'gone';

/**
 * Writes firmware over the radio, whatever becomes of the page: people close it and lock their
 * phones, and a controller with half of its firmware is dead.
 */
export interface FirmwareWriter {
  /** Resolves once it is under way; all else is told by its state. */
  start(job: FirmwareJob): Promise<void>;
  /** Of all jobs since the host has started, the last one for each controller. */
  states(): Promise<FirmwareJobState[]>;
  onState(listener: Listener<FirmwareJobState>): Unsubscribe;
}
