import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { testPlatform } from '../../../tests/testPlatform';
import { tarnelStrip } from '../../../virtual/controllers/models';
import { showErrorToast } from '../../common/notice/toasts';
import { home, soon } from '../../device/session/sessionFixture';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { lightOf } from '../lightOf';
import { tellOfMissedChange } from '../tellOfMissedChange';
import { saveTo } from './saveTo';

vi.mock('../../common/notice/toasts', () => ({ showErrorToast: vi.fn() }));
vi.mock('../../common/waiting/withBusy', () => ({
  withBusy: async (work: () => Promise<unknown>) => ({ done: true, value: await work() }),
}));

beforeEach(() => {
  vi.clearAllMocks();
  services.register(PlatformService, () => testPlatform());
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

test.each(['lan', 'bluetooth'] as const)(
  'who saves something for a light that goes in that moment over %s hears of it once',
  async (way) => {
    const strip = tarnelStrip({ name: 'Shelf' });
    const { find, radio } = home();
    const controller = await find(strip, { over: [way], events: { onMissed: tellOfMissedChange } });
    await soon(controller.connect());
    const light = lightOf({ kind: 'single', controller });
    const saved = saveTo(
      light,
      (device) => device.setOnOffLfx(2, 1, 50),
      () => true,
    );
    await vi.advanceTimersByTimeAsync(250);
    strip.silent = true;
    radio.peripheralOf(strip)?.breakLink();
    expect(await soon(saved)).toBe(false);
    await vi.advanceTimersByTimeAsync(5000);
    expect(vi.mocked(showErrorToast).mock.calls).toEqual([['Shelf didn’t get your last change']]);
  },
);
