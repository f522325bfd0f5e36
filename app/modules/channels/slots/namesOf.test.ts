/*
 * Follows names from being given to being dropped with their light, using a virtual controller. It
 * also covers the difference between a scene that has a name and one that is merely used.
 */
import { expect, test } from 'vitest';
import { homeWith } from '../../../../tests/homeWith';
import { carChannels } from '../../../../virtual/controllers/models';
import { lightOf } from '../../../light/lightOf';
import { namesOf } from './namesOf';

test('names within a light go when it is removed, and don’t come back with it', async () => {
  const car = carChannels({ name: 'Van' });
  const { model, parts, lifetime } = await homeWith(car);
  lifetime.end();
  // The default only runs, and fails the test, if there is no light.
  const [{ target } = expect.fail()] = model.lights;
  const names = namesOf(lightOf(target));
  await names.channels.rename(0, 'Roof');
  await names.groups.add('Doors', 3);
  await names.scenes.rename(1, 'Night');
  // Scene 1 keeps its name, while scene 2 becomes used without getting one.
  for (const scene of [1, 2]) await names.scenes.noteUse(scene);
  const { scenes } = names;
  expect([1, 2, 3].map((scene) => [scenes.nameOf(scene), scenes.isUsed(scene)])).toEqual([
    ['Night', true],
    ['Scene 3', true],
    ['Scene 4', false],
  ]);
  const shown = () => [names.channels.givenNameOf(0), names.groups.groups.length];
  expect(shown()).toEqual(['Roof', 1]);

  const { code, name, model: number } = car;
  await parts.deviceRepository.remove([code]);
  await parts.deviceRepository.save({ code, name, model: number });
  // Polled, because the names are read again asynchronously after the light's row has changed.
  await expect.poll(shown).toEqual([undefined, 0]);
});
