import { appLocale } from '../../l10n/appLocale';

type Field = 'year' | 'month' | 'day' | 'hour' | 'minute' | 'dayPeriod';

/** What the user's language calls a part of a date: "month". */
export function fieldName(field: Field): string {
  return new Intl.DisplayNames(appLocale.tag, { type: 'dateTimeField' }).of(field) ?? field;
}

/** The parts in the order in which the user's language writes them. */
export function fieldOrder(format: Intl.DateTimeFormatOptions): Field[] {
  const fields: readonly string[] = ['year', 'month', 'day', 'hour', 'minute', 'dayPeriod'];
  return new Intl.DateTimeFormat(appLocale.tag, format)
    .formatToParts(new Date())
    .map(({ type }) => type)
    .filter((type): type is Field => fields.includes(type));
}

/** One part of a date as the user's language writes it when it stands alone. */
export function dateText(format: Intl.DateTimeFormatOptions): (date: Date) => string {
  const formatter = new Intl.DateTimeFormat(appLocale.tag, format);
  return (date) => formatter.format(date);
}

export function dayPeriodText(hour: number): string {
  const format = new Intl.DateTimeFormat(appLocale.tag, { hour: 'numeric', hourCycle: 'h12' });
  const parts = format.formatToParts(new Date(2000, 0, 1, hour));
  return parts.find(({ type }) => type === 'dayPeriod')?.value ?? (hour < 12 ? 'AM' : 'PM');
}

export function has24Hours(): boolean {
  const format = new Intl.DateTimeFormat(appLocale.tag, { hour: 'numeric' });
  return format.resolvedOptions().hour12 === false;
}
