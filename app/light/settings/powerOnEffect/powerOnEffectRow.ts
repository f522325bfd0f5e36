/*
 * Offers a settings row that opens the page for the power-on effect, for the whole light or for
 * one of its outputs. If the model's family lists outputs, a sheet asks for one of them first.
 */
import { PowerIcon } from '../../../common/icon/icons';
import { showChoiceSheet } from '../../../common/sheet/showChoiceSheet';
import { familyOf } from '../../../device/families/familyOf';
import { messages } from '../../../l10n/messages';
import { NavigatorService } from '../../../shell/Navigator';
import { services } from '../../../shell/services';
import type { Light } from '../../Light';
import { powerOnEffect } from '../../pages';
import type { SettingsRow } from '../SettingsRow';

export const powerOnEffectRow = {
  key: 'powerOnEffect',
  icon: PowerIcon,
  title: 'powerOnEffect',
  open: (light) => void openPowerOnEffect(light),
} satisfies SettingsRow;

/** Outputs come on each in its own way. */
async function openPowerOnEffect(light: Light): Promise<void> {
  const { outputs } = familyOf(light.model);
  const navigator = services.get(NavigatorService);
  if (!outputs) {
    await navigator.open(powerOnEffect, { light });
    return;
  }
  // Ports are labelled from 1 by their place in the list, while the value passed on is the output
  // itself.
  const chosen = await showChoiceSheet({
    title: messages.selectPort,
    value: outputs[0],
    options: outputs.map((value, index) => ({ value, label: messages.portNumber(index + 1) })),
  });
  // The page gets the light narrowed to the chosen port; without a choice, nothing opens.
  if (chosen) await navigator.open(powerOnEffect, { light: light.part({ ports: chosen }) });
}
