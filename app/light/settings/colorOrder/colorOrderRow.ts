/*
 * Leads from the settings to the wiring of a light. A light with several outputs opens the list of
 * them, any other goes straight to the test.
 */
import { ColorOrderIcon } from '../../../common/icon/icons';
import { NavigatorService } from '../../../shell/Navigator';
import { services } from '../../../shell/services';
import type { Light } from '../../Light';
import { colorOrder, outputOrders } from '../../pages';
import type { SettingsRow } from '../SettingsRow';
import { orderOf, outputsOf } from './orderOf';
import { hasColorOrder, wiringOf } from './wiringOf';

export const colorOrderRow = {
  key: 'colorOrder',
  icon: ColorOrderIcon,
  title: (light) =>
    wiringOf(light).shows === 'places' ? 'channelCorrection' : 'colorChannelOrder',
  isShown: ({ state }) => hasColorOrder(state.lightsDriverType),
  // Two outputs read like "GRB | RGB". Where only places are told apart, letters of colors would
  // mean nothing, so there is no value.
  value: (light) =>
    wiringOf(light).shows === 'places' ? undefined : outputsOf(light).map(orderText).join(' | '),
  open: (light) => {
    const page = outputsOf(light).length > 1 ? outputOrders : colorOrder;
    void services.get(NavigatorService).open(page, { light });
  },
} satisfies SettingsRow;

/** Capitals, one for each channel. */
export function orderText(light: Light): string {
  const letters = orderOf(light).toUpperCase();
  if (wiringOf(light).shows !== 'whites') return letters;
  // "GRB" becomes "WCX". No letter that is put in is looked for by a later step, so the steps
  // don't disturb each other.
  return letters.replace('R', 'C').replace('G', 'W').replace('B', 'X');
}
