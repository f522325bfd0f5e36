/*
 * Edits an effect made of a few pictures: which ones there are, and how one gives way to the next.
 * Without pictures there is one large area to add the first; otherwise a strip shows them for
 * removing and adding. Both ways of adding end in the same function, which refits the pictures
 * already there, so that one width and height hold for all frames. Choices and switches go through
 * `change`, while sliders report through `drag` and finish with `endDrag`. Before any editing,
 * `begin` may swap the untouched first document for one that suits the light.
 */
import { observer } from 'mobx-react-lite';
import { feelHold } from '../../common/button/feelHold';
import { PressableArea } from '../../common/button/PressableArea';
import { OptionSelector } from '../../common/choice/OptionSelector';
import { SwitchRow } from '../../common/choice/SwitchRow';
import { confirmLoss } from '../../common/dialog/confirmLoss';
import {
  AddIcon,
  DownIcon,
  ImportPictureIcon,
  LeftIcon,
  RightIcon,
  StopIcon,
  UpIcon,
} from '../../common/icon/icons';
import { percentText } from '../../common/slider/percentText';
import { SliderRow } from '../../common/slider/SliderRow';
import { messages } from '../../l10n/messages';
import type { Light } from '../../light/Light';
import { newAnimation } from '../../panel/animations/animations';
import { fittedFrames } from '../../panel/animations/fitted';
import {
  type EffectDocument,
  firstDocuments,
  newDocument,
} from '../../panel/documents/EffectDocument';
import tiles from '../drawing/frames/FrameGrid.module.css';
import type { Tool, ToolProps } from '../effect/Tool';
import { chooseMedia } from '../media/chooseMedia';
import { playsAlone, speedsOn } from '../playsAlone';
import { FramePicture } from './FramePicture';
import { PickArea } from './PickArea';
import styles from './pictures.module.css';

/** Older effects keep their pictures in the second form. */
type Names = 'Image' | 'Frame-by-frame';

/**
 * With four pictures the strip still offers to add one, with five it doesn't. Only that button
 * depends on the limit: an effect that holds more shows them all.
 */
const MOST_PICTURES = 5;
/** In seconds. */
const anyStay = { minimum: 0, maximum: 12 };
/**
 * In seconds as well, for lights that play by themselves. The stay of 6 that `begin` sets has to
 * lie in this range.
 */
const stayOnMatrix = { minimum: 1, maximum: 10 };

/**
 * The labels are keys of `messages`, looked up at each rendering. `as const` keeps them and the
 * values as literal types; as plain strings they would fit neither `messages` nor the `animation`
 * parameter.
 */
const transitions = [
  { value: 'slideLeft', label: 'slideLeft', icon: LeftIcon },
  { value: 'slideRight', label: 'slideRight', icon: RightIcon },
  { value: 'slideUp', label: 'slideUp', icon: UpIcon },
  { value: 'slideDown', label: 'slideDown', icon: DownIcon },
  { value: 'none', label: 'none', icon: StopIcon },
] as const;

const Controls = observer((props: ToolProps<Names>) => {
  const { animation, panel, change, drag, endDrag } = props;
  const { frames, animation: transition, interval, duration = 0, speed } = animation.parameters;
  // Without movement, speed and interval mean nothing, so their controls are disabled. Their
  // values stay in the document and count again once a direction is chosen.
  const isStill = transition === 'none';
  return (
    <>
      {frames.length === 0 ? (
        <PickArea
          icon={ImportPictureIcon}
          label={messages.insertPicture}
          onPress={() => void addPicture(props)}
        />
      ) : (
        <PictureStrip {...props} />
      )}
      <OptionSelector
        label={messages.transitionAnimation}
        value={transition}
        options={transitions.map((option) => ({ ...option, label: messages[option.label] }))}
        onChange={(chosen) => change({ animation: chosen })}
      />
      <SliderRow
        label={messages.speed}
        {...speedsOn(panel.light)}
        value={speed}
        formatValue={percentText}
        isDisabled={isStill}
        onChange={(value) => drag({ speed: value })}
        onChangeEnd={endDrag}
      />
      <SliderRow
        label={messages.durationOfStay}
        {...(playsAlone(panel.light) ? stayOnMatrix : anyStay)}
        step={1}
        value={duration}
        formatValue={messages.secondsOfStay}
        // A single picture then stays for good.
        isDisabled={isStill && frames.length < 2}
        onChange={(seconds) => drag({ duration: seconds })}
        onChangeEnd={endDrag}
      />
      <SwitchRow
        label={messages.transitionWithInterval}
        isSelected={interval}
        isDisabled={isStill}
        onChange={(isOn) => change({ interval: isOn })}
      />
    </>
  );
});

