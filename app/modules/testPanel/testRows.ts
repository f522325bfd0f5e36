/*
 * Describes as data which values of a light can be read and changed by hand. A row reads from the
 * light's state and writes through a device command: some rows are a switch, the others show a
 * text and open a sheet or dialog when pressed. The choosers below start from what the light has
 * now and send nothing if they are dismissed.
 */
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
import type { TestRow } from './TestRows';

function valueRow(label: string, name: ValueParameterName): TestRow {
  const { icon, format, valueIn } = valueParameters[name];
  // Brightness gets no `parameter`, so its row is there for every light. Speed, for example, is
  // left out for a light whose effect lists don't have it among their controls.
  return {
    label,
    icon,
    ...(name !== 'brightness' && { parameter: name }),
    value: ({ state }) => format(valueIn(state)),
    choose: (light) => chooseValue(light, name),
  };
}

/** Values have no names here: who tests a controller knows them by their numbers. */
export const testRows: readonly TestRow[] = [
  {
    label: '开关',
    icon: PowerIcon,
    isOn: ({ state }) => state.isLightOn,
    switchTo: (light, isOn) => light.change((device) => device.turnOnOff(isOn)),
  },
  {
    label: '模式',
    icon: EffectIcon,
    value: ({ state: { lfx } }) => `${lfx.modeType} ${lfx.modeId}`,
    choose: chooseMode,
  },
  valueRow('亮度', 'brightness'),
  valueRow('速度', 'speed'),
  valueRow('点数', 'pixel'),
  {
    label: '方向(正)',
    icon: DirectionIcon,
    parameter: 'effectDir',
    // Whatever isn't 'forward' shows as off, a missing direction too.
    isOn: ({ state }) => state.lfx.direction === 'forward',
    switchTo: (light, isOn) =>
      light.change((device) => device.setLfxDir(isOn ? 'forward' : 'backward')),
  },
  { label: '颜色', icon: ColorIcon, parameter: 'color', value: colorCodes, choose: chooseColors },
  {
    label: '律动音源',
    icon: SoundIcon,
    parameter: 'sensitivity',
    // The source goes by the sensitivity's condition: both rows are there, or neither.
    value: ({ state }) => state.soundSourceType,
    choose: chooseSoundSource,
  },
  valueRow('灵敏度', 'sensitivity'),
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
    // The digits are tested first because Number alone is too lenient: it makes 0 of an empty text
    // and 100 of "1e2". So 255 passes, 256 doesn't, and "007" is sent as 7.
    isValid: (text) => /^\d+$/.test(text) && Number(text) <= BIGGEST_NUMBER,
  });
  // The type chosen before isn't sent by itself: whoever leaves the second dialog leaves the mode
  // as it was.
  if (number === undefined) return;
  logDebug('TestPanel', `type = ${mode}, id = ${number}`);
  await light.change((device) => device.setLfxMode(mode, Number(number)));
}

/**
 * A color that the light doesn't have is written as black, so that there are three codes at any
 * time, as many as the check in chooseColors asks for.
 */
function colorCodes({ state: { lfx } }: Light): string {
  return [lfx.color, lfx.secondary, lfx.tertiaryColor]
    .map((color = BLACK) => hexOfColor(color))
    .join(' ');
}

async function chooseColors(light: Light): Promise<void> {
  const text = await showTextDialog({
    title: messages.color,
    initialText: colorCodes(light),
    // Exactly three codes of six digits, in either case, with one space between them. The split
    // below relies on that single space.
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
