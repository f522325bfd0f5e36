import { makeAutoObservable } from 'mobx';
import { showBriefToast, showErrorToast, showWarningToast } from '../../../common/notice/toasts';
import { effectsOf, findEffect, keyOf } from '../../../device/families/effectsOf';
import type { Effect, FavoriteList } from '../../../device/families/FamilyDescription';
import { familyOf } from '../../../device/families/familyOf';
import { isSameEffect, type LfxModeKey } from '../../../device/records/LightsConfigData';
import { isBuiltInMode } from '../../../device/records/lfxModes';
import { readShared } from '../../../device/session/readShared';
import { effectText } from '../../../l10n/effectText';
import { messages } from '../../../l10n/lightMessages';
import type { TabsModel } from '../../frame/TabsModel';
import { switchLoop } from '../switchLoop';

/** The built-in effects that people like best, kept as one list in the light itself. */
export class FavoriteEffectsModel {
  readonly tabs: TabsModel;

  constructor(tabs: TabsModel) {
    this.tabs = tabs;
    makeAutoObservable(this, { tabs: false });
  }

  /** How many the light keeps; none where favorites of all kinds have slots, and a tab, of their own. */
  get capacity(): number {
    const slots = this.#slots;
    return slots ? slots.last - slots.first + 1 : 0;
  }

  /** Without the other kinds of favorites that some lights report in the same list. */
  get favorites(): readonly LfxModeKey[] {
    const { model, state } = this.tabs.light;
    const all = state.favLfxModeIds.map(({ lfxMode }) => lfxMode);
    const isShared = familyOf(model).favorites.length > 1;
    return isShared ? all.filter(({ modeType }) => isBuiltInMode(modeType)) : all;
  }

  isFavorite(effect: Effect): boolean {
    return this.favorites.some((favorite) => isSameEffect(favorite, keyOf(effect)));
  }

  nameOf(favorite: LfxModeKey): string {
    const effect = this.#effectOf(favorite);
    return effect ? effectText(effect.name) : String(favorite.modeId);
  }

  async play(favorite: LfxModeKey): Promise<void> {
    const effect = this.#effectOf(favorite);
    if (effect) await this.tabs.play(effect);
  }

  get isLooping(): boolean {
    return this.tabs.light.state.lfxLoopMode === 'favorite';
  }

  /** One alone has no next one. */
  get canLoop(): boolean {
    return this.favorites.length > 1;
  }

  async toggleLoop(): Promise<void> {
    const isOn = !this.isLooping;
    if (isOn && !this.canLoop) return;
    const isDone = await switchLoop(this.tabs.light, isOn ? 'favorite' : 'single');
    if (isDone && isOn) showBriefToast(messages.loopingFavoriteEffects);
  }

  /** Whether one more fits; tells the user if not. */
  mayAdd(): boolean {
    if (this.favorites.length < this.capacity) return true;
    showErrorToast(
      this.capacity === 9 ? messages.upTo9FavoriteEffects : messages.upTo10FavoriteEffects,
    );
    return false;
  }

  async add(effect: Effect): Promise<void> {
    const added = keyOf(effect);
    const isDone = await this.#save((favorites) =>
      // Whoever taps twice, or another phone, was quicker than the light's answer.
      favorites.some((favorite) => isSameEffect(favorite, added))
        ? favorites
        : [...favorites, added],
    );
    if (isDone) showBriefToast(messages.addedToFavoriteEffects);
  }

  async remove(effect: Effect): Promise<void> {
    const without = (favorites: readonly LfxModeKey[]) =>
      favorites.filter((favorite) => !isSameEffect(favorite, keyOf(effect)));
    const mayGo = without(this.favorites).length > 0 || this.#slots?.mayBeEmpty;
    if (mayGo) await this.#save(without);
    else showErrorToast(messages.atLeastOneFavoriteEffect);
  }

  /** Takes over what the user has made of the list. What another phone has done to it since stays. */
  async arrange(before: readonly LfxModeKey[], edited: readonly LfxModeKey[]): Promise<void> {
    const isIn = (list: readonly LfxModeKey[]) => (one: LfxModeKey) =>
      list.some((other) => isSameEffect(one, other));
    await this.#save((favorites) => {
      const kept = edited.filter(isIn(favorites));
      const added = favorites.filter((favorite) => !isIn(before)(favorite));
      return [...kept, ...added];
    });
  }

  /** The whole list goes to the light: nothing is sent before it has told which ones it keeps now. */
  async #save(
    change: (favorites: readonly LfxModeKey[]) => readonly LfxModeKey[],
  ): Promise<boolean> {
    const { light } = this.tabs;
    if (!light.isStateKnown) return false;
    // All members of a group get the same one.
    let changed: readonly LfxModeKey[] | undefined;
    return light.change(async (device) => {
      await readShared(light.controller);
      changed ??= change(this.favorites);
      await device.saveFavoriteEffectList(changed);
    });
  }

  /** Whether there is any; tells the user if not. */
  hasAny(): boolean {
    if (this.favorites.length > 0) return true;
    showWarningToast(messages.noFavoriteEffectsYet);
    return false;
  }

  get #slots(): FavoriteList | undefined {
    return familyOf(this.tabs.light.model).favorites.find(({ holds }) => holds === 'builtIn');
  }

  #effectOf(favorite: LfxModeKey): Effect | undefined {
    const { model, state } = this.tabs.light;
    return findEffect(effectsOf(model, state.lightsDriverType), favorite);
  }
}