/** All pictures of an effect are as large as the panel that the first one was chosen for. */
function sizeOf({ animation, panel }: ToolProps<Names>) {
  const { frames, width, height } = animation.parameters;
  // A stored size counts only while there are frames it belongs to. If the last picture was
  // removed, or a size is missing or 0, the size of the current panel is taken.
  return frames.length > 0 && width && height
    ? { width, height }
    : { width: panel.layout.width, height: panel.layout.height };
}

/** The others become as large as the panel, too, in case they were chosen for another one. */
async function addPicture({ animation, panel, change }: ToolProps<Names>): Promise<void> {
  const { width, height } = panel.layout;
  // Only these two fields are picked from the layout, because `size` is spread into the parameters
  // below and would carry along everything else.
  const size = { width, height };
  const chosen = await chooseMedia('picture', size);
  if (!chosen) return;
  // The parameters still hold the old size here, which tells how the old frames are laid out. This
  // has to come before `change` writes the new one.
  const before = fittedFrames(animation.parameters.frames, animation.parameters, size);
  // Frames and size go in one change, so that no state in between has frames of one size and the
  // numbers of another. New pictures come last.
  change({ frames: [...before, ...chosen.frames], ...size });
}

/** Tap one to remove it. */
function PictureStrip(props: ToolProps<Names>) {
  const { frames } = props.animation.parameters;
  const size = sizeOf(props);
  // The tile for adding gets this shape too: for 64 by 32 the ratio is 2, and all tiles in the
  // strip line up.
  const style = { aspectRatio: size.width / size.height };

  async function remove(index: number): Promise<void> {
    feelHold();
    const isSure = await confirmLoss({ title: messages.deleteThisImage });
    // `toSpliced` makes a new array and leaves the one in the document as it was. Removing index 1
    // of three pictures keeps the first and the third; removing the only one leads back to the
    // large area for picking.
    if (isSure) props.change({ frames: frames.toSpliced(index, 1) });
  }

  return (
    <div className={styles.strip}>
      {frames.map((frame, index) => (
        <PressableArea
          // biome-ignore lint/suspicious/noArrayIndexKey: the same picture may be there twice
          key={index}
          label={messages.removePicture(index + 1)}
          className={tiles.picture}
          style={style}
          onPress={() => void remove(index)}
        >
          <FramePicture frame={frame} {...size} />
        </PressableArea>
      ))}
      {frames.length < MOST_PICTURES && (
        <PressableArea
          label={messages.insertPicture}
          className={tiles.add}
          style={style}
          onPress={() => void addPicture(props)}
        >
          <AddIcon />
        </PressableArea>
      )}
    </div>
  );
}

/** On a panel that plays by itself, a first photo stands still. */
function begin(document: EffectDocument, { light }: { light: Light }): EffectDocument {
  // Compared by identity: only the shared first document itself is replaced. One that somebody has
  // saved or edited comes back unchanged, even if it looks the same.
  if (document !== firstDocuments.image || !playsAlone(light)) return document;
  // Nothing moves with 'none', but interval and speed are filled in all the same, ready for when a
  // transition is chosen.
  const still = { animation: 'none', interval: true, duration: 6, speed: 0.5 } as const;
  return newDocument('image', newAnimation('Image', still), document.name);
}

/** Photos that push each other away. */
export const imageTool: Tool<Names> = { edits: ['Image', 'Frame-by-frame'], begin, Controls };
