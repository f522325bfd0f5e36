/*
 * Asks for the size of the canvas or of a panel, with the same fields but other limits. In both
 * sheets `isValid` judges the size, while the text beside the fields is worked out separately, so
 * a changed limit has to be changed in both. `PanelSizeFields` is also a step of the sheet for a
 * new panel.
 */
import type { LedSize } from '../../../base/leds';
import { IconButton } from '../../../common/button/IconButton';
import { SwapIcon } from '../../../common/icon/icons';
import { showValueSheet } from '../../../common/sheet/ValueSheet';
import { messages } from '../../../l10n/messages';
import { SizeFields } from '../../../light/picture/SizeFields';
import {
  isLayoutSize,
  isPanelSize,
  MOST_CELLS,
  MOST_LEDS_OF_PORT,
} from '../../../panel/layouts/panels';

/** Asks for the size of the whole canvas. */
export const askCanvasSize = ({ width, height }: LedSize) =>
  showValueSheet<LedSize>({
    title: messages.resizeCanvas,
    initialValue: { width, height },
    isValid: isLayoutSize,
    // The limit is on the product and not on a side, so swapping the sides never changes whether
    // this error shows.
    content: (size, onChange) => (
      <SizeFields
        size={size}
        onChange={onChange}
        digits={5}
        error={
          size.width * size.height > MOST_CELLS
            ? messages.canvasPixelsCannotExceed(MOST_CELLS)
            : undefined
        }
      >
        <IconButton
          isFilled
          label={messages.swapWidthAndHeight}
          onPress={() => onChange({ width: size.height, height: size.width })}
        >
          <SwapIcon />
        </IconButton>
      </SizeFields>
    ),
  });

interface PanelSizeFieldsProps {
  size: LedSize;
  canvas: LedSize;
  onChange: (size: LedSize) => void;
}

export const PanelSizeFields = ({ size, canvas, onChange }: PanelSizeFieldsProps) => (
  <SizeFields
    size={size}
    onChange={onChange}
    digits={4}
    limit={messages.totalPixelsCannotExceed1024}
    error={problemOf(size, canvas)}
  />
);

/**
 * Names one problem at a time, the canvas first: 48 × 16 on a canvas of 32 × 32 is too large
 * because 48 > 32, whatever the number of LEDs. A side as long as the canvas is fine.
 */
function problemOf({ width, height }: LedSize, canvas: LedSize): string | undefined {
  if (width > canvas.width || height > canvas.height) return messages.largerThanCanvas;
  return width * height > MOST_LEDS_OF_PORT ? messages.ledScreenPixelsMax1024 : undefined;
}

export const askPanelSize = ({ width, height }: LedSize, canvas: LedSize) =>
  showValueSheet<LedSize>({
    title: messages.panelSize,
    initialValue: { width, height },
    // Wraps the check to give it the canvas, which a panel has to fit into.
    isValid: (size) => isPanelSize(size, canvas),
    content: (size, onChange) => (
      <PanelSizeFields size={size} canvas={canvas} onChange={onChange} />
    ),
  });
