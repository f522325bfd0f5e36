// @vitest-environment happy-dom
import { act, useState } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { PinField } from './PinField';

// React warns about `act` unless this global is true, so it is set before anything renders.
vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

/**
 * Keeps the value, as `PinField` has no state for it: without this, the second paste would not
 * meet the digits of the first.
 */
function Form({ onComplete }: { onComplete: (digits: string) => void }) {
  const [pin, setPin] = useState('');
  return <PinField label="Code" value={pin} onChange={setPin} onComplete={onComplete} />;
}

test('a pasted code takes the place of what was typed', async () => {
  const completed: string[] = [];
  const page = document.createElement('div');
  document.body.append(page);
  const root = createRoot(page);
  await act(async () => root.render(<Form onComplete={(digits) => completed.push(digits)} />));
  const input = page.querySelector('input') as HTMLInputElement;

  // The event has to bubble, since React listens at the root and not on the input.
  async function paste(text: string) {
    const clipboardData = new DataTransfer();
    clipboardData.setData('text', text);
    const event = new ClipboardEvent('paste', { bubbles: true, cancelable: true, clipboardData });
    await act(async () => input.dispatchEvent(event));
  }

  // The letter is dropped, and two digits of six don't call `onComplete`.
  await paste('98a');
  expect(input.value).toBe('98');
  // Stripped of space, hyphen and line break, this has six digits and so replaces "98". Appended
  // and cut to six, it would have given "981234".
  await paste(' 123-456\n');
  // Without an error the field renders no other spans than its cells.
  const cells = [...page.querySelectorAll('span')].map((cell) => cell.textContent);
  expect(cells).toEqual(['1', '2', '3', '4', '5', '6']);
  expect(completed).toEqual(['123456']);
  await act(async () => root.unmount());
});
