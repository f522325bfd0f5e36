/** Something the user did, for the usage log. */
export interface UsageRecord {
  /** The part of the app that tells it, for example "module-home". */
  area: string;
  name: string;
  parameters: Readonly<Record<string, unknown>>;
  /** Milliseconds since 1970. */
  time: number;
  /** Worth an upload at once. */
  urgent: boolean;
}

export interface UsageTracker {
  track(record: UsageRecord): void;
}

/** A start that never gets a tracker must not fill the memory. */
const MOST_WAITING = 500;

/** Takes usage records from the first moment on, and passes them to the tracker once there is one. */
export class Usage {
  #tracker: UsageTracker | undefined;
  #waiting: UsageRecord[] = [];

  record(
    name: string,
    parameters: Readonly<Record<string, unknown>>,
    area: string,
    urgent = false,
  ): void {
    const record = { area, name, parameters, time: Date.now(), urgent };
    if (this.#tracker) this.#tracker.track(record);
    else if (this.#waiting.length < MOST_WAITING) this.#waiting.push(record);
  }

  /** The tracker gets everything that was recorded before it was ready, in order. */
  startTracking(tracker: UsageTracker): void {
    this.#tracker = tracker;
    for (const record of this.#waiting.splice(0)) tracker.track(record);
  }
}

export const usage = new Usage();

/** What has gone wrong, and where, as the usage log has it. */
export const errorInfoOf = (error: unknown): string =>
  `(${error}, ${error instanceof Error ? error.stack : undefined})`;
