import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { clamp } from '../../base/interpolation';
import { PressableArea } from '../../common/button/PressableArea';
import { GifIcon, SwapIcon, VideoIcon } from '../../common/icon/icons';
import { percentText } from '../../common/slider/percentText';
import { SliderRow } from '../../common/slider/SliderRow';
import { messages } from '../../l10n/messages';
import type { Tool, ToolProps } from '../effect/Tool';
import { chooseMedia } from '../media/chooseMedia';
import { playsAlone, speedsOn } from '../playsAlone';
import { FramePicture } from './FramePicture';
import { PickArea } from './PickArea';
import styles from './pictures.module.css';
import { shortFileName } from './shortFileName';

type Names = 'Gif' | 'Video';

/** What a panel that plays clips by itself has room for. */
const framesOfPanel = { least: 2, most: 60 };

/** At this speed, 25 frames are a second. */
const FULL_SPEED = 0.5;

/** Of a clip that is shown as fast as it was made. */
function speedAt(
  framesPerSecond: number,
  { minimum, maximum, step }: ReturnType<typeof speedsOn>,
): number {
  const speed = Math.round(framesPerSecond / 50 / step) * step;
  return clamp(Number(speed.toFixed(2)), minimum, maximum);
}

/** Of the files that frames came from: undo brings back both. */
const fileNames = new WeakMap<readonly Uint32Array[], string>();

const Controls = observer((props: ToolProps<Names>) => {
  const { animation, panel, change, drag, endDrag } = props;
  const { frames, width, height, speed } = animation.parameters;
  const [first] = frames;
  /** Another clip doesn't change what the user has set; of one that is opened again, nobody knows who did. */
  const isOwnSpeed = useRef(frames.length > 0);
  const isGif = animation.name === 'Gif';
  const isKept = playsAlone(panel.light);
  const speeds = speedsOn(panel.light, FULL_SPEED);

  async function choose(): Promise<void> {
    const chosen = await (isGif
      ? chooseMedia('gif', panel.layout, isKept ? framesOfPanel : undefined)
      : chooseMedia('video', panel.layout));
    if (!chosen) return;
    fileNames.set(chosen.frames, shortFileName(chosen.fileName));
    change({
      frames: chosen.frames,
      width: chosen.width,
      height: chosen.height,
      ...(!isOwnSpeed.current && { speed: speedAt(chosen.framesPerSecond, speeds) }),
    });
  }

  if (!first) {
    return (
      <PickArea
        icon={isGif ? GifIcon : VideoIcon}
        label={isGif ? messages.pleaseSelectGifFile : messages.pleaseSelectVideoFile}
        onPress={() => void choose()}
      />
    );
  }
  return (
    <>
      <PressableArea className={styles.file} onPress={() => void choose()}>
        <span className={styles.thumbnail}>
          <FramePicture frame={first} width={width} height={height} />
        </span>
        <span className={styles.texts}>
          <span className={styles.name}>{fileNames.get(frames) ?? messages.chooseAnother}</span>
          <span className={styles.detail}>{messages.countFrames(frames.length)}</span>
        </span>
        <SwapIcon aria-hidden />
      </PressableArea>
      <SliderRow
        label={messages.speed}
        {...speeds}
        value={speed}
        formatValue={(value) => percentText(value / speeds.maximum)}
        onChange={(value) => {
          isOwnSpeed.current = true;
          drag({ speed: value });
        }}
        onChangeEnd={endDrag}
      />
    </>
  );
});

/** What a file of the phone shows, over and over. */
export const clipTool: Tool<Names> = { edits: ['Gif', 'Video'], Controls };
