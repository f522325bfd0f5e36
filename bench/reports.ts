/*
 * Measures how many reports a second can be decoded, once for a strip and once for a matrix, with
 * bytes that virtual controllers produce.
 */
import { builtInModels } from '../app/device/discovery/discoveryFixture';
import { decodeReport } from '../app/device/families/reportFixture';
import { tarnelStrip, voskerMatrix } from '../virtual/controllers/models';
import type { Measurement } from './Figure';
import { perSecond } from './perSecond';

/** What a controller reports of itself becoming the record that pages show. */
export const measureReports: Measurement = async () =>
  Object.entries({ strip: tarnelStrip(), matrix: voskerMatrix() }).map(([what, controller]) => {
    // Bytes and model are prepared once, outside the repeated work, so that only the decoding is
    // counted.
    const answer = Uint8Array.from(controller.report());
    const source = { model: builtInModels.modelOf(controller.model) };
    return {
      what: `reports of a ${what} decoded`,
      value: perSecond(() => decodeReport(answer, source)),
    };
  });
