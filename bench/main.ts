import { measureDiscovery } from './discovery';
import type { Figure, Measurement } from './Figure';
import { measureReports } from './reports';

const measurements: readonly Measurement[] = [measureDiscovery, measureReports];

/** One after the other, so that none disturbs another. */
export async function printFigures(): Promise<void> {
  const figures: Figure[] = [];
  for (const measure of measurements) figures.push(...(await measure()));
  const width = Math.max(...figures.map(({ what }) => what.length));
  for (const { what, value, aim } of figures) {
    console.log(`${what.padEnd(width)}  ${value}${aim ? `  (aim: ${aim})` : ''}`);
  }
}
