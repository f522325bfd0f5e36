import type { ComponentType } from 'react';
import type { FavLfxModeId } from '../../device/records/LightsConfigData';
import type { Light, LightState } from '../Light';

/** Stores what a favorite looks like, as soon as the light has given it a number. */
export type KeepLook = (favorite: FavLfxModeId) => void | Promise<void>;

export interface FavoritePictureProps {
  light: Light;
  favorite: FavLfxModeId;
}

/**
 * Lights don't tell what their favorites look like before they play them. This phone remembers it of
 * those that were made on it: their colors, or whatever else a light's effects are made of.
 */
export interface FavoriteLooks {
  /**
   * Notes what the light plays now. It is stored only when the favorite has a number, and by then the
   * light may play something else.
   */
  note(lights: LightState): KeepLook;
  /**
   * Forgets the others, and gives their numbers: a light uses them again, for what another phone has made,
   * too.
   */
  keepOnly(favorites: readonly FavLfxModeId[]): readonly number[] | Promise<readonly number[]>;
  /**
   * Learns what a favorite looks like that the light plays now. Gives whether something else was remembered: another
   * phone has then put the same kind of effect in the place of one that was deleted.
   */
  learn(favorite: FavLfxModeId, lights: LightState): boolean;
  /** What the user has called what it is made of, if this phone knows. */
  nameOf(favorite: FavLfxModeId): string | undefined;
  /** Shows a favorite, also one that was made elsewhere. */
  readonly Picture: ComponentType<FavoritePictureProps>;
}
