import { runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { COOL_WHITE, NEUTRAL_WHITE, WARM_WHITE } from '../../base/color';
import { TurnToggle } from '../../common/choice/TurnToggle';
import { ColorIcon, RunForwardIcon, TemperatureIcon } from '../../common/icon/icons';
import type { GlidingControl } from '../../common/pager/GlidingRow';
import { BarSlider } from '../../common/slider/BarSlider';
import { PopoverSlider } from '../../common/slider/PopoverSlider';
import { percentText } from '../../common/slider/percentText';
import type { FeatureParameter } from '../../device/families/effectPages';
import type { DeviceTarget } from '../../device/session/DeviceTarget';
import { messages } from '../../l10n/messages';
import { changeLight } from '../changeLight';
import { isSlow, lightsOf } from '../lightTarget';
import { temperatureOf, whiteLevels } from '../solid/whiteTemperature';
import { effectColorAt, effectColors, positionOfEffectColor } from './effectColorScale';
import { type ValueParameterName, valueParameterFor, valueParameters } from './valueParameters';

export interface ParameterOptions {
  target: DeviceTarget;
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

const ValueControl = observer(({ target, isAvailable, name, isWide }: ValueControlProps) => {
  const lights = lightsOf(target);
  const { label, icon: Icon, valueIn, send, format, ...range } = valueParameterFor(name, lights);
  const Slider = isWide ? BarSlider : PopoverSlider;
  return (
    <Slider
      {...range}
      label={messages[label]}
      icon={Icon}
      formatValue={format}
      value={valueIn(lights)}
      reportOnRelease={isSlow(target)}
      isDisabled={!isAvailable(name)}
      onChange={(value) => {
        // Shares are sent as bytes: what gives the same byte is no change.
        const isSame = !range.step && asByte(valueIn(lightsOf(target))) === asByte(value);
        if (!isSame) void changeLight(target, (device) => send(device, value));
      }}
    />
  );
});

const DirectionControl = observer(({ target, isAvailable }: ParameterOptions) => (
  <TurnToggle
    label={messages.reversal}
    icon={RunForwardIcon}
    isSelected={lightsOf(target).lfx.direction === 'backward'}
    isDisabled={!isAvailable('effectDir')}
    onChange={(isBackward) =>
      void changeLight(target, (device) => device.setLfxDir(isBackward ? 'backward' : 'forward'))
    }
  />
));

const ColorControl = observer(({ target, isAvailable }: ParameterOptions) => (
  <PopoverSlider
    label={messages.color}
    icon={ColorIcon}
    minimum={0}
    colors={effectColors}
    value={positionOfEffectColor(lightsOf(target).lfx.color)}
    reportOnRelease={isSlow(target)}
    isDisabled={!isAvailable('color')}
    onChange={async (position) => {
      const color = effectColorAt(position);
      if (await changeLight(target, (device) => device.setLfxColor(color))) {
        runInAction(() => {
          lightsOf(target).lfx.solidColor = color;
        });
      }
    }}
  />
));

const whites = [WARM_WHITE, NEUTRAL_WHITE, COOL_WHITE];

const TemperatureControl = observer(({ target, isAvailable }: ParameterOptions) => (
  <PopoverSlider
    label={messages.colorTemperature}
    icon={TemperatureIcon}
    minimum={0}
    colors={whites}
    formatValue={percentText}
    value={temperatureOf(lightsOf(target).lfx.whiteBri, lightsOf(target).lfx.coldWhiteBri)}
    reportOnRelease={isSlow(target)}
    isDisabled={!isAvailable('cct')}
    onChange={async (temperature) => {
      const [white, coldWhite] = whiteLevels(temperature);
      const { whiteBri, coldWhiteBri } = lightsOf(target).lfx;
      if (white === whiteBri && coldWhite === coldWhiteBri) return;
      if (await changeLight(target, (device) => device.setLfxColorTemp(white, coldWhite))) {
        runInAction(() => {
          const { lfx } = lightsOf(target);
          Object.assign(lfx, { solidWhiteBri: white, solidColdWhiteBri: coldWhite });
        });
      }
    }}
  />
));
