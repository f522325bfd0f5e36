// @vitest-environment happy-dom
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { percentText } from './percentText';
import { SliderRow } from './SliderRow';

// React expects this flag wherever `act` is used, and warns without it.
vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

// Without a format the step is 1, so one key press leads from 2 to 3. With one, a key moves a
// hundredth of the range: (16 - 2) / 100 = 0.14, hence 2.14.
test.each([
  ['whole numbers, where nothing else is said', undefined, 3],
  ['any value that can be written', percentText, 2.14],
])('a slider gives %s', async (_, formatValue, expected) => {
  const given = vi.fn();
  const page = document.createElement('div');
  const root = createRoot(page);
  const row = (
    <SliderRow
      label="Size"
      minimum={2}
      maximum={16}
      value={2}
      formatValue={formatValue}
      onChange={given}
    />
  );
  await act(async () => root.render(row));
  // Has to bubble, because React listens on the root container and not on the input.
  const key = new KeyboardEvent('keydown', { key: 'ArrowRight', bubbles: true });
  // If there were no input, nothing would be sent and the expectation below would fail.
  await act(async () => page.querySelector('input')?.dispatchEvent(key));
  expect(given).toHaveBeenLastCalledWith(expected);
  await act(async () => root.unmount());
});
