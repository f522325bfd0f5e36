import { compareStructural, makeAutoObservable, reaction } from 'mobx';
import { clamp } from '../../base/interpolation';
import { logError, logWarn } from '../../base/log';
import { showToast, showWarningToast } from '../../common/notice/toasts';
import { effect } from '../../device/families/effect';
import { effectsOf, findEffect, keyOf } from '../../device/families/effectsOf';
import type { Effect } from '../../device/families/FamilyDescription';
import { familyOf } from '../../device/families/familyOf';
import type { DeviceOperations } from '../../device/operations/DeviceOperations';
import { type FavLfxModeId, isSameEffect } from '../../device/records/LightsConfigData';
import { isShared, readShared } from '../../device/session/readShared';
import { effectText } from '../../l10n/effectText';
import { shortListText } from '../../l10n/listText';
import { messages } from '../../l10n/messages';
import type { Lifetime } from '../../shell/Lifetime';
import { services } from '../../shell/services';
import { type FavoriteNames, favoriteNamesIn } from '../../store/FavoriteNames';
import { LocalStoreService } from '../../store/LocalStore';
import { switchLoop } from '../effects/switchLoop';
import type { TabsModel } from '../frame/TabsModel';
import type { Light } from '../Light';
import { DRAWN_ELSEWHERE } from '../picture/panel/drawnElsewhere';
import { USUAL_SECONDS } from '../picture/playedEffect';
import { ColorLooks } from './ColorLooks';
import { DocumentLooks } from './DocumentLooks';
import type { FavoriteLooks } from './FavoriteLooks';
import { favoritesIn, slotsOf } from './favoriteList';

const SECONDS = { least: 1, most: 30 };

/** Within this time, a second tap is about the same effect, which people want to keep once. */
const ONCE_MS = 1000;

export class FavoriteSlots {
  readonly tabs: TabsModel;
  readonly #names: FavoriteNames;
  readonly looks: FavoriteLooks;
  readonly #loaded: Promise<void>;
  /** Played when the loop began, and again when it ends. */
  #beforeLoop: number | undefined;
  #last: { at: number; colored: unknown } | undefined;

  constructor(
    tabs: TabsModel,
    { names, looks }: { names: FavoriteNames; looks: FavoriteLooks },
    lifetime: Lifetime,
  ) {
    this.tabs = tabs;
    this.#names = names;
    this.looks = looks;
    makeAutoObservable(this, { tabs: false, looks: false });
    this.#loaded = names.load(this.#code).catch((error) => logError('FavoriteSlots', error));
    lifetime.add(
      reaction(
        () => this.light.controller?.reportedAt,
        () => void this.#forgetOld(),
        { fireImmediately: true },
      ),
    );
  }

  get light(): Light {
    return this.tabs.light;
  }

  get favorites(): readonly FavLfxModeId[] {
    return favoritesIn(this.light);
  }

  /** The user's own effects, apart from the built-in ones. */
  get areOwn(): boolean {
    return slotsOf(this.light)?.holds === 'own';
  }

  /** A single favorite has no next one. */
  get canLoop(): boolean {
    return this.favorites.length > 1;
  }

  get capacity(): number {
    const slots = slotsOf(this.light);
    return slots ? slots.last - slots.first + 1 : 0;
  }

  nameOf(favorite: FavLfxModeId): string {
    return this.givenNameOf(favorite) ?? this.effectNameOf(favorite);
  }

  /** Only if the user has given it one. */
  givenNameOf({ favId }: FavLfxModeId): string | undefined {
    return this.#names.nameOf(this.#code, favId);
  }

  effectNameOf(favorite: FavLfxModeId): string {
    const { model, state } = this.light;
    const { lfxMode } = favorite;
    const found = findEffect(effectsOf(model, state.lightsDriverType), lfxMode);
    const drawn = lfxMode.modeType === 'recScene' ? DRAWN_ELSEWHERE : undefined;
    const name = found?.name ?? this.looks.nameOf(favorite) ?? drawn;
    return name ? effectText(name) : String(lfxMode.modeId);
  }

