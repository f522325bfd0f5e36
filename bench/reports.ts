import { builtInModels } from '../app/device/discovery/discoveryFixture';
import { decodeReport } from '../app/device/records/report';
import { tarnelStrip, voskerMatrix } from '../virtual/controllers/models';
import type { VirtualController } from '../virtual/controllers/VirtualController';
import type { Measurement } from './Figure';

const ROUND_MS = 300;

/** What a controller reports of itself becoming the record that pages show. */
export const measureReports: Measurement = async () =>
  Object.entries({ strip: tarnelStrip(), matrix: voskerMatrix() }).map(([what, controller]) => ({
    what: `reports of a ${what} decoded`,
    value: `${Math.round(decodedPerSecond(controller)).toLocaleString('en')} / s`,
  }));

function decodedPerSecond(controller: VirtualController): number {
  const answer = Uint8Array.from(controller.family.report(controller));
  const source = { model: builtInModels.modelOf(controller.model) };
  const round = () => {
    const startedAt = performance.now();
    let count = 0;
    for (; performance.now() - startedAt < ROUND_MS; count += 1) decodeReport(answer, source);
    return (count * 1000) / ROUND_MS;
  };
  // The first round is for the engine to get warm.
  round();
  return round();
}
