import { appLocale } from '../../l10n/appLocale';

/** A share from 0 to 1 as the user's language writes it, on all sliders alike: "80%", "80 %", "%80". */
export function percentText(share: number): string {
  return new Intl.NumberFormat(appLocale.tag, { style: 'percent' }).format(share);
}
