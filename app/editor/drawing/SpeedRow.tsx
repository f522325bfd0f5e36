import { SpeedIcon } from '../../common/icon/icons';
import { percentText } from '../../common/slider/percentText';
import { SliderRow } from '../../common/slider/SliderRow';
import { messages } from '../../l10n/messages';
import type { ToolProps } from '../effect/Tool';
import { speedsOn } from '../playsAlone';

type Props = Pick<
  ToolProps<'Graffiti' | 'Pixel Art' | 'Frame-by-frame'>,
  'animation' | 'panel' | 'drag' | 'endDrag'
>;

/** How fast a drawing is drawn once more, or gives way to the next one. */
export const SpeedRow = ({ animation, panel, drag, endDrag }: Props) => (
  <SliderRow
    label={messages.speed}
    icon={SpeedIcon}
    {...speedsOn(panel.light)}
    value={animation.parameters.speed}
    formatValue={percentText}
    onChange={(speed) => drag({ speed })}
    onChangeEnd={endDrag}
  />
);
