import { measureRest } from './atRest';
import { measureCodecs } from './codecs';
import { measureDiscovery } from './discovery';
import { measureDrawing } from './drawing';
import { measureEffectFrames } from './effectFrames';
import type { Figure, Measurement } from './Figure';
import { measureFiftyEffects } from './fiftyEffects';
import { measureFirmware } from './firmware';
import { measureFirstPage, measureStart } from './firstPage';
import { measureGroupInStep } from './groupInStep';
import { measureHostMemory } from './hostMemory';
import { measureLayingOut } from './layingOut';
import { measureManySliders } from './manySliders';
import { measureOpening } from './opening';
import { measurePanelFrames } from './panelFrames';
import { measurePhones } from './phones';
import { measureReports } from './reports';
import { measureScrolling } from './scrolling';
import { measureSoundRoad } from './soundRoad';
import { measureSteps } from './steps';

const measurements: Readonly<Record<string, Measurement>> = {
  steps: measureSteps,
  sound: measureSoundRoad,
  groups: measureGroupInStep,
  size: measureFirstPage,
  start: measureStart,
  opening: measureOpening,
  rest: measureRest,
  scrolling: measureScrolling,
  sliders: measureManySliders,
  drawing: measureDrawing,
  layouts: measureLayingOut,
  effects: measureEffectFrames,
  panels: measurePanelFrames,
  fifty: measureFiftyEffects,
  memory: measureHostMemory,
  phones: measurePhones,
  firmware: measureFirmware,
  discovery: measureDiscovery,
  codecs: measureCodecs,
  reports: measureReports,
};

const [, , , ...wanted] = process.argv;
const unknown = wanted.filter((name) => !(name in measurements));
if (unknown.length > 0) {
  console.log(
    `Nothing measures ${unknown.join(', ')}. Known: ${Object.keys(measurements).join(', ')}`,
  );
  process.exit(1);
}

/** One after the other, so that none disturbs another. */
const figures: Figure[] = [];
for (const [name, measure] of Object.entries(measurements)) {
  if (wanted.length === 0 || wanted.includes(name)) figures.push(...(await measure()));
}

const rows = [
  ['figure', 'value', 'aim'],
  ...figures.map(({ what, value, aim }) => [what, value, aim ?? '']),
];
const widths = [0, 1, 2].map((column) => Math.max(...rows.map((row) => row[column]?.length ?? 0)));
for (const row of rows) {
  console.log(
    row
      .map((cell, column) => cell.padEnd(widths[column] ?? 0))
      .join('  ')
      .trimEnd(),
  );
}
process.exit();
