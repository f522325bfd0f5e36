import { makeAutoObservable } from 'mobx';
import { type Preferences, preference } from '../../shell/preferences';
import {
  readSceneColorPresets,
  type SceneColorPresets,
  sceneColorPresetsText,
} from './SceneColorPresets';

/** Colors that are at hand for effects. */
export interface PresetsStore {
  readonly presets: SceneColorPresets;
  /** Puts the given lists in the place of the old ones. */
  update(lists: Partial<SceneColorPresets>): void;
}

/** Keeps the user's colors for effects on this phone. All stores show the same ones. */
export class ScenePresetsStore implements PresetsStore {
  readonly #stored;

  constructor(preferences?: Preferences) {
    this.#stored = preference('scene_ui:effect_multi_colors', 'string', '{}', preferences);
    makeAutoObservable(this);
  }

  get presets(): SceneColorPresets {
    return readSceneColorPresets(this.#stored.get());
  }

  update(lists: Partial<SceneColorPresets>): void {
    this.#stored.keep(sceneColorPresetsText({ ...this.presets, ...lists }));
  }
}
