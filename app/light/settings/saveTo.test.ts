/*
 * Tests saveTo against virtual lights, with fake timers and without a real waiting view. One test
 * loses the light in the middle of a save and expects a single error toast; the other saves
 * through PowerOnEffectModel to a light whose report is cut short.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { testPlatform } from '../../../tests/testPlatform';
import { sceneStrip, tarnelStrip } from '../../../virtual/controllers/models';
import { showErrorToast } from '../../common/notice/toasts';
import { home, soon } from '../../device/session/sessionFixture';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { lightOf } from '../lightOf';
import { tellOfMissedChange } from '../tellOfMissedChange';
import { PowerOnEffectModel } from './powerOnEffect/PowerOnEffectModel';
import { saveTo } from './saveTo';

vi.mock('../../common/notice/toasts', () => ({ showErrorToast: vi.fn() }));
// Runs the work at once and gives the two fields that saveTo reads, done and value.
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
    // isSaved gives true here, so a false result can only come from a change or a settling that
    // failed.
    const saved = saveTo(
      light,
      (device) => device.setOnOffLfx(2, 1, 50),
      () => true,
    );
    // The light falls silent only after 250 ms, when the save is already under way.
    await vi.advanceTimersByTimeAsync(250);
    strip.silent = true;
    radio.peripheralOf(strip)?.breakLink();
    expect(await soon(saved)).toBe(false);
    // Another 5 seconds pass before the toasts are counted, so a second one that comes late would
    // be caught.
    await vi.advanceTimersByTimeAsync(5000);
    expect(vi.mocked(showErrorToast).mock.calls).toEqual([['Shelf didn’t get your last change']]);
  },
);

/** How it comes on, and what it is shown with: that stands behind its processor. */
const SETTINGS_LENGTH = 16;
const PROCESSOR_LENGTH = 12;

test('an older light, which tells less of its settings, keeps what people save', async () => {
  const strip = sceneStrip();
  const report = strip.report.bind(strip);
  // Cuts the last 16 bytes off the report, then sets the byte before the last 12 to 12, the number
  // of bytes that still follow it.
  vi.spyOn(strip, 'report').mockImplementation(() =>
    report()
      .slice(0, -SETTINGS_LENGTH)
      .with(-PROCESSOR_LENGTH - 1, PROCESSOR_LENGTH),
  );
  const controller = await home().find(strip, { over: ['bluetooth'] });
  await soon(controller.connect());
  const model = new PowerOnEffectModel(lightOf({ kind: 'single', controller }));
  model.set({ mode: 3, speed: 3 });
  expect(await soon(model.save())).toBe(true);
  // Looks at the record well after the save, so that a later update bringing back old values would
  // show.
  await vi.advanceTimersByTimeAsync(5000);
  expect(controller.device.config.systemInfo).toMatchObject({ onOffLfxMode: 3, onOffLfxSpeed: 3 });
});
