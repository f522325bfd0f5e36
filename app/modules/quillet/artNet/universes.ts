import type { ArtNetConfig } from '../../../device/records/ArtNetConfig';

/** As many as an address can tell apart. */
export const UNIVERSE_COUNT = 0x8000;
export const MOST_CHANNELS = 512;
export const MOST_UNIVERSES_OF_OUTPUT = 7;

/** The three numbers that most lighting desks ask for. */
export interface UniverseAddress {
  net: number;
  subNet: number;
  universe: number;
}

export const highest: Readonly<UniverseAddress> = { net: 127, subNet: 15, universe: 15 };

export const addressOf = (universe: number): UniverseAddress => ({
  net: (universe >> 8) & highest.net,
  subNet: (universe >> 4) & highest.subNet,
  universe: universe & highest.universe,
});

export const universeAt = ({ net, subNet, universe }: UniverseAddress): number =>
  (net << 8) | (subNet << 4) | universe;

export function addressText(universe: number): string {
  const { net, subNet, universe: last } = addressOf(universe);
  return `${net} : ${subNet} : ${last}`;
}

/** The universes of one output, as a desk numbers them. */
export interface OutputUniverses {
  count: number;
  first: number;
  last: number;
}

/** Outputs take their universes one after the other, without gaps. */
export function outputUniverses({
  startUniverse,
  portUniverseCounts,
}: ArtNetConfig): OutputUniverses[] {
  let next = startUniverse;
  return portUniverseCounts.map((count) => {
    const first = next;
    next += count;
    return { count, first: first % UNIVERSE_COUNT, last: (next - 1) % UNIVERSE_COUNT };
  });
}
