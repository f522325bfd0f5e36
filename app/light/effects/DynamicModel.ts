/*
 * Derives what the page of built-in effects shows from the state of the light, and turns taps into
 * commands. It keeps no state of its own: side, effect, loop and favorites are computed from the
 * home model, so they change when the light's state does. Choices go through home.play; loops,
 * pauses and favorites go through light.change, whose boolean decides whether a toast confirms
 * them.
 */
import { makeAutoObservable } from 'mobx';
import { showErrorToast, showToast, showWarningToast } from '../../common/notice/toasts';
import type { LfxLoopMode } from '../../device/enumerations';
import type { PageDescription } from '../../device/families/effectPages';
import { canPause } from '../../device/families/effectRules';
import { isSameEffect, type LfxModeKey } from '../../device/records/LightsConfigData';
import { isBuiltInMode, loopModeOf } from '../../device/records/lfxModes';
import { messages } from '../../l10n/messages';
import { playedEffect } from '../picture/playedEffect';
import { featureOn, modeOn, type Side } from './lightSides';
import type { TarnelHomeModel } from './TarnelHomeModel';

/**
 * The message in mayAddFavorite names the number ten too, so the two have to change together.
 */
export const MOST_FAVORITES = 10;

const say = (text: string) => showToast(text, { position: 'bottom', duration: 1000 });

/** The effects that a controller has built in: which one plays, whether it goes on, what is liked. */
export class DynamicModel {
  readonly home: TarnelHomeModel;
  readonly page: PageDescription;

  constructor(home: TarnelHomeModel, page: PageDescription) {
    this.home = home;
    this.page = page;
    // Both references stay the same for the life of the model, so they needn't be observable. The
    // getters become computed values.
    makeAutoObservable(this, { home: false, page: false });
  }

  get side(): Side {
    return this.home.sideOf(this.page);
  }

  /** What this page plays, or would play. */
  get effect(): LfxModeKey {
    const mode = modeOn(this.page, this.side);
    return { modeType: mode, modeId: this.home.numberOf(mode) };
  }

  /** While the light goes through its effects, the one that it shows now. */
  get shownEffect(): LfxModeKey {
    const { lights, light } = this.home;
    // Outside 'single' the light moves on by itself, so the effect is worked out from the lights
    // instead of from the last choice.
    return lights.lfxLoopMode === 'single' ? this.effect : playedEffect(lights, light.model);
  }

  get names(): readonly string[] {
    return this.namesOn(this.side);
  }

  /** From 1. A controller with newer firmware may play one that the app doesn't know. */
  get number(): number {
    // Kept within the names: with 20 of them, a modeId of 25 gives 20 and 0 gives 1. Without names
    // it is 1.
    return Math.min(Math.max(this.effect.modeId, 1), Math.max(this.names.length, 1));
  }

  get isPlaying(): boolean {
    return this.home.lights.lfx.isPlaying;
  }

  get isLooping(): boolean {
    return this.home.lights.lfxLoopMode === loopModeOf(this.side === 'color');
  }

  get isLoopingFavorites(): boolean {
    return this.home.lights.lfxLoopMode === 'favorite';
  }

  /** Only pixels can stop in the middle of an effect. */
  get hasPause(): boolean {
    const { color, cw } = this.home.lights.lightsDriverType;
    // One of the two channels having pixels is enough.
    return color === 'ic' || cw === 'ic';
  }

  get canPause(): boolean {
    return canPause(this.home.lights.lightsDriverType, this.effect.modeType, this.number);
  }

  get favorites(): readonly LfxModeKey[] {
    // The list can hold modes that aren't built in. They are left out here, so the limit and the
    // check for an empty list don't count them.
    return this.home.lights.favLfxModeIds
      .map(({ lfxMode }) => lfxMode)
      .filter(({ modeType }) => isBuiltInMode(modeType));
  }

  get isFavorite(): boolean {
    return this.favorites.some((favorite) => isSameEffect(favorite, this.effect));
  }

