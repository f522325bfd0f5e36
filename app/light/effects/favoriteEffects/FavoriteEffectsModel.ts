import { compareStructural, makeAutoObservable, observable, runInAction } from 'mobx';
import {
  showBriefToast,
  showErrorToast,
  showToast,
  showWarningToast,
} from '../../../common/notice/toasts';
import { effectsOf, findEffect, keyOf } from '../../../device/families/effectsOf';
import type { Effect, FavoriteList } from '../../../device/families/FamilyDescription';
import { familyOf } from '../../../device/families/familyOf';
import { isSameEffect, type LfxModeKey } from '../../../device/records/LightsConfigData';
import { isBuiltInMode } from '../../../device/records/lfxModes';
import { controllersOf } from '../../../device/session/DeviceTarget';
import { readShared } from '../../../device/session/readShared';
import { effectText } from '../../../l10n/effectText';
import { messages } from '../../../l10n/lightMessages';
import type { TabsModel } from '../../frame/TabsModel';
import type { Light, LightState } from '../../Light';
import { switchLoop } from '../switchLoop';

type Favorites = readonly LfxModeKey[];

/** Made twice, it changes nothing more. */
type Edit = (favorites: Favorites) => Favorites;

const isIn = (list: Favorites) => (one: LfxModeKey) =>
  list.some((other) => isSameEffect(one, other));

/**
 * The built-in effects that people like best, kept as one list in the light itself. Each light of a group has
 * its own: what people do here is done to each of them, and what only one has stays there.
 */
export class FavoriteEffectsModel {
  readonly tabs: TabsModel;
  /** What people see at once, though the lights are read before they get it: an answer may get lost. */
  readonly #asked = observable.array<Edit>([], { deep: false });

  constructor(tabs: TabsModel) {
    this.tabs = tabs;
    makeAutoObservable(this, { tabs: false });
  }

  /** How many the light keeps; none where favorites of all kinds have slots, and a tab, of their own. */
  get capacity(): number {
    const slots = this.#slots;
    return slots ? slots.last - slots.first + 1 : 0;
  }

  /** Of all lights of a group, each once. */
  get favorites(): Favorites {
    return this.#lists
      .flat()
      .filter((favorite, index, all) => !isIn(all.slice(0, index))(favorite));
  }

  /** When the lists of a group's lights differ, a loop shows another effect on each. */
  get doListsDiffer(): boolean {
    const [first, ...others] = this.#lists;
    return others.some((list) => !compareStructural(list, first));
  }

  /** Whether every light has it as a favorite: at a tap, those that lack it get it. */
  isFavorite(effect: Effect): boolean {
    return this.#lists.every((list) => isIn(list)(keyOf(effect)));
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

  /** A single favorite has no next one. */
  get canLoop(): boolean {
    return this.#lists.some(({ length }) => length > 1);
  }

  async toggleLoop(): Promise<void> {
    const isOn = !this.isLooping;
    if (isOn && !this.canLoop) return;
    const isDone = await switchLoop(this.tabs.light, isOn ? 'favorite' : 'single');
    if (isDone && isOn) showBriefToast(messages.loopingFavoriteEffects);
  }

  /** Whether there is room for it in each light; tells the user if not. */
  mayAdd(effect: Effect): boolean {
    const fits = (list: Favorites) => list.length < this.capacity || isIn(list)(keyOf(effect));
    if (this.#lists.every(fits)) return true;
    showErrorToast(
      this.capacity === 9 ? messages.upTo9FavoriteEffects : messages.upTo10FavoriteEffects,
    );
    return false;
  }

  async add(effect: Effect): Promise<void> {
    const added = keyOf(effect);
    const isDone = await this.#save((favorites) =>
      // A second tap or another phone may have been quicker than the light's answer.
      isIn(favorites)(added) ? favorites : [...favorites, added],
    );
    if (isDone) showToast(messages.addedToFavoriteEffects, { position: 'top', duration: 1500 });
  }

  async remove(effect: Effect): Promise<void> {
    const without = (favorites: Favorites) =>
      favorites.filter((favorite) => !isSameEffect(favorite, keyOf(effect)));
    if (this.#lists.every((list) => this.#mayBecome(without(list), list))) {
      await this.#save(without);
    } else showErrorToast(messages.atLeastOneFavoriteEffect);
  }

  /** Takes over what the user has made of the list. What another phone has done to it since stays. */
  async arrange(before: Favorites, edited: Favorites): Promise<void> {
    const stayed = before.filter(isIn(edited));
    const isSorted = !compareStructural(stayed, edited);
    await this.#save((favorites) => {
      const left = favorites.filter((one) => isIn(edited)(one) || !isIn(before)(one));
      if (!isSorted) return left;
      const sorted = edited.filter(isIn(left)).values();
      // Favorites that weren't on display keep their places.
      return left.map((one) => (isIn(edited)(one) ? (sorted.next().value ?? one) : one));
    });
  }

  /** The light gets the whole list, so nothing is sent before it has told which favorites it has now. */
  async #save(edit: Edit): Promise<boolean> {
    const { light } = this.tabs;
    if (!light.isStateKnown) return false;
    runInAction(() => this.#asked.push(edit));
    try {
      return await light.change(async (device, [lights]) => {
        if (!lights) return;
        await readShared(keeperOf(light, lights));
        const favorites = this.#listOf(lights);
        const edited = this.#edited(favorites, edit);
        if (!compareStructural(edited, favorites)) await device.saveFavoriteEffectList(edited);
      });
    } finally {
      runInAction(() => this.#asked.remove(edit));
    }
  }

  get #lists(): readonly Favorites[] {
    return this.tabs.light.states.map((lights) =>
      this.#asked.reduce((list, edit) => this.#edited(list, edit), this.#listOf(lights)),
    );
  }

  #edited(favorites: Favorites, edit: Edit): Favorites {
    const edited = edit(favorites);
    return this.#mayBecome(edited, favorites) ? edited : favorites;
  }

  /** Without the other kinds of favorites that some lights report in the same list. */
  #listOf({ favLfxModeIds }: LightState): Favorites {
    const all = favLfxModeIds.map(({ lfxMode }) => lfxMode);
    const isShared = familyOf(this.tabs.light.model).favorites.length > 1;
    return isShared ? all.filter(({ modeType }) => isBuiltInMode(modeType)) : all;
  }

  /** Some lights always keep one. */
  #mayBecome(changed: Favorites, { length }: Favorites): boolean {
    return changed.length > 0 || length === 0 || this.#slots?.mayBeEmpty === true;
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

const keeperOf = ({ target }: Light, lights: LightState) =>
  controllersOf(target).find(({ device }) =>
    [...device.config.ports.values()].some((each) => each === lights),
  );
