import { measureRest } from './atRest';
import { measureCodecs } from './codecs';
import { measureDiscovery } from './discovery';
import { measureDrawing } from './drawing';
import { measureEffectFrames } from './effectFrames';
import type { Measurement } from './Figure';
import { measureFiftyEffects } from './fiftyEffects';
import { measureFirmware } from './firmware';
import { measureFirstChange } from './firstChange';
import { measureFirstPage, measureStart } from './firstPage';
import { measureGroupInStep } from './groupInStep';
import { measureHostMemory } from './hostMemory';
import { measureLargeMesh } from './largeMesh';
import { measureLayingOut } from './layingOut';
import { measureManySliders } from './manySliders';
import { measureMatrixPreview } from './matrixPreview';
import { measureOpening, measureOpeningDocument } from './opening';
import { measurePanelFrames } from './panelFrames';
import { measurePanelMemory } from './panelMemory';
import { measurePhones } from './phones';
import { measureReports } from './reports';
import { measureScrolling } from './scrolling';
import { measureSlowStart, measureStartWithLight } from './slowStart';
import { measureSoundRoad } from './soundRoad';
import { measureSteps } from './steps';

/** What `npm run bench` measures, by the names that people ask for. */
export const measurements: Readonly<Record<string, Measurement>> = {
  steps: measureSteps,
  sound: measureSoundRoad,
  groups: measureGroupInStep,
  mesh: measureLargeMesh,
  size: measureFirstPage,
  start: measureStart,
  slow: measureSlowStart,
  lastLight: measureStartWithLight,
  firstChange: measureFirstChange,
  opening: measureOpening,
  editor: measureOpeningDocument,
  rest: measureRest,
  scrolling: measureScrolling,
  sliders: measureManySliders,
  drawing: measureDrawing,
  matrix: measureMatrixPreview,
  layouts: measureLayingOut,
  effects: measureEffectFrames,
  panels: measurePanelFrames,
  garbage: measurePanelMemory,
  fifty: measureFiftyEffects,
  memory: measureHostMemory,
  phones: measurePhones,
  firmware: measureFirmware,
  discovery: measureDiscovery,
  codecs: measureCodecs,
  reports: measureReports,
};
