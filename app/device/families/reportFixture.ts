/*
 * Gives tests the record that an answer leads to. The family's assumed record comes first, and
 * what the answer tells is then written over it in place, so untold values stay as assumed.
 */
import type { DeviceConfigData } from '../records/DeviceConfigData';
import { besideRecord } from '../records/ReportedConfig';
import type { ReportSource } from '../records/ReportForm';
import { familyOf } from './familyOf';

/** The record of a controller after its first answer to `getCompositionData`. */
export function decodeReport(
  answer: Uint8Array | undefined,
  source: ReportSource,
): DeviceConfigData {
  const { report } = familyOf(source.model);
  const config = report.assume(source);
  if (!answer) return config;
  const told = besideRecord(config, report.read(answer, source), false);
  for (const [record, values] of told) Object.assign(record, values);
  return config;
}
