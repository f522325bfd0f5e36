const emailPattern = /^\w+([-+.]\w+)*@\w+([-.]\w+)*\.\w+([-.]\w+)*$/;
const refusedInPasswords = /[^a-zA-Z0-9_\-!@#$&*~]/g;

export function isNotBlank(text: string | undefined): text is string {
  return text !== undefined && text.trim() !== '';
}

export function isValidEmail(text: string): boolean {
  return emailPattern.test(text);
}

/** The characters of a typed or pasted text that a password may have. */
export function passwordCharactersOf(text: string): string {
  return text.replace(refusedInPasswords, '');
}

/** Lines end after a blank and after a hyphen, but not here. */
const TOGETHER = '\u2060\u00A0';

/** Keeps the signs that a text names in one line: a sign alone at the start of the next one says nothing. */
export const withSignsTogether = (text: string): string =>
  text.replace('_ - ! @ # $ & * ~', (signs) => signs.replaceAll(' ', TOGETHER));
