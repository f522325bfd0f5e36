/** How a controller is met by those who have firmware for it. */
export interface RadioLoader {
  /** What it offers now, by service. */
  readonly characteristics: Readonly<Record<string, readonly string[]>>;
  /** Answers through one of its characteristics. */
  take(characteristic: string, packet: Uint8Array, say: SayThrough): void;
  /** Somebody has gone, maybe in the middle of a sentence. */
  linkEnded(): void;
}

export type SayThrough = (characteristic: string, packet: Uint8Array) => void;

/** What a maker shares between its controllers and its app, in hexadecimal digits. */
export type MakersKeys = Readonly<
  Record<'firstLoader' | 'secondLoader' | 'unlockSequence', string>
>;
