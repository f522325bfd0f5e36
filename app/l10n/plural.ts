export interface PluralForms {
  zero?: string;
  one: string;
  two?: string;
  few?: string;
  many?: string;
  other: string;
}

/**
 * Chooses a text by its count. A form named after the number itself goes first, so that "No
 * devices" works in languages that have no such form; the language's own rules decide the rest.
 */
export function pluralRules(language: string): (count: number, forms: PluralForms) => string {
  const rules = new Intl.PluralRules(language);
  return (count, forms) => {
    if (count === 0 && forms.zero !== undefined) return forms.zero;
    if (count === 1) return forms.one;
    if (count === 2 && forms.two !== undefined) return forms.two;
    const category = rules.select(count);
    if (category === 'two') return forms.two ?? forms.few ?? forms.other;
    return forms[category] ?? forms.other;
  };
}
