/*
 * Gives the errands three lights and a mesh that calls every light astray, then gathers whom all
 * errands would visit: only the second light may be among them.
 */
import { runInAction } from 'mobx';
import { expect, it } from 'vitest';
import { meshStrip, sceneStrip } from '../../../virtual/controllers/models';
import { builtInModels } from '../../device/discovery/discoveryFixture';
import { createDevice } from '../../device/families/reports';
import { errandsOf, type Home } from './errands';

it('only lights that can be in a mesh, and hear of it, are visited for its sake, however many others are near', () => {
  const lights = [sceneStrip(), meshStrip(), meshStrip()].map(({ code, name, model }) =>
    createDevice({ code, name, model: builtInModels.modelOf(model) }),
  );
  runInAction(() => {
    // Lights without a signal strength are passed over, which would leave nobody to visit.
    for (const device of lights) device.rssi = -50;
    Object.assign(lights[2] ?? {}, { status: { bootMode: true } });
  });
  // Being reset also keeps lights out of the second errand before it asks for groups, which this
  // home doesn't have.
  const mesh = { isAstray: () => true, isReset: () => true };
  const errands = errandsOf({
    devices: { stored: () => lights, seen: lights },
    mesh: () => mesh,
  } as unknown as Home);
  const visited = new Set(errands.flatMap((errand) => errand.lights()));
  expect([...visited]).toEqual(lights.slice(1, 2));
});
