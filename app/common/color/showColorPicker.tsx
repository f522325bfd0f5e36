import type { Argb } from '../../base/color';
import type { Asked } from '../overlay/openModal';
import { showValueSheet } from '../sheet/ValueSheet';
import { ColorMixer } from './ColorMixer';

/** Asks for any color, and begins with the one that is there. */
export const showColorPicker = (title: string, color: Argb): Asked<Argb> =>
  showValueSheet<Argb>({
    title,
    initialValue: color,
    content: (shown, onChange) => <ColorMixer color={shown} onChange={onChange} />,
  });
