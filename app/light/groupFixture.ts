/*
 * Builds the models behind the page of a group for tests, on virtual lights and stores in memory.
 * openGroup finds and connects the lights, joins them in a DeviceGroup and hands that to
 * openPageOf, which makes one Light and one TabsModel that the models of all tabs share. Both need
 * a running test, because the page's lifetime ends through onTestFinished.
 */
import { onTestFinished } from 'vitest';
import { MemoryDatabases, MemoryPreferences } from '../../tests/testPlatform';
import type { VirtualController } from '../../virtual/controllers/VirtualController';
import { DeviceGroup } from '../device/session/DeviceGroup';
import { type FindOptions, home, registerPreferences } from '../device/session/sessionFixture';
import { Lifetime } from '../shell/Lifetime';
import { Preferences } from '../shell/preferences';
import { CustomColors } from '../store/CustomColors';
import { LightRows } from '../store/LightRows';
import { LocalStore } from '../store/LocalStore';
import { StoredLists } from '../store/StoredLists';
import { EffectsModel } from './effects/EffectsModel';
import { effectsTab } from './effects/effectsTab';
import { FavoriteEffectsModel } from './effects/favoriteEffects/FavoriteEffectsModel';
import { TabsModel } from './frame/TabsModel';
import { lightOf } from './lightOf';
import { OwnEffectsModel } from './ownEffects/OwnEffectsModel';
import { ownEffectsTab } from './ownEffects/ownEffectsTab';
import { GradientPresets } from './presets/GradientPresets';
import { SolidModel } from './solid/SolidModel';
import { solidTab } from './solid/solidTab';

/** The page of lights that are driven as one, without its looks. */
export async function openGroup(lights: readonly VirtualController[], options: FindOptions = {}) {
  const house = home();
  // Promise.all keeps the order, so members[i] drives lights[i], and tests can pair the two by
  // index.
  const members = await Promise.all(lights.map((light) => house.find(light, options)));
  // Members connect one after another, so each is done before the next one begins.
  for (const member of members) await member.connect();
  const [first] = members;
  if (!first) throw new Error('A group has members');
  // The group takes the model of its first member, which matters when the lights given are of
  // different models.
  const { model } = first.device;
  const details = { kind: 'plain', uuid: '', name: 'Room', model, members } as const;
  return { members, ...(await openPageOf(new DeviceGroup(details))) };
}

/**
 * Can also be called with a group that a test has put together itself. Nothing here connects its
 * members, so that is up to the caller.
 */
export async function openPageOf(group: DeviceGroup) {
  registerPreferences();
  const light = lightOf({ kind: 'group', group });
  const lifetime = new Lifetime();
  onTestFinished(() => lifetime.end());
  const tabs = new TabsModel(light, [effectsTab, solidTab, ownEffectsTab], lifetime);
  const gradients = new GradientPresets(0, await Preferences.load(new MemoryPreferences()));
  const store = new LocalStore(new MemoryDatabases());
  const lists = new StoredLists(store, (family) => family);
  return {
    light,
    tabs,
    effects: new EffectsModel(tabs, effectsTab),
    favorites: new FavoriteEffectsModel(tabs),
    own: new OwnEffectsModel(tabs, ownEffectsTab, gradients),
    solid: new SolidModel(tabs, solidTab, new CustomColors(new LightRows(store, lists))),
  };
}

export type OpenGroup = Awaited<ReturnType<typeof openGroup>>;
