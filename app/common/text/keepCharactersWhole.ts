import { cutText } from '../../base/cutText';

/**
 * For the `ref` of a field. Where a text becomes too long, the browser takes as much of it as has
 * room, and would cut an emoji or a letter with its accent in half.
 */
export function keepCharactersWhole(field: HTMLInputElement | HTMLTextAreaElement | null) {
  field?.addEventListener('beforeinput', insertWholeCharacters);
  return () => field?.removeEventListener('beforeinput', insertWholeCharacters);
}

function insertWholeCharacters(event: Event): void {
  const field = event.currentTarget as HTMLInputElement;
  const { data, cancelable } = event as InputEvent;
  const { value, maxLength, selectionStart, selectionEnd } = field;
  if (!data || !cancelable || maxLength < 0) return;
  const start = selectionStart ?? value.length;
  const end = selectionEnd ?? value.length;
  const room = maxLength - (value.length - (end - start));
  if (data.length <= room) return;
  event.preventDefault();
  field.setRangeText(cutText(data, room), start, end, 'end');
  field.dispatchEvent(new InputEvent('input', { bubbles: true }));
}
