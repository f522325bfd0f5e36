// @vitest-environment happy-dom
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { MakerNotice } from './MakerNotice';

// React warns about updates inside `act` unless this flag is set.
vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

test('a notice keeps its background where only its text has a color', async () => {
  const place = document.createElement('div');
  const notice = { content: 'New firmware', foregroundColor: '#FF0000' };
  await act(async () =>
    createRoot(place).render(<MakerNotice notice={notice} onClose={() => undefined} />),
  );
  const { color, background } = place.querySelector<HTMLElement>('[role=status]')?.style ?? {};
  // Red comes from the notice. The background falls back to `BACKGROUND`, whose last three bytes
  // fd, f8 and e7 are 253, 248 and 231. Without a matching element both values would be undefined
  // and the test would fail.
  expect([color, background]).toEqual(['rgb(255 0 0)', 'rgb(253 248 231)']);
});
