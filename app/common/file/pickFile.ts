export interface WantedFile {
  /** As in the browser's own `accept`; anything without it. */
  accept?: string;
  /** A picture is taken in place of one that is there. */
  fromCamera?: boolean;
}

/**
 * Asks the phone for one file; nothing when the user thinks better of it. Browsers allow that only
 * right after a tap: what takes time has to come before or after.
 */
export function pickFile({ accept, fromCamera }: WantedFile = {}): Promise<File | undefined> {
  const input = document.createElement('input');
  input.type = 'file';
  if (accept) input.accept = accept;
  if (fromCamera) input.setAttribute('capture', 'environment');
  // Safari may forget a field that isn't part of the page, and with it the answer.
  input.hidden = true;
  document.body.append(input);
  return new Promise<File | undefined>((resolve) => {
    input.addEventListener('change', () => resolve(input.files?.[0]));
    input.addEventListener('cancel', () => resolve(undefined));
    input.click();
  }).finally(() => input.remove());
}
