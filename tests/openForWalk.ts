import {
  doubleStrip,
  sceneStrip,
  sennikLight,
  testBoard,
  unpackedStrip,
} from '../virtual/controllers/models';
import type { VirtualHome } from '../virtual/VirtualHome';
import { type OpenedApp, openApp } from './openApp';
import type { AppOptions } from './startApp';
import type { Way } from './ways';

/** The lights that a walk names, or those that any home has. Near them is one that has a password. */
function lightsOf(walk: readonly Way[], { lan, radio }: VirtualHome) {
  radio.place(doubleStrip({ name: 'Shop window' }));
  radio.place(unpackedStrip({ name: 'Parcel' }));
  radio.place(sennikLight({ name: 'Stairs', model: 25 }));
  radio.place(testBoard({ name: 'Test board' }));
  const names = walk.flat().filter((step) => step instanceof RegExp);
  const all = [...new Set([...lan.controllers, ...radio.controllers])];
  const named = all.filter(({ name }) => names.some((start) => start.test(name)));
  const shed = sceneStrip({ name: 'Garden shed' });
  shed.memory.password = '4711';
  radio.place(shed);
  return named.length > 0 ? named : lan.controllers;
}

/** Opens the app on a phone, and in a home, in which the ways of one walk can be gone. */
export function openForWalk(
  [walk, places]: readonly [string, readonly Way[]],
  options: AppOptions,
  onEnd: Parameters<typeof openApp>[1],
): Promise<OpenedApp> {
  const isNew = walk === 'of newcomers';
  const lights = (home: VirtualHome) => lightsOf(places, home);
  return openApp({ lights, ...options, ...(isNew && { preferences: {} }) }, onEnd);
}