  nameOf({ modeType, modeId }: LfxModeKey): string {
    // Modes count from 1 and names from 0: modeId 3 reads names[2]. A number beyond the names is
    // shown as it is.
    return this.namesOn(modeType === 'regular' ? 'color' : 'white')[modeId - 1] ?? String(modeId);
  }

  async choose(number: number): Promise<void> {
    await this.home.play(this.page, this.side, number);
  }

  async chooseFavorite({ modeType, modeId }: LfxModeKey): Promise<void> {
    // A favorite brings its own side, which may not be the one that the page shows now.
    await this.home.play(this.page, modeType === 'regular' ? 'color' : 'white', modeId);
  }

  /** Goes through all effects of this side. */
  async toggleLoop(): Promise<void> {
    // Both are read before the wait, since the command changes the very state that they come from.
    // The toast must tell what was asked for.
    const isOn = !this.isLooping;
    const { side } = this;
    if (await this.#loop(isOn ? loopModeOf(side === 'color') : 'single')) {
      if (isOn) say(messages[side === 'color' ? 'loopingColorEffects' : 'loopingWhiteEffects']);
    }
  }

  async toggleFavoriteLoop(): Promise<void> {
    const isOn = !this.isLoopingFavorites;
    // Without favorites a loop can't begin, but one that is on can still be ended.
    if (isOn && this.favorites.length === 0) return;
    if (await this.#loop(isOn ? 'favorite' : 'single')) {
      if (isOn) say(messages.loopingFavoriteEffects);
    }
  }

  async togglePause(): Promise<void> {
    if (!this.canPause) return;
    const isPlaying = !this.isPlaying;
    // A pause also ends a loop if one of the lights reached is in one; playing again doesn't bring
    // the loop back. A step that isn't needed is false, which Promise.all lets through.
    const isDone = await this.home.light.change((device, reached) =>
      Promise.all([
        !isPlaying &&
          reached.some(({ lfxLoopMode }) => lfxLoopMode !== 'single') &&
          device.setLfxLoopMode('single'),
        device.playPauseLfx(isPlaying),
      ]),
    );
    if (isDone && !isPlaying) say(messages.effectPaused);
  }

  /** Whether one more fits; tells the user if not. */
  mayAddFavorite(): boolean {
    if (this.favorites.length < MOST_FAVORITES) return true;
    showErrorToast(messages.upTo10FavoriteEffects);
    return false;
  }

  async addFavorite(): Promise<void> {
    // The limit isn't checked here; whoever calls this asks mayAddFavorite first, as the page's
    // button does.
    if (await this.saveFavorites([...this.favorites, this.effect])) {
      say(messages.addedToFavoriteEffects);
    }
  }

  async removeFavorite(): Promise<void> {
    const others = this.favorites.filter((favorite) => !isSameEffect(favorite, this.effect));
    // The last one stays: if the current effect is the sole favorite, nothing is sent and the user
    // is told why.
    if (others.length === 0) showErrorToast(messages.atLeastOneFavoriteEffect);
    else await this.saveFavorites(others);
  }

  saveFavorites(favorites: readonly LfxModeKey[]): Promise<boolean> {
    return this.home.light.change((device) => device.saveFavoriteEffectList(favorites));
  }

  /** Whether there is any; tells the user if not. */
  hasFavorites(): boolean {
    if (this.favorites.length > 0) return true;
    showWarningToast(messages.noFavoriteEffectsYet);
    return false;
  }

  namesOn(side: Side): readonly string[] {
    return featureOn(this.page, side)?.effectNames ?? [];
  }

  #loop(mode: LfxLoopMode): Promise<boolean> {
    // Lights that are paused are set playing before a loop begins. Going back to 'single' leaves a
    // pause as it is.
    return this.home.light.change((device, reached) =>
      Promise.all([
        mode !== 'single' && reached.some(({ lfx }) => !lfx.isPlaying) && device.playPauseLfx(true),
        device.setLfxLoopMode(mode),
      ]),
    );
  }
}
