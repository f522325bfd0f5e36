import { expect, onTestFinished, test } from 'vitest';
import { homeWith } from '../../../tests/homeWith';
import { tarnelStrip } from '../../../virtual/controllers/models';
import { openItem } from './itemActions';

test('a light that was looked for in vain opens at the first tap when it gets power after all', async () => {
  const { lan, model, pages, parts, lifetime } = await homeWith();
  onTestFinished(() => lifetime.end());
  const light = tarnelStrip();
  await parts.deviceRepository.save({ code: light.code, name: light.name, model: light.model });
  await expect.poll(() => model.lights[0]?.isMissing).toBe(true);
  const [item] = model.lights;
  if (!item) throw new Error('The light is not shown');

  const opening = openItem(model, item);
  await lan.plugIn(light);
  await opening;
  expect(pages.currentPath).toBe('/tarnel');
});
