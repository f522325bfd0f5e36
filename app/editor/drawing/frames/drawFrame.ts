import { boardOnPanel, type GraffitiBoard, newBoard } from '../../../panel/animations/graffiti';
import { NavigatorService } from '../../../shell/Navigator';
import type { OpenPage } from '../../../shell/pages/OpenPage';
import { services } from '../../../shell/services';
import type { ToolProps } from '../../effect/Tool';
import { drawingBoard } from '../../pages';
import { type FrameNames, framesOf, settingsOf } from './framesOf';

/**
 * Opens a frame with the whole screen for it; the one after the last is new. What is drawn is part of the
 * effect at once, so that nothing gets lost; as one step of undo.
 */
export async function drawFrame(
  { animation, panel, history, drag, endDrag }: ToolProps<FrameNames>,
  index: number,
  page: Pick<OpenPage, 'lifetime'>,
): Promise<void> {
  const { layout } = panel;
  const frames = framesOf(animation, layout);
  const frame = frames[index];
  const board = frame ? boardOnPanel(frame, layout) : newBoard(layout.width, layout.height);
  const take = (drawn: GraffitiBoard) =>
    drag(settingsOf(animation, frames.toSpliced(index, 1, drawn), layout));
  const before = history.moment();
  const drawn = await services
    .get(NavigatorService)
    .open(drawingBoard, { panel, board, onDrawn: take });
  if (drawn && (drawn !== board || !frame)) take(drawn);
  endDrag();
  // When all pages go because the light has gone, nobody has discarded anything.
  if (!drawn && !page.lifetime.ended) history.returnTo(before);
}
