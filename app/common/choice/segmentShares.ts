/** What a finger can still hit: 11 % of the whole. */
const SMALLEST_SHARE = 0.11;

/**
 * How much of a control each segment gets: as much as its length is of all lengths, but never too
 * little to be seen and touched. Together they are 1.
 */
export function segmentShares(lengths: readonly number[]): number[] {
  const count = lengths.length;
  const total = lengths.reduce((sum, length) => sum + length, 0);
  const smallest = Math.min(SMALLEST_SHARE, 1 / count);
  let shares = lengths.map((length) => (total > 0 ? length / total : 1 / count));
  // What the small ones get is taken from the others, which may make some of those too small.
  while (shares.some((share) => share < smallest)) {
    const others = shares.filter((share) => share > smallest);
    const left = 1 - (count - others.length) * smallest;
    const sum = others.reduce((all, share) => all + share, 0);
    shares = shares.map((share) => (share > smallest ? (share * left) / sum : smallest));
  }
  return shares;
}
