/*
 * Sets where a text moves, how fast, whether it comes back, and its position. The direction
 * decides which of the other controls are of use. Sliders report through `drag` and `endDrag`, the
 * rest through `change`.
 */
import { observer } from 'mobx-react-lite';
import { OptionSelector } from '../../common/choice/OptionSelector';
import { SwitchRow } from '../../common/choice/SwitchRow';
import { DownIcon, LeftIcon, RightIcon, StopIcon, UpIcon } from '../../common/icon/icons';
import { percentText } from '../../common/slider/percentText';
import { SliderRow } from '../../common/slider/SliderRow';
import { messages } from '../../l10n/messages';
import type { TextToolProps } from './TextToolProps';

/** Half a step would show nothing. */
const PLACES = 5;

/**
 * The values are what documents store, while the labels are keys of `messages` that are looked up
 * when rendering.
 */
const directions = [
  { value: 'left', label: 'directionLeft', icon: LeftIcon },
  { value: 'right', label: 'directionRight', icon: RightIcon },
  { value: 'top', label: 'directionTop', icon: UpIcon },
  { value: 'bottom', label: 'directionBottom', icon: DownIcon },
  { value: 'none', label: 'directionNone', icon: StopIcon },
] as const;

export const TextMotion = observer(({ animation, change, drag, endDrag }: TextToolProps) => {
  // The position is stored as a fraction from -1 to 1, but the slider counts whole places: 0.4 is
  // shown as 2, and moving to 3 stores 0.6.
  const { direction, speed, position, backAndForth } = animation.parameters;
  // Disables speed and back-and-forth without changing them. The position stays adjustable, as a
  // text that stands still has one too.
  const isStill = direction === 'none';
  return (
    <>
      <OptionSelector
        label={messages.direction}
        value={direction}
        options={directions.map((option) => ({ ...option, label: messages[option.label] }))}
        onChange={(chosen) => change({ direction: chosen })}
      />
      <SliderRow
        label={messages.speed}
        minimum={0.1}
        maximum={1}
        value={speed}
        formatValue={percentText}
        isDisabled={isStill}
        onChange={(value) => drag({ speed: value })}
        onChangeEnd={endDrag}
      />
      <SwitchRow
        label={messages.backAndForth}
        isSelected={backAndForth}
        isDisabled={isStill}
        onChange={(isOn) => change({ backAndForth: isOn })}
      />
      <SliderRow
        label={messages.position}
        minimum={-PLACES}
        maximum={PLACES}
        step={1}
        value={position * PLACES}
        onChange={(place) => drag({ position: place / PLACES })}
        onChangeEnd={endDrag}
      />
    </>
  );
});
