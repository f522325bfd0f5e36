/*
 * Turns a picked DXF file into a layout, with the reading done by the workshop while a busy notice
 * is shown. Cheap checks of name and size come first, then the reading under a time limit. Each
 * refusal is told to the user here, so callers just stop when they get undefined.
 */
import { showConfirmDialog } from '../../../common/dialog/showConfirmDialog';
import { pickFile } from '../../../common/file/pickFile';
import { showErrorToast } from '../../../common/notice/toasts';
import { withBusy } from '../../../common/waiting/withBusy';
import { messages } from '../../../l10n/messages';
import { workshop } from '../../../light/picture/workshop';
import type { DrawingProblem } from '../../../panel/layouts/dxf/importDrawing';
import type { DxfLayoutDiagram } from '../../../panel/layouts/LayoutDiagram';
import { explainDrawings } from './explainDrawings';

/** Phones have no memory for more. */
const LARGEST_BYTES = 60_000_000;
const LONGEST_MS = 40_000;

/** What to change, for each problem that a drawing can have. */
const advice = (problem: DrawingProblem): string =>
  ({
    unreadable: messages.drawingUnreadable,
    noLeds: messages.dxfFileSpecifications,
    noPorts: messages.drawingRulesForPorts,
    tooManyLeds: messages.dxfImportLimits,
    tooWide: messages.drawingTooWide,
  })[problem];

/** Lets the user pick a drawing, and makes a layout of it. Gives nothing when they have been told why. */
export async function importLayout(): Promise<DxfLayoutDiagram | undefined> {
  await explainDrawings();
  const file = await pickFile();
  if (!file) return undefined;
  // Goes by the end of the name, in capitals or not: "Stage.DXF" is accepted.
  if (!/\.dxf$/i.test(file.name)) return refuse(messages.supportsImportingDxfFilesOnly);
  if (file.size > LARGEST_BYTES) return refuse(messages.drawingTakesTooLong);

  // The clock starts after the file is picked, so time spent in the explanation or the file picker
  // doesn't count.
  const signal = AbortSignal.timeout(LONGEST_MS);
  const read = await withBusy(() => workshop.do('importDrawing', file, signal), {
    text: messages.readingDrawing,
    // An aborted signal means that the time ran out, which gets a dialog with advice; other
    // failures get a short notice.
    tell: () => {
      if (signal.aborted) void refuse(messages.drawingTakesTooLong);
      else showErrorToast(messages.importFailed);
    },
  });
  if (!read.done) return undefined;
  // Faults in the drawing come back as a value, not as an exception.
  return 'problem' in read.value ? refuse(advice(read.value.problem)) : read.value.layout;
}

async function refuse(content: string): Promise<undefined> {
  await showConfirmDialog({ title: messages.importFailed, content, singleButton: true });
}
