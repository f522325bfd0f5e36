import { observer } from 'mobx-react-lite';
import { BrightnessIcon } from '../../common/icon/icons';
import { percentText } from '../../common/slider/percentText';
import { SliderRow } from '../../common/slider/SliderRow';
import { messages } from '../../l10n/messages';
import type { Light } from '../../light/Light';

/** Of the light itself: what is drawn for it keeps its full colors. */
export const PanelBrightness = observer(({ light }: { light: Light }) =>
  light.isStateKnown ? (
    <SliderRow
      label={messages.brightness}
      icon={BrightnessIcon}
      formatValue={percentText}
      value={light.state.lfx.brightness}
      minimum={0.01}
      // It keeps its place: a light is often back at once, and nothing below moves under a finger.
      isDisabled={light.link !== 'connected'}
      reportOnRelease={light.isSlow}
      onChange={(brightness) =>
        void light.change((device) => device.setLightsBrightness(brightness))
      }
    />
  ) : null,
);
