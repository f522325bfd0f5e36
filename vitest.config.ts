import react from '@vitejs/plugin-react';
import { defineConfig } from 'vitest/config';
import { LongestFirst } from './tests/LongestFirst.ts';
import { isAwaited, LONG_STEP_MS, TEST_MS } from './tests/patience.ts';

export default defineConfig({
  plugins: [react()],
  test: {
    sequence: { sequencer: LongestFirst },
    restoreMocks: true,
    testTimeout: LONG_STEP_MS,
    expect: { poll: { timeout: LONG_STEP_MS } },
    projects: [
      {
        extends: true,
        test: {
          name: 'units',
          include: ['{app,host,virtual,scripts}/**/*.test.{ts,tsx}'],
          setupFiles: 'tests/endTimers.ts',
          // Takes a third of the time that a process for each file takes.
          pool: 'vmForks',
        },
      },
      {
        extends: true,
        test: {
          name: 'app',
          include: ['tests/**/*.test.ts'],
          // Files one after the other in the same process, so that they share its browser.
          isolate: false,
          globalSetup: 'tests/setUp.ts',
          testTimeout: TEST_MS,
          hookTimeout: TEST_MS,
          // Rare races of a busy machine. The summary names each test that has needed its second try.
          retry: isAwaited ? 0 : 1,
        },
      },
    ],
  },
});
