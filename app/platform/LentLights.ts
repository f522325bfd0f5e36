export interface LentLight {
  /** What it needs to play by itself again, in the words of whoever borrowed it. */
  own: string;
  /** Another phone uses it now. */
  isTaken: boolean;
}

/**
 * Lights that show what a phone draws instead of playing by themselves. The phone may be gone in the middle of
 * that: what they need then is known to all who use the app through the same host.
 * Their ears are lent, too, under a name of their own: a light follows the sound of one phone.
 */
export interface LentLights {
  /** By their codes. Observable. */
  readonly all: ReadonlyMap<string, LentLight>;
  /** This phone uses it from now on. Resolves when what it needs can't get lost any more. */
  borrow(device: string, own: string): Promise<void>;
  /** It plays by itself again. */
  giveBack(device: string): Promise<void>;
  /** This phone couldn't reach it to the end. Others may. */
  abandon(device: string): void;
}
