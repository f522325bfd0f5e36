import { observer } from 'mobx-react-lite';
import { COOL_WHITE, NEUTRAL_WHITE, WARM_WHITE } from '../../base/color';
import { TurnToggle } from '../../common/choice/TurnToggle';
import { ColorIcon, RunForwardIcon, TemperatureIcon } from '../../common/icon/icons';
import type { GlidingControl } from '../../common/pager/GlidingRow';
import { BarSlider } from '../../common/slider/BarSlider';
import { PopoverSlider } from '../../common/slider/PopoverSlider';
import { percentText } from '../../common/slider/percentText';
import type { FeatureParameter } from '../../device/families/effectPages';
import { messages } from '../../l10n/messages';
import type { Light, LightState } from '../Light';
import { temperatureOf, whiteLevels } from '../solid/whiteTemperature';
import { effectColorAt, effectColors, positionOfEffectColor } from './effectColorScale';
import { type ValueParameterName, valueParameterFor, valueParameters } from './valueParameters';

export interface ParameterOptions {
  light: Light;
  /** Some effects have no use for a parameter that others on their page have. */
  isAvailable: (parameter: FeatureParameter) => boolean;
}

/** A control for every parameter that an effect can have, for a `GlidingRow`. */
export function lightParameters(options: ParameterOptions): GlidingControl[] {
  const values = (Object.keys(valueParameters) as ValueParameterName[]).map((name) => ({
    key: name,
    caption: messages[valueParameters[name].label],
    compact: <ValueControl {...options} name={name} />,
    wide: <ValueControl {...options} name={name} isWide />,
  }));
  return [
    ...values,
    {
      key: 'effectDir',
      caption: messages.reversal,
      compact: <DirectionControl {...options} />,
    },
    { key: 'color', caption: messages.color, compact: <ColorControl {...options} /> },
    {
      key: 'cct',
      caption: messages.temperature,
      compact: <TemperatureControl {...options} />,
    },
  ];
}

const asByte = (fraction: number) => Math.round(fraction * 255);

interface ValueControlProps extends ParameterOptions {
  name: ValueParameterName;
  isWide?: boolean;
}

const ValueControl = observer(({ light, isAvailable, name, isWide }: ValueControlProps) => {
  const lights = light.state;
  const { label, icon: Icon, valueIn, send, format, ...range } = valueParameterFor(name, lights);
  const Slider = isWide ? BarSlider : PopoverSlider;
  return (
    <Slider
      {...range}
      label={messages[label]}
      icon={Icon}
      formatValue={format}
      value={valueIn(lights)}
      reportOnRelease={light.isSlow}
      isDisabled={!isAvailable(name)}
      onChange={(value) => {
        // Shares are sent as bytes: what gives the same byte is no change.
        const isChange = (state: LightState) =>
          range.step !== undefined || asByte(valueIn(state)) !== asByte(value);
        void light.change(async (device, reached) => reached.some(isChange) && send(device, value));
      }}
    />
  );
});

const DirectionControl = observer(({ light, isAvailable }: ParameterOptions) => (
  <TurnToggle
    label={messages.reversal}
    icon={RunForwardIcon}
    isSelected={light.state.lfx.direction === 'backward'}
    isDisabled={!isAvailable('effectDir')}
    onChange={(isBackward) =>
      void light.change((device) => device.setLfxDir(isBackward ? 'backward' : 'forward'))
    }
  />
));

const ColorControl = observer(({ light, isAvailable }: ParameterOptions) => (
  <PopoverSlider
    label={messages.color}
    icon={ColorIcon}
    minimum={0}
    colors={effectColors}
    value={positionOfEffectColor(light.state.lfx.color)}
    reportOnRelease={light.isSlow}
    isDisabled={!isAvailable('color')}
    onChange={(position) =>
      void light.change((device) => device.setLfxColor(effectColorAt(position)))
    }
  />
));

const whites = [WARM_WHITE, NEUTRAL_WHITE, COOL_WHITE];

const TemperatureControl = observer(({ light, isAvailable }: ParameterOptions) => (
  <PopoverSlider
    label={messages.colorTemperature}
    icon={TemperatureIcon}
    minimum={0}
    colors={whites}
    formatValue={percentText}
    value={temperatureOf(light.state.lfx.whiteBri, light.state.lfx.coldWhiteBri)}
    reportOnRelease={light.isSlow}
    isDisabled={!isAvailable('cct')}
    onChange={(temperature) => {
      const [white, coldWhite] = whiteLevels(temperature);
      void light.change(
        async (device, reached) =>
          reached.some(({ lfx }) => lfx.whiteBri !== white || lfx.coldWhiteBri !== coldWhite) &&
          device.setLfxColorTemp(white, coldWhite),
      );
    }}
  />
));
