/*
 * Shows the frames of an animation as a grid with the speed below it. Each render reads the frames
 * as boards with `framesOf`, and a changed list goes back through `settingsOf`, so the same
 * controls serve both ways of keeping them. The list of frames has no state of its own here: it
 * comes from the animation in the props.
 */
import { observer } from 'mobx-react-lite';
import { messages } from '../../../l10n/messages';
import { framesOnMatrix } from '../../../panel/output/keepOnMatrix';
import { usePage } from '../../../shell/pages/usePage';
import type { Tool, ToolProps } from '../../effect/Tool';
import type { PanelTarget } from '../../PanelTarget';
import { playsAlone } from '../../playsAlone';
import { SpeedRow } from '../SpeedRow';
import { choosePictures } from './choosePictures';
import { drawFrame } from './drawFrame';
import { FrameGrid } from './FrameGrid';
import { type FrameNames, framesOf, settingsOf } from './framesOf';
import styles from './framesTool.module.css';

/** A matrix plays them by itself; for others, each has to be drawn again and again. */
const mostFramesOf = (panel: PanelTarget) => (playsAlone(panel.light) ? framesOnMatrix.max : 20);

const Controls = observer((props: ToolProps<FrameNames>) => {
  const { animation, panel, change, drag, endDrag } = props;
  const { layout } = panel;
  const page = usePage();
  const frames = framesOf(animation, layout);

  async function insert(): Promise<void> {
    // Only the room that is left is passed on: with 20 allowed and 17 present, that is 3. Without
    // a result, the animation stays as it is.
    const inserted = await choosePictures(layout, mostFramesOf(panel) - frames.length);
    // New frames go to the end. `settingsOf` gets the whole list, since it finds the common size
    // by looking at all boards.
    if (inserted) change(settingsOf(animation, [...frames, ...inserted], layout));
  }

  return (
    <>
      <FrameGrid
        frames={frames}
        most={mostFramesOf(panel)}
        panel={layout}
        onDraw={(index) => void drawFrame(props, index, page)}
        onInsert={() => void insert()}
        onChange={(changed) => change(settingsOf(animation, changed, layout))}
      />
      {playsAlone(panel.light) && frames.length < framesOnMatrix.min && (
        <p className={styles.hint}>{messages.frameCountLimits(framesOnMatrix)}</p>
      )}
      <SpeedRow animation={animation} panel={panel} drag={drag} endDrag={endDrag} />
    </>
  );
});

/** Drawings that follow each other. */
export const framesTool: Tool<FrameNames> = { edits: ['Pixel Art', 'Frame-by-frame'], Controls };
