/*
 * Shows one music mode of a strip: a ring of its segments above, and pages for the pattern, length
 * and frequency band of the selected one. All parts share a single model, so a choice in the ring
 * decides what the fields edit. Edits go through the model to the light, and the components are
 * observers, so they draw again when the light's configuration or the draft length changes.
 */
import { observer } from 'mobx-react-lite';
import { IconButton } from '../../../../common/button/IconButton';
import { OptionSelector } from '../../../../common/choice/OptionSelector';
import { SegmentRing } from '../../../../common/choice/SegmentRing';
import { AddIcon, DeleteIcon } from '../../../../common/icon/icons';
import { SliderRow } from '../../../../common/slider/SliderRow';
import { AudioFreq } from '../../../../device/enumerations';
import { messages, type TextKey } from '../../../../l10n/messages';
import { bandColors } from '../../../../light/picture/bandColors';
import { EffectBadge } from '../../../../light/picture/EffectBadge';
import type { PropertiesOf } from '../../../../shell/pages/page';
import { useModel } from '../../../../shell/pages/useModel';
import type { stripMusic } from '../../pages';
import { ColorFields } from '../ColorFields';
import { ModePage } from '../ModePage';
import { PatternPicker } from '../PatternPicker';
import { MOST_SEGMENTS, StripMusicModel } from './StripMusicModel';
import styles from './StripMusicPage.module.css';

const PATTERN_COUNT = 8;
/** Patterns that run somewhere. */
const RUNNING = [7, 8];

/**
 * The record type demands a name for each band, so a new band doesn't compile without one.
 */
const bandNames: Readonly<Record<AudioFreq, TextKey>> = {
  low: 'bassTones',
  middle: 'middleTones',
  high: 'highTones',
  full: 'allTones',
};

/** What a strip does with music: each of its segments in its own way. */
export const StripMusicPage = observer(({ light, mode }: PropertiesOf<typeof stripMusic>) => {
  // The model is bound to the light and the mode it is made with. Which segment is selected lives
  // in it and not in the page.
  const model = useModel(() => new StripMusicModel(light, mode));
  const { segment } = model;
  return (
    <ModePage
      title={messages.stripMusicSetting}
      preview={<Segments model={model} />}
      parts={[
        {
          name: messages.pattern,
          value: segment.mode,
          content: <Pattern model={model} />,
        },
        {
          name: messages.pixelCount,
          value: model.lengths[model.selected],
          content: <Length model={model} />,
        },
        {
          name: messages.frequency,
          value: messages[bandNames[segment.band]],
          content: (
            <OptionSelector
              label={messages.frequency}
              layout="list"
              value={segment.band}
              options={AudioFreq.members.map((value) => ({
                value,
                label: messages[bandNames[value]],
              }))}
              onChange={(band) => void model.change({ band })}
            />
          ),
        },
      ]}
    />
  );
});

/**
 * Draws the lengths from the model instead of those of the segments, so the ring follows the
 * finger during a drag. Deleting needs two segments, so one is left to edit. Adding stays possible
 * when the pixels are used up, since the model then tells people why nothing was added; it is
 * disabled only at five segments or when no pixels can be driven.
 */
const Segments = observer(({ model }: { model: StripMusicModel }) => {
  // Lengths and segments have the same order, so one index serves both.
  const { segments, lengths, selected } = model;
  return (
    <>
      <SegmentRing
        segments={segments.map(({ band }, index) => ({
          length: lengths[index] ?? 0,
          color: bandColors[band],
        }))}
        selectedIndex={selected}
        onSelect={(index) => model.select(index)}
      />
      <div className={styles.tools}>
        <IconButton
          label={messages.deleteSegment}
          isDisabled={segments.length < 2}
          onPress={() => void model.remove()}
        >
          <DeleteIcon />
        </IconButton>
        <IconButton
          label={messages.addSegment}
          isDisabled={segments.length >= MOST_SEGMENTS || model.mostPixels === 0}
          onPress={() => void model.add()}
        >
          <AddIcon />
        </IconButton>
      </div>
    </>
  );
});

/**
 * Offers further fields depending on the number of the pattern: a direction for 7 and 8, a color
 * for even ones. Pattern 7 thus has only a direction, 8 has both, 2 has only a color and 1 has
 * neither. The direction is stored in the segment's enabled field, where true is forward. The
 * color fields are keyed by the segment's id, so choosing another segment starts them anew instead
 * of keeping what was entered for the last one.
 */
const Pattern = observer(({ model }: { model: StripMusicModel }) => {
  // Read from the model at each render, so the fields move to another segment as soon as it is
  // selected.
  const { segment, light } = model;
  return (
    <>
      <PatternPicker
        count={PATTERN_COUNT}
        columns={4}
        value={segment.mode}
        onChange={(pattern) => void model.change({ mode: pattern })}
        picture={(pattern) => (
          <EffectBadge light={light} effect={{ modeType: 'rhythm', modeId: pattern }} />
        )}
      />
      {RUNNING.includes(segment.mode) && (
        <OptionSelector
          label={messages.direction}
          layout="chips"
          value={segment.enabled}
          options={[
            { value: true, label: messages.forward },
            { value: false, label: messages.backward },
          ]}
          onChange={(enabled) => void model.change({ enabled })}
        />
      )}
      {segment.mode % 2 === 0 && (
        <ColorFields
          key={segment.id}
          color={segment.color}
          reportOnRelease={light.isSlow}
          onChange={(color) => void model.change({ color })}
        />
      )}
    </>
  );
});

/**
 * Dragging only changes the draft in the model; the light gets a length when the finger lets go.
 * The scale reaches to all pixels of the controller, but the limit stops at the room beside the
 * other segments: with 600 of 1200 taken elsewhere, the slider goes no further than 600. The
 * maximum is at least 2, so that the scale has a length above its minimum of 1 even when no pixels
 * can be driven and the slider is disabled.
 */
const Length = observer(({ model }: { model: StripMusicModel }) => {
  const { mostPixels, segment, room } = model;
  return (
    <SliderRow
      label={messages.pixelCount}
      minimum={1}
      maximum={Math.max(mostPixels, 2)}
      step={1}
      isDisabled={mostPixels === 0}
      value={segment.length}
      limit={(wanted) => Math.min(wanted, room)}
      formatValue={(length) => messages.pixelsOfMost(Math.round(length), mostPixels)}
      stepButtons={{ less: messages.fewerPixels, more: messages.morePixels }}
      onChange={(length) => model.dragLength(length)}
      onChangeEnd={(length) => void model.setLength(length)}
    />
  );
});
