const ROUND_MS = 300;

/** How often something is done in a second, for the table. */
export function perSecond(work: () => void): string {
  const round = () => {
    const startedAt = performance.now();
    let count = 0;
    for (; performance.now() - startedAt < ROUND_MS; count += 1) work();
    return (count * 1000) / ROUND_MS;
  };
  // The first round is for the engine to get warm.
  round();
  return `${Math.round(round()).toLocaleString('en')} / s`;
}
