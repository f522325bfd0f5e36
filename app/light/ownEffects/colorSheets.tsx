/*
 * Sheets for the colors of a strip: one edits the chosen color, one adds another beside it, and a
 * menu leads to these and to removal. The edit sheet writes to the model's drawing as the user
 * picks, so closing it confirms nothing. The add sheet works on a draft, which reaches the model
 * only when the sheet returns it. Both ask for a length only while the current drawing is the one
 * made of segments.
 */
import { observer } from 'mobx-react-lite';
import type { CSSProperties } from 'react';
import { type Argb, cssColor } from '../../base/color';
import { SegmentedSwitch } from '../../common/choice/SegmentedSwitch';
import { ColorWheelWithHex } from '../../common/color/ColorWheelWithHex';
import { GradientStopStrip } from '../../common/color/GradientStopStrip';
import { nameOfColor } from '../../common/color/nameOfColor';
import { SwatchSelector } from '../../common/color/SwatchSelector';
import { confirmLoss } from '../../common/dialog/confirmLoss';
import { AddIcon, DeleteIcon, EditIcon } from '../../common/icon/icons';
import { SheetTitle } from '../../common/sheet/SheetTitle';
import { showActionSheet } from '../../common/sheet/showActionSheet';
import { showRoundedBottomSheet } from '../../common/sheet/showSheet';
import { showValueSheet } from '../../common/sheet/ValueSheet';
import { SliderRow } from '../../common/slider/SliderRow';
import { messages } from '../../l10n/messages';
import styles from './colorSheets.module.css';
import type { OwnEffectsModel } from './OwnEffectsModel';
import { Palette } from './Palette';
import { FIRST_PIECE, LONGEST_PIECE } from './SegmentsDrawing';
import type { NewColor } from './StripDrawing';

/**
 * A new color starts with it, and the wheel falls back to it when the selected index has no color.
 */
const RED: Argb = 0xffff0000;
const WHEEL_SIZE = 200;

interface LengthRowProps {
  length: number;
  /** The longest piece that the other colors leave room for. */
  most: number;
  /** Of all colors together. */
  total: number;
  /**
   * True where each reported length goes to a slow light. The add sheet passes false, as its
   * length stays in the draft.
   */
  reportOnRelease: boolean;
  onChange: (length: number) => void;
}

/** In pixels. Says why it goes no further when the other colors have the rest. */
function LengthRow({ length, most, total, reportOnRelease, onChange }: LengthRowProps) {
  // Full means that the other colors set the bound. When a piece is stopped by LONGEST_PIECE
  // itself, the slider is at its own end and needs no explanation. Until then the slider has room
  // to show, and its limit holds the value at the most.
  const isFull = length >= most && most < LONGEST_PIECE;
  return (
    <div>
      <SliderRow
        label={messages.pixelCount}
        minimum={1}
        maximum={LONGEST_PIECE}
        step={1}
        value={length}
        limit={(wanted) => Math.min(wanted, most)}
        formatValue={messages.pixelCountLabel}
        reportOnRelease={reportOnRelease}
        onChange={onChange}
      />
      <p role="status" className={styles.full}>
        {isFull && messages.totalPixelsCannotExceed(total)}
      </p>
    </div>
  );
}

/** Any color for the chosen part of the strip, and how long it is. The light shows it at once. */
export async function editColor(model: OwnEffectsModel): Promise<void> {
  await showRoundedBottomSheet(() => <ChosenColor model={model} />, { isClear: true });
}

const ChosenColor = observer(({ model }: { model: OwnEffectsModel }) => {
  const { drawing, segments, selected, tabs } = model;
  // The controls below change the drawing without a hold, and a Sketch that isn't held sends each
  // change at once, even to a slow light. So it is the controls that have to wait until the finger
  // lets go.
  const { isSlow } = tabs.light;
  const colors = drawing.marks.map((mark) => mark.color);
  // Both selectors get the same props, so either can stand here. Without a style, or with one of
  // another mode, the swatches are used.
  const Choice = model.style?.mode === 'diyGradient' ? GradientStopStrip : SwatchSelector;
  return (
    <>
      <SheetTitle>{messages.editColor}</SheetTitle>
      <div className={styles.color}>
        {colors.length > 1 && (
          <Choice
            label={messages.color}
            colors={colors}
            selectedIndex={selected}
            nameOf={(color, index) => `${index + 1}, ${nameOfColor(color)}`}
            onSelect={(index) => model.select(index)}
          />
        )}
        {drawing === segments && (
          <LengthRow
            length={segments.pieces[selected]?.length ?? 1}
            most={segments.mostLengthOf(selected)}
            total={model.colors.mostPixels}
            reportOnRelease={isSlow}
            onChange={(length) => segments.setLength(selected, length)}
          />
        )}
        <div className={styles.wheel}>
          <ColorWheelWithHex
            size={WHEEL_SIZE}
            value={colors[selected] ?? RED}
            reportOnRelease={isSlow}
            onChange={(picked) => drawing.setColor(selected, picked)}
          />
        </div>
      </div>
    </>
  );
});

