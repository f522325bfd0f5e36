/*
 * Checks, with a database in memory, that a layout given to `use` stays in place when a `load` was
 * started just before it.
 */
import { expect, test } from 'vitest';
import { MemoryDatabases, testPlatform } from '../../../../tests/testPlatform';
import { builtInModels } from '../../../device/discovery/discoveryFixture';
import type { Light } from '../../../light/Light';
import { singlePanelLayout } from '../../../panel/layouts/LayoutDiagram';
import { layoutLibrary } from '../../../panel/library/LayoutLibrary';
import { PlatformService } from '../../../shell/platform';
import { services } from '../../../shell/services';
import { LocalStore, LocalStoreService } from '../../../store/LocalStore';
import { NewEffect } from './NewEffect';

test('the layout that was just chosen is used, although the page reads the one before at the same time', async () => {
  services.register(PlatformService, () => testPlatform());
  services.register(LocalStoreService, () => new LocalStore(new MemoryDatabases()));
  // Both are stored, but neither is chosen for the light yet. They differ in name, so that the
  // comparisons below can tell them apart.
  const [first, second] = await Promise.all(
    ['First', 'Second'].map((name) =>
      layoutLibrary().save({ ...singlePanelLayout({ width: 4, height: 4 }, 'ltHorizBow'), name }),
    ),
  );
  // Has just what NewEffect reads on this path, the model and the code of the first device; hence
  // the cast.
  const node = { model: builtInModels.modelOf(157), devices: [{ code: 'A' }] };
  const model = new NewEffect(node as unknown as Light);
  expect(model.isKnown, 'nobody is asked for a layout that is there').toBe(false);
  await model.load();
  expect(model.isKnown).toBe(true);
  expect(model.layout).toEqual(first);
  // The load is called first, so it gets the first turn, and `use` waits for it. Without turns,
  // the load could finish its reading late and put the first layout back over the second.
  await Promise.all([model.load(), second && model.use(second)]);
  expect(model.layout).toEqual(second);
});
