/*
 * Builds the row of controls for the parameters of a light's effects. Each control reads the
 * light's state while it renders and sends its changes back through the light or the tabs, so none
 * holds a value of its own. Number parameters share one slider control that is driven by their
 * descriptions, while direction, color and temperature have their own. Families with color presets
 * get the preset control in place of the color and temperature controls, and its code is loaded
 * when it is first needed.
 */
import { observer } from 'mobx-react-lite';
import { Suspense } from 'react';
import { COOL_WHITE, NEUTRAL_WHITE, WARM_WHITE } from '../../base/color';
import { lazyView } from '../../common/code/lazyView';
import { PopoverColor } from '../../common/color/PopoverColor';
import { TemperatureIcon } from '../../common/icon/icons';
import type { GlidingControl } from '../../common/pager/GlidingRow';
import { BarSlider } from '../../common/slider/BarSlider';
import { PopoverSlider } from '../../common/slider/PopoverSlider';
import { percentText } from '../../common/slider/percentText';
import tile from '../../common/slider/tile.module.css';
import type { FeatureParameter } from '../../device/families/FamilyDescription';
import { familyOf } from '../../device/families/familyOf';
import { temperatureOf } from '../../device/records/whiteTemperature';
import { messages, type TextKey } from '../../l10n/lightMessages';
import type { TabsModel } from '../frame/TabsModel';
import type { PresetControlProps } from '../presets/PresetControl';
import { DirectionControl, directionLabel, type ParameterProps } from './DirectionControl';
import { RunLengthControl } from './RunLengthControl';
import {
  setTemperature,
  setValue,
  type ValueParameterName,
  valueParameterFor,
  valueParameters,
} from './valueParameters';

/** A control for every parameter that an effect of the light can have, for a `GlidingRow`. */
export function lightParameters(tabs: TabsModel): GlidingControl[] {
  const { possibleControls } = tabs;
  // The order of the keys in valueParameters is the order of these controls in the row. The
  // general table is enough for captions, as valueParameterFor never changes a label.
  const values = (Object.keys(valueParameters) as ValueParameterName[]).map((name) => ({
    key: name,
    caption: messages[valueParameters[name].label],
    compact: <ValueControl tabs={tabs} name={name} />,
    wide: <ValueControl tabs={tabs} name={name} isWide />,
  }));
  const all: (GlidingControl & { key: FeatureParameter })[] = [
    ...values,
    {
      key: 'effectDir',
      caption: directionLabel(tabs),
      compact: <DirectionControl tabs={tabs} />,
    },
    { key: 'color', caption: messages.color, compact: <ColorControl tabs={tabs} /> },
    {
      key: 'cct',
      caption: messages.temperature,
      compact: <TemperatureControl tabs={tabs} />,
    },
  ];
  // Filtering keeps the order above, whatever the order of possibleControls. Controls dropped here
  // were only created as elements, so they never render.
  return all.filter(({ key }) => possibleControls.includes(key));
}

interface ValueControlProps extends ParameterProps {
  name: ValueParameterName;
  isWide?: boolean;
}

const ValueControl = observer(({ tabs, name, isWide }: ValueControlProps) => {
  const { light } = tabs;
  const lights = light.state;
  const { runLengths } = familyOf(light.model);
  // Such families can't take a length in between, so neither slider is used, not even when a wide
  // control is asked for.
  if (name === 'pixel' && runLengths) return <RunLengthControl tabs={tabs} lengths={runLengths} />;
  // What is left in range is minimum, maximum and, for whole numbers, step. Taking send out by
  // name keeps it from being spread into the slider.
  const { label, icon: Icon, valueIn, send: _, format, ...range } = valueParameterFor(name, light);
  const slider = {
    ...range,
    label: messages[label],
    icon: Icon,
    formatValue: format,
    value: valueIn(lights),
    reportOnRelease: light.isSlow,
    isDisabled: !tabs.isUsed(name),
    // setValue looks up the description for this light again, so exceptions such as a lost white
    // apply to sending as well as to showing.
    onChange: (value: number) => void setValue(light, name, value),
  };
  if (isWide) return <BarSlider {...slider} />;
  // Only parameters with a step get buttons: speed, length and sensitivity do, the two
  // brightnesses don't.
  return <PopoverSlider {...slider} stepButtons={range.step ? stepsOf(name, label) : undefined} />;
});

const stepsOf = (name: ValueParameterName, label: TextKey) =>
  name === 'pixel'
    ? { less: messages.fewerPixels, more: messages.morePixels }
    : { less: `${messages[label]} −`, more: `${messages[label]} +` };

/** Where a still color is one of the effects, this stands among their controls, too. */
const ColorControl = observer(({ tabs: { light }, tabs }: ParameterProps) => {
  const { lfx } = light.state;
  const { played, colored } = tabs;
  // A still color is kept in solidColor, apart from the color of moving effects, so the mode
  // decides which of the two is shown and changed.
  const solid = played?.mode === 'solidColor' ? played : undefined;
  if (hasPresets(tabs)) {
    const isDisabled = !colored || colored.colors.length === 0;
    return <Presets tabs={tabs} isDisabled={isDisabled} />;
  }
  return (
    <PopoverColor
      label={messages.color}
      value={solid ? lfx.solidColor : lfx.color}
      reportOnRelease={light.isSlow}
      isDisabled={!tabs.isUsed('color')}
      onChange={(color) => {
        // setSolidColor takes color and brightness together, so the present brightness is sent
        // along to stay as it is.
        if (solid) {
          void tabs.changeOf(solid, (device) => device.setSolidColor(color, lfx.brightness));
        } else void light.change((device) => device.setLfxColor(color));
      }}
    />
  );
});

/** From the lower end on: warm is above, as on the disc. */
const whites = [COOL_WHITE, NEUTRAL_WHITE, WARM_WHITE];

/**
 * The slider runs against the temperature, which is 0 for warm and 1 for cool. A temperature of
 * 0.25 stands at height 0.75 and reads as 25 percent, and letting go there sends 0.25 again.
 * Value, text and change all have to turn it round.
 */
const TemperatureControl = observer(({ tabs }: ParameterProps) =>
  hasPresets(tabs) ? (
    <Presets tabs={tabs} isWhite />
  ) : (
    <PopoverSlider
      label={messages.colorTemperature}
      icon={TemperatureIcon}
      minimum={0}
      colors={whites}
      formatValue={(height) => percentText(1 - height)}
      value={1 - temperatureOf(tabs.light.state.lfx.whiteBri, tabs.light.state.lfx.coldWhiteBri)}
      reportOnRelease={tabs.light.isSlow}
      isDisabled={!tabs.isUsed('cct')}
      onChange={(height) => void setTemperature(tabs.light, 1 - height)}
    />
  ),
);

/** Strips, which most lights are, do without. */
const PresetControl = lazyView(
  async () => (await import('../presets/PresetControl')).PresetControl,
);

/**
 * The empty tile holds the place in the row until the control's code has arrived.
 */
const Presets = (props: PresetControlProps) => (
  <Suspense fallback={<div className={tile.tile} />}>
    <PresetControl {...props} />
  </Suspense>
);

const hasPresets = ({ light }: TabsModel) => familyOf(light.model).colorPresets !== undefined;
