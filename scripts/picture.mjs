/*
 * Installs the packages, builds the app, then lets `takePicture` from the test sources work on the
 * page just built, with docs/app.jpg as its target.
 */
import { join } from 'node:path';
import { build } from './build.mjs';
import { install } from './install.mjs';
import { ROOT } from './project.mjs';
import { step } from './say.mjs';
import { withSource } from './withSource.mjs';

/** Takes the README's picture anew. */
export async function run() {
  await install({ forTests: true });
  const built = await build();
  await withSource('/tests/takePicture.ts', ({ takePicture }) =>
    step('Taking the picture', () => takePicture(built.page, join(ROOT, 'docs', 'app.jpg'))),
  );
}
