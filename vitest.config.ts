import react from '@vitejs/plugin-react';
import { defineConfig } from 'vitest/config';

export default defineConfig({
  plugins: [react()],
  test: {
    include: ['{app,host,virtual,tests}/**/*.test.{ts,tsx}'],
    environment: 'node',
    restoreMocks: true,
  },
});
