import { cutText } from '../../base/cutText';

type Field = HTMLInputElement | HTMLTextAreaElement;

/** What stands around the text that is being composed, by its field. */
const surroundings = new WeakMap<Field, { before: string; after: string }>();

/**
 * For the `ref` of a field. Where a text becomes too long, the browser takes as much of it as has
 * room, and would cut an emoji or a letter with its accent in half.
 */
export function keepCharactersWhole(field: Field | null) {
  field?.addEventListener('beforeinput', insertWholeCharacters);
  field?.addEventListener('compositionend', mendComposedText);
  return () => {
    field?.removeEventListener('beforeinput', insertWholeCharacters);
    field?.removeEventListener('compositionend', mendComposedText);
  };
}

function insertWholeCharacters(event: Event): void {
  const field = event.currentTarget as Field;
  const { data, cancelable } = event as InputEvent;
  const { value, maxLength, selectionStart, selectionEnd } = field;
  if (!data || maxLength < 0) return;
  const start = selectionStart ?? value.length;
  const end = selectionEnd ?? value.length;
  if (!cancelable) {
    surroundings.set(field, { before: value.slice(0, start), after: value.slice(end) });
    return;
  }
  const room = maxLength - (value.length - (end - start));
  if (data.length > room) {
    event.preventDefault();
    replace(field, start, end, cutText(data, room));
  }
}

/**
 * What a screen keyboard composes can't be held back. The browser cuts it at the end, and leaves the
 * caret where the whole text would have ended.
 */
function mendComposedText(event: Event): void {
  const field = event.currentTarget as Field;
  const { data } = event as CompositionEvent;
  const { before, after } = surroundings.get(field) ?? { before: '', after: '' };
  const room = field.value.length - before.length - after.length;
  const isCut = data.length > room && field.value === before + data.slice(0, room) + after;
  if (isCut) replace(field, before.length, before.length + room, cutText(data, room));
}

function replace(field: Field, start: number, end: number, text: string): void {
  field.setRangeText(text, start, end, 'end');
  field.dispatchEvent(new InputEvent('input', { bubbles: true }));
}