export async function removeColor(model: OwnEffectsModel): Promise<void> {
  // Asked before the dialog, so that nobody has to confirm a loss that the model would not allow.
  // The later call to remove passes no index: which color goes is settled by the model once the
  // answer is there.
  if (!model.mayRemove()) return;
  const isSure = await confirmLoss({ content: messages.sureToDeleteTheColor, dismissible: true });
  if (isSure) model.remove();
}

/** Offers what can be done with the chosen color, when people hold it. */
export async function offerColorActions(model: OwnEffectsModel): Promise<void> {
  // Without model.open there is no menu, and holding a color leads straight to the edit sheet.
  if (!model.open) return editColor(model);
  const count = model.drawing.marks.length;
  await showActionSheet(
    [
      { icon: AddIcon, label: messages.addColor, onSelect: () => addColor(model) },
      { icon: EditIcon, label: messages.editColor, onSelect: () => editColor(model) },
      {
        icon: DeleteIcon,
        label: messages.delete,
        isDanger: true,
        onSelect: () => removeColor(model),
      },
    ],
    { title: `${messages.color} ${model.selected + 1}/${count}` },
  );
}

/**
 * The draft of the add sheet: the new color, and whether the wheel is unfolded. That flag travels
 * in the same value because ColorToAdd keeps no state of its own.
 */
type AddedColor = NewColor & { hasWheel: boolean };

/** One more color beside the chosen one. */
export async function addColor(model: OwnEffectsModel): Promise<void> {
  // When this is undefined, no sheet opens. Otherwise it caps the length twice: the first value is
  // the smaller of room and FIRST_PIECE, and the slider goes no further than the smaller of room
  // and LONGEST_PIECE.
  const room = model.roomForColor();
  if (room === undefined) return;
  const added = await showValueSheet<AddedColor>({
    title: messages.addColor,
    confirmText: messages.add,
    initialValue: {
      color: RED,
      length: Math.min(room, FIRST_PIECE),
      isBefore: false,
      hasWheel: false,
    },
    content: (value, onChange) => (
      <ColorToAdd model={model} room={room} value={value} onChange={onChange} />
    ),
  });
  if (added) model.add(added);
}

interface ColorToAddProps {
  model: OwnEffectsModel;
  /** Pixels that the other colors leave. */
  room: number;
  value: AddedColor;
  onChange: (value: AddedColor) => void;
}

const ColorToAdd = observer(({ model, room, value, onChange }: ColorToAddProps) => {
  const { drawing, segments, selected } = model;
  const { color, length, isBefore, hasWheel } = value;
  // Lays the changed fields over the current draft, so that picking a color keeps the length and
  // the side chosen before.
  const change = (changes: Partial<AddedColor>) => onChange({ ...value, ...changes });
  return (
    <div className={styles.color}>
      <Order
        colors={drawing.marks.map((mark) => mark.color)}
        place={isBefore ? selected : selected + 1}
        added={color}
      />
      <SegmentedSwitch
        label={messages.position}
        isWide
        value={isBefore}
        segments={[
          { value: true, label: messages.addToFront },
          { value: false, label: messages.addToBack },
        ]}
        onChange={(wanted) => change({ isBefore: wanted })}
      />
      {drawing === segments && (
        <LengthRow
          length={length}
          most={Math.min(room, LONGEST_PIECE)}
          total={model.colors.mostPixels}
          reportOnRelease={false}
          onChange={(wanted) => change({ length: wanted })}
        />
      )}
      <Palette
        color={color}
        onChange={(wanted) => change({ color: wanted })}
        {...(!hasWheel && { onMore: () => change({ hasWheel: true }) })}
      />
      {hasWheel && (
        <div className={styles.wheel}>
          <ColorWheelWithHex
            size={WHEEL_SIZE}
            value={color}
            onChange={(wanted) => change({ color: wanted })}
          />
        </div>
      )}
    </div>
  );
});

interface OrderProps {
  colors: readonly Argb[];
  /**
   * An index in the finished row, from 0 to the number of colors, where it means the end.
   */
  place: number;
  added: Argb;
}

/** Where the new color goes. */
function Order({ colors, place, added }: OrderProps) {
  // The new color is put into a copy, so its index there equals the place and marks it as new.
  // With the second of three colors selected, adding behind it gives place 2: the new one is third
  // of four. The row is hidden from screen readers.
  return (
    <div aria-hidden="true" className={styles.order}>
      {colors.toSpliced(place, 0, added).map((color, index) => (
        <span
          // biome-ignore lint/suspicious/noArrayIndexKey: a color is its place; colors repeat
          key={index}
          className={styles.piece}
          data-new={index === place || undefined}
          style={{ '--color': cssColor(color) } as CSSProperties}
        />
      ))}
    </div>
  );
}
