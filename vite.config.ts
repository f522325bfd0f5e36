import react from '@vitejs/plugin-react';
import { defineConfig } from 'vite';

export default defineConfig({
  plugins: [react()],
  build: {
    // Small files inside the code would be fetched with it, whether they are shown or not.
    assetsInlineLimit: 0,
  },
});
