import { join } from 'node:path';
import { build } from './build.mjs';
import { install } from './install.mjs';
import { ROOT } from './project.mjs';
import { step } from './say.mjs';

/** Takes the README's picture anew. */
export async function run() {
  await install({ forTests: true });
  const built = await build();
  const { createServer } = await import('vite');
  const vite = await createServer({
    appType: 'custom',
    logLevel: 'warn',
    // Nothing is served: it only reads the TypeScript.
    server: { middlewareMode: true, ws: false },
    optimizeDeps: { noDiscovery: true, include: [] },
  });
  try {
    const { takePicture } = await vite.ssrLoadModule('/tests/takePicture.ts');
    await step('Taking the picture', () => takePicture(built.page, join(ROOT, 'docs', 'app.jpg')));
  } finally {
    await vite.close();
  }
}