  /** What its name leaves open: the same styles may be there for colors and for gradients. */
  detailOf(favorite: FavLfxModeId): string {
    const { model, state } = this.light;
    const effect = this.effectNameOf(favorite);
    const kinds = effectsOf(model, state.lightsDriverType).filter(
      ({ page, side }) => page === 'ownEffects' && side === 'color',
    );
    const kind = favorite.lfxMode.modeType === 'diyGradient' ? messages.gradient : messages.solid;
    return shortListText([
      ...(this.nameOf(favorite) === effect ? [] : [effect]),
      ...(this.areOwn && kinds.length > 1 ? [kind] : []),
    ]);
  }

  /** None while all play in turn. */
  get played(): number | undefined {
    const { modeType, modeId } = this.tabs.playing;
    return modeType === 'favorite' && !this.isLooping ? modeId : undefined;
  }

  async play(favId: number): Promise<boolean> {
    this.tabs.newFavorite = undefined;
    return this.tabs.play(effect('favorite', favId, ''));
  }

  get isLooping(): boolean {
    return this.light.state.lfxLoopMode === 'favorite';
  }

  get seconds(): number {
    const { lfxDurationInLoop } = this.light.state;
    return clamp(lfxDurationInLoop || USUAL_SECONDS, SECONDS.least, SECONDS.most);
  }

  async setLoop(isOn: boolean, seconds: number): Promise<void> {
    const wasOn = this.isLooping;
    if (!this.hasAny() || (isOn && !wasOn && !this.canLoop)) return;
    if (!wasOn) this.#beforeLoop = this.played;
    const isDone = isOn
      ? await switchLoop(this.light, 'favorite', seconds)
      : await this.#endLoop(seconds);
    if (!isDone || isOn === wasOn) return;
    const text = isOn ? messages.loopingFavoriteEffects : messages.loopOfFavoritesOff;
    showToast(text, { position: 'top', duration: 1500 });
  }

  async #endLoop(seconds: number): Promise<boolean> {
    const { favorites, light } = this;
    if (slotsOf(light)?.staysAfterLoop) return switchLoop(light, 'single', seconds);
    const before = favorites.find(({ favId }) => favId === this.#beforeLoop) ?? favorites[0];
    return before !== undefined && this.play(before.favId);
  }

  /** Tells the user if not. */
  hasAny(): boolean {
    if (this.favorites.length > 0) return true;
    showWarningToast(messages.noFavoriteEffectsYet);
    return false;
  }

