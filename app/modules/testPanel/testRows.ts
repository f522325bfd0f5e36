import { BLACK, colorFromHex, hexOfColor } from '../../base/color';
import { logDebug } from '../../base/log';
import {
  ColorIcon,
  DirectionIcon,
  EffectIcon,
  PowerIcon,
  SoundIcon,
} from '../../common/icon/icons';
import { showChoiceSheet } from '../../common/sheet/showChoiceSheet';
import { showTextDialog } from '../../common/sheet/showTextDialog';
import { LfxMode, SoundSourceType } from '../../device/enumerations';
import { messages } from '../../l10n/messages';
import type { Light } from '../../light/Light';
import { type ValueParameterName, valueParameters } from '../../light/parameters/valueParameters';
import { chooseValue } from '../../light/settings/chooseValue';
import type { SettingsRow } from '../../light/settings/SettingsRow';

function valueRow(name: ValueParameterName): SettingsRow {
  const { label, icon, format, valueIn } = valueParameters[name];
  return {
    key: name,
    icon,
    title: name === 'pixel' ? 'pixelCount' : label,
    isForGroups: true,
    value: ({ state }) => format(valueIn(state)),
    open: (light) => void chooseValue(light, name),
  };
}

/** Values have no names here: who tests a controller knows them by their numbers. */
export const testRows: readonly SettingsRow[] = [
  {
    key: 'power',
    icon: PowerIcon,
    title: 'onOff',
    isForGroups: true,
    isOn: ({ state }) => state.isLightOn,
    switchTo: (light, isOn) => light.change((device) => device.turnOnOff(isOn)),
  },
  {
    key: 'mode',
    icon: EffectIcon,
    title: 'mode',
    isForGroups: true,
    value: ({ state: { lfx } }) => `${lfx.modeType} ${lfx.modeId}`,
    open: (light) => void chooseMode(light),
  },
  valueRow('brightness'),
  valueRow('speed'),
  valueRow('pixel'),
  {
    key: 'direction',
    icon: DirectionIcon,
    title: 'flowForward',
    isForGroups: true,
    isOn: ({ state }) => state.lfx.direction === 'forward',
    switchTo: (light, isOn) =>
      light.change((device) => device.setLfxDir(isOn ? 'forward' : 'backward')),
  },
  {
    key: 'colors',
    icon: ColorIcon,
    title: 'color',
    isForGroups: true,
    explanation: colorCodes,
    open: (light) => void chooseColors(light),
  },
  {
    key: 'soundSource',
    icon: SoundIcon,
    title: 'soundSource',
    isForGroups: true,
    value: ({ state }) => state.soundSourceType,
    open: (light) => void chooseSoundSource(light),
  },
  valueRow('sensitivity'),
];

const BIGGEST_NUMBER = 255;

async function chooseMode(light: Light): Promise<void> {
  const { modeType, modeId } = light.state.lfx;
  const mode = await showChoiceSheet({
    title: messages.mode,
    value: modeType,
    options: LfxMode.members.map((value) => ({ value, label: value })),
  });
  if (!mode) return;
  const number = await showTextDialog({
    title: mode,
    initialText: String(modeId),
    inputMode: 'numeric',
    isValid: (text) => /^\d+$/.test(text) && Number(text) <= BIGGEST_NUMBER,
  });
  if (number === undefined) return;
  logDebug('TestPanel', `type = ${mode}, id = ${number}`);
  await light.change((device) => device.setLfxMode(mode, Number(number)));
}

function colorCodes({ state: { lfx } }: Light): string {
  return [lfx.color, lfx.secondary, lfx.tertiaryColor]
    .map((color = BLACK) => hexOfColor(color))
    .join(' ');
}

async function chooseColors(light: Light): Promise<void> {
  const text = await showTextDialog({
    title: messages.color,
    initialText: colorCodes(light),
    isValid: (codes) => /^[\da-f]{6}( [\da-f]{6}){2}$/i.test(codes),
  });
  if (text === undefined) return;
  const [first, second, third] = text.split(' ').map(colorFromHex);
  if (first === undefined) return;
  await light.change((device) => device.setLfxColor(first, second, third));
}

async function chooseSoundSource(light: Light): Promise<void> {
  const source = await showChoiceSheet({
    title: messages.soundSource,
    value: light.state.soundSourceType,
    options: SoundSourceType.members.map((value) => ({ value, label: value })),
  });
  if (source) await light.change((device) => device.setSoundSource(source));
}
