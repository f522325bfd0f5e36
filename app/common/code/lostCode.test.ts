// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { onLostCode, tellOfLostWorker } from './lostCode';

test('the code of a worker counts as lost when it didn’t come, not when something goes wrong in it', () => {
  const worker = new EventTarget();
  const onLost = vi.fn();
  onLostCode(onLost);
  // A bare `EventTarget` will do, as only `addEventListener` is called on it.
  tellOfLostWorker(worker as Worker);
  worker.dispatchEvent(new ErrorEvent('error', { message: 'No such layer' }));
  expect(onLost).not.toHaveBeenCalled();
  // No `ErrorEvent` this time, so it is passed on to the page, where `onLost` listens.
  worker.dispatchEvent(new Event('error'));
  expect(onLost).toHaveBeenCalledOnce();
});
