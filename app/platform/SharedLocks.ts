export interface SharedLock {
  /** Another phone has it now. */
  isTaken: boolean;
  /** What the phone that took the lock has left for others, as JSON can hold it. */
  note: unknown;
}

/**
 * Locks that phones share: for a light that shows what a phone draws, for the sound that it follows, for its next
 * recording. A phone that takes a lock has it, even if another phone had it. Phones may go in the middle of what they
 * do: their notes tell others what is then left to do.
 */
export interface SharedLocks {
  /** By their names: that of a light itself is its code. Observable. */
  readonly all: ReadonlyMap<string, SharedLock>;
  /** Resolves when the note can't get lost any more. */
  take(name: string, note?: unknown): Promise<void>;
  /** Nothing is left to do. */
  release(name: string): Promise<void>;
  /** This phone couldn't do what is left. Others may. */
  abandon(name: string): void;
}