  /** Whether one more fits; tells the user if there is no room. */
  mayAdd(added: Effect): boolean {
    const isQuick = this.#last && performance.now() - this.#last.at < ONCE_MS;
    if (isQuick && compareStructural(this.#last?.colored, this.#colored(added))) return false;
    if (this.favorites.length < this.capacity) return true;
    showWarningToast(this.areOwn ? messages.diyFavoritesLimit : messages.favoriteEffectsLimit);
    return false;
  }

  /** Adds what the light plays, and gives the number of the favorite once the light has it. */
  async add(added: Effect): Promise<number | undefined> {
    const keepLook = this.looks.note(this.light.state);
    this.#last = { at: performance.now(), colored: this.#colored(added) };
    let slot: number | undefined;
    const isDone = await this.light.change(async (device) => {
      const { controller, target } = this.light;
      const keep = (operations: DeviceOperations) => operations.favoriteLfx(keyOf(added));
      // The number may be taken by now.
      slot = await (isShared(controller) ? controller.readBefore(keep, target.at) : keep(device));
    });
    if (!isDone || slot === undefined) return undefined;
    this.tabs.tellOfFavorite(slot);
    // Numbers are used again, and names hang on them.
    await this.#names.remove(this.#code, [slot]);
    await keepLook({ favId: slot, lfxMode: keyOf(added) });
    return slot;
  }

  /** An effect in its colors, of which people make several favorites. */
  #colored(effect: Effect): unknown {
    const { diy, diyGradientLfx, solidColor, color } = this.light.state.lfx;
    const drawn = [
      ...diy.segments.filter(({ pixelCount }) => pixelCount),
      ...diyGradientLfx.gradientColors,
    ];
    return [keyOf(effect), solidColor, color, drawn.map((each) => each.color)];
  }

  async rename(favId: number, name: string): Promise<void> {
    await this.#names.save(this.#code, favId, name);
  }

  /** In their new order, without those that are gone. What others have added meanwhile comes last. */
  async arrange(favIds: readonly number[], gone: readonly FavLfxModeId[] = []): Promise<boolean> {
    const { light } = this;
    if (!light.isStateKnown) return false;
    return light.change(async (device) => {
      await readShared(light.controller);
      const isGone = ({ favId, lfxMode }: FavLfxModeId) =>
        gone.some((each) => each.favId === favId && isSameEffect(each.lfxMode, lfxMode));
      const there = this.favorites.filter((each) => !isGone(each)).map(({ favId }) => favId);
      const kept = favIds.filter((id) => there.includes(id));
      const added = there.filter((id) => !kept.includes(id));
      await device.updateFavoriteLfxList([...kept, ...added]);
    });
  }

  async remove(favIds: readonly number[]): Promise<boolean> {
    const { favorites } = this;
    const rest = favorites.filter(({ favId }) => !favIds.includes(favId));
    const gone = favorites.filter(({ favId }) => favIds.includes(favId));
    const ids = rest.map(({ favId }) => favId);
    if (!(await this.arrange(ids, gone))) return false;
    const isPlayed = gone.some((favorite) => this.#isPlayedNow(favorite));
    const [next] = rest;
    if (this.isLooping ? !next : isPlayed) await (next ? this.play(next.favId) : this.#playOther());
    // Nobody says whether it has arrived; only the light does.
    this.light.controller
      ?.readConfiguration()
      .catch((error) => logWarn('FavoriteSlots', `re-sync data failed: ${error}`));
    return true;
  }

  /** Also as the scene that a drawing is played as when it was just added. */
  #isPlayedNow({ favId, lfxMode }: FavLfxModeId): boolean {
    const { lfx } = this.light.state;
    if (lfx.modeType === 'favorite') return lfx.modeId === favId;
    return lfx.modeType === 'recScene' && isSameEffect(lfx, lfxMode);
  }

  /** There is nothing left to play from here. */
  async #playOther(): Promise<void> {
    const [tab] = this.tabs.tabs;
    const first = tab && this.tabs.listsOn(tab)[0]?.effects[0];
    if (first) await this.tabs.play(first);
  }

  get #code(): string {
    return this.light.devices[0]?.code ?? '';
  }

  /**
   * Forgets names and looks of favorites that the light has no more, or has something else in the place of. It has
   * just told what it has.
   */
  async #forgetOld(): Promise<void> {
    await this.#loaded;
    const { controller, isStateKnown, link, state } = this.light;
    // What the light hasn't confirmed may be undone.
    if (!controller || !isStateKnown || link !== 'connected' || controller.changes.areWaiting) {
      return;
    }
    const kept = state.favLfxModeIds;
    const isLookTold = controller.reportedAt > controller.changes.askedAt;
    const other = kept.filter(
      (favorite) =>
        isLookTold &&
        state.lfx.modeType === 'favorite' &&
        favorite.favId === this.played &&
        this.looks.learn(favorite, state),
    );
    try {
      const replaced = [...(await this.looks.keepOnly(kept)), ...other.map(({ favId }) => favId)];
      // A favorite may have been added and named meanwhile.
      const there = [...kept, ...this.light.state.favLfxModeIds].map(({ favId }) => favId);
      const named = there.filter((id) => !replaced.includes(id));
      await this.#names.keepOnly(this.#code, named);
    } catch (error) {
      logError('FavoriteSlots', `old names and looks not forgotten: ${error}`);
    }
  }
}

function looksOf(light: Light): FavoriteLooks {
  const colors = new ColorLooks(light.devices[0]?.code ?? '');
  return familyOf(light.model).picture === 'matrix' ? new DocumentLooks(light, colors) : colors;
}

/** For a page of the running app. */
export function openFavorites(tabs: TabsModel, lifetime: Lifetime): FavoriteSlots {
  const names = favoriteNamesIn(services.get(LocalStoreService));
  return new FavoriteSlots(tabs, { names, looks: looksOf(tabs.light) }, lifetime);
}
