import { observer } from 'mobx-react-lite';
import { messages } from '../../../l10n/messages';
import { type GraffitiBoard, newBoard } from '../../../panel/animations/graffiti';
import { framesOnMatrix } from '../../../panel/output/keepOnMatrix';
import { NavigatorService } from '../../../shell/Navigator';
import { usePage } from '../../../shell/pages/usePage';
import { services } from '../../../shell/services';
import type { Tool, ToolProps } from '../../effect/Tool';
import type { PanelTarget } from '../../PanelTarget';
import { drawingBoard } from '../../pages';
import { SpeedRow } from '../SpeedRow';
import { choosePictures } from './choosePictures';
import { FrameGrid } from './FrameGrid';
import { framesOf, settingsOf } from './framesOf';
import styles from './framesTool.module.css';

type Names = 'Pixel Art' | 'Frame-by-frame';

/** A matrix plays them by itself; for others, each has to be drawn again and again. */
const mostFramesOf = (panel: PanelTarget) => (isMatrix(panel) ? framesOnMatrix.max : 20);
const isMatrix = ({ light }: PanelTarget) => light.controller?.family.drawings === 'whole';

const Controls = observer((props: ToolProps<Names>) => {
  const { animation, panel, history, change, drag, endDrag } = props;
  const { layout } = panel;
  const page = usePage();
  const frames = framesOf(animation, layout);

  /** What is drawn is part of the effect at once, so that nothing gets lost; as one step of undo. */
  async function draw(index: number): Promise<void> {
    const board = frames[index] ?? newBoard(layout.width, layout.height);
    let isChanged = false;
    const take = (drawn: GraffitiBoard) => {
      isChanged = true;
      drag(settingsOf(animation, frames.toSpliced(index, 1, drawn), layout));
    };
    endDrag();
    const drawn = await services
      .get(NavigatorService)
      .open(drawingBoard, { panel, board, onDrawn: take });
    if (drawn && drawn !== frames[index]) take(drawn);
    endDrag();
    // When all pages go because the light has gone, nobody has discarded anything.
    if (!drawn && isChanged && !page.lifetime.ended) history.undo();
  }

  async function insert(): Promise<void> {
    const inserted = await choosePictures(layout, mostFramesOf(panel) - frames.length);
    if (inserted) change(settingsOf(animation, [...frames, ...inserted], layout));
  }

  return (
    <>
      <FrameGrid
        frames={frames}
        most={mostFramesOf(panel)}
        panel={layout}
        onDraw={(index) => void draw(index)}
        onInsert={() => void insert()}
        onChange={(changed) => change(settingsOf(animation, changed, layout))}
      />
      {isMatrix(panel) && frames.length < framesOnMatrix.min && (
        <p className={styles.hint}>{messages.frameCountLimits(framesOnMatrix)}</p>
      )}
      <SpeedRow animation={animation} drag={drag} endDrag={endDrag} />
    </>
  );
});

/** Drawings that follow each other. */
export const framesTool: Tool<Names> = { edits: ['Pixel Art', 'Frame-by-frame'], Controls };
