import { appLocale } from './appLocale';
import { parseLocale } from './locales';

/** What some browsers know of a locale, as a value or, newer ones, as a method. */
interface WeekKnowledge {
  getWeekInfo?: () => { firstDay: number };
  weekInfo?: { firstDay: number };
}

/** Where a week begins with Sunday, for browsers that don't know. */
const SUNDAY_FIRST =
  'AG AS BD BR BS BT BW BZ CA CO DM DO ET GT GU HK HN ID IL IN JM JP KE KH KR LA MH MM MO MT MX MZ NI NP PA PE PH PK PR PT PY SA SG SV TH TT TW UM US VE VI WS YE ZA ZW';

/** The days as the phone's region has them in a calendar; Sunday is 0. */
export function daysOfWeek(locale = parseLocale(appLocale.tag)): readonly number[] {
  const { getWeekInfo, weekInfo } = locale as Intl.Locale & WeekKnowledge;
  const firstDay = (getWeekInfo?.call(locale) ?? weekInfo)?.firstDay ?? assumedFirstDay(locale);
  return Array.from({ length: 7 }, (_, place) => (firstDay + place) % 7);
}

function assumedFirstDay(locale: Intl.Locale): number {
  const { region = '' } = locale.maximize();
  return SUNDAY_FIRST.split(' ').includes(region) ? 0 : 1;
}
