import type { Argb } from '../../base/color';
import { ColorMixer } from '../../common/color/ColorMixer';
import { showValueSheet } from '../../common/sheet/ValueSheet';
import type { TextParams } from '../../panel/documents/parameters';
import type { TextToolProps } from './TextToolProps';

/** Lets the user mix a color, which the text has at once. Who cancels gets back the one before. */
export async function mixLive(
  title: string,
  color: Argb,
  { drag, endDrag, history }: Pick<TextToolProps, 'drag' | 'endDrag' | 'history'>,
  settingsFor: (mixed: Argb) => Partial<TextParams>,
): Promise<void> {
  endDrag();
  let isChanged = false;
  const mixed = await showValueSheet<Argb>({
    title,
    initialValue: color,
    content: (shown, onChange) => (
      <ColorMixer
        color={shown}
        onChange={(next) => {
          isChanged = true;
          onChange(next);
          drag(settingsFor(next));
        }}
      />
    ),
  });
  endDrag();
  if (mixed === undefined && isChanged) history.undo();
}
