import {
  compareStructural,
  computedStruct,
  makeAutoObservable,
  observable,
  reaction,
  when,
} from 'mobx';
import type { Unsubscribe } from '../../base/events';
import { effectsOf, findEffect } from '../../device/families/effectsOf';
import type { Effect, EffectList, FeatureParameter } from '../../device/families/FamilyDescription';
import { ownStyleIn } from '../../device/records/Lfx';
import { effectIn, isSameEffect, type LfxModeKey } from '../../device/records/LightsConfigData';
import { isSolidMode, isWhiteMode } from '../../device/records/lfxModes';
import type { LightAction } from '../../device/session/DeviceTarget';
import type { Lifetime } from '../../shell/Lifetime';
import type { Light } from '../Light';
import { presentIn } from './bringTogether';

/** What a tab of a light's page lets people choose. */
export interface TabContent {
  readonly key: string;
  /**
   * The lists from which one effect is chosen: as a rule, one for the colors of the light and one for its white. A
   * light without any doesn't have this tab. Tabs for something else have no lists.
   */
  readonly lists?: (light: Light) => readonly EffectList[];
  /** Effects are chosen by eye: the light plays what was chosen here as soon as the tab is shown. */
  readonly playsAtOnce?: boolean;
  /**
   * People who come back to the tab find the side that they left, even if the light has played the other one since.
   */
  readonly keepsSide?: boolean;
}

/** On which tab a page is, whichever part of a light it shows. */
export class TabPlace {
  /** Chosen by the user, or where they were taken when the light first told what it plays. */
  chosen: string | undefined = undefined;

  constructor() {
    makeAutoObservable(this);
  }
}

/**
 * What the tabs of a light's page have in common. What the light plays is read from its record; this
 * only remembers what was chosen on the tabs that it doesn't play from.
 */
export class TabsModel<Tab extends TabContent = TabContent> {
  readonly light: Light;
  readonly #all: readonly Tab[];
  readonly #place: TabPlace;
  /** A favorite was added since the list was last looked at. */
  hasNewFavorite = false;
  /** Number of the favorite that was added last, until its user plays one. */
  newFavorite: number | undefined = undefined;
  readonly #last = observable.map<string, LfxModeKey>();
  /** By tab, the list that was played last. */
  readonly #lastLists = observable.map<string, string>();
  /** By tab, a list that the user went to and that has nothing to play. */
  readonly #opened = observable.map<string, string>();

  constructor(light: Light, tabs: readonly Tab[], lifetime: Lifetime, place = new TabPlace()) {
    this.light = light;
    this.#all = tabs;
    this.#place = place;
    makeAutoObservable(this, {
      light: false,
      controls: computedStruct,
      possibleControls: computedStruct,
      unused: computedStruct,
    });
    lifetime.add(
      reaction(
        () => this.playing,
        (played) => this.#remember(played),
        { fireImmediately: true, equals: compareStructural },
      ),
    );
    lifetime.add(
      when(
        () => light.isStateKnown,
        // Nobody wants the page to move under their thumb when the light is changed elsewhere.
        () => {
          this.#place.chosen ??= this.tabs[this.selected]?.key;
        },
      ),
    );
  }

  /** The tabs that this light has. */
  get tabs(): readonly Tab[] {
    return this.#all.filter(({ lists }) => !lists || lists(this.light).length > 0);
  }

  /** Until the user chooses, the tab that the light plays from, which it may not have told yet. */
  get selected(): number {
    const chosen = this.tabs.findIndex(({ key }) => key === this.#place.chosen);
    if (chosen >= 0) return chosen;
    const isPlayed = (tab: Tab) => this.#playedList(tab) !== undefined;
    return Math.max(
      this.tabs.some(isPlayed)
        ? this.tabs.findIndex(isPlayed)
        : this.tabs.findIndex((tab) => this.#playsAlike(tab)),
      0,
    );
  }

  /**
   * Until the returned function is called, the page goes to the tab of what the light plays, whenever nobody sees
   * that: below another page, which may have set the light, or while the light was away. It does so at once, too:
   * when people come from another part of the light, its tab may show an effect that this part doesn't play.
   */
  followUnseen(isSeen: () => boolean): Unsubscribe {
    // A strip that is set up as a matrix plays music from another list.
    const played = () => ({
      modeType: this.light.state.lfx.modeType,
      list: this.tabs.map((tab) => this.#playedList(tab)).find(Boolean),
    });
    let last = played();
    if (this.light.isStateKnown) this.goToPlayed();
    return reaction(
      () => ({ now: played(), isThere: presentIn(this.light).length > 0 }),
      ({ now, isThere }, { isThere: wasThere }) => {
        const isOther = !compareStructural(now, last);
        // While the light is away, nobody sees what it plays.
        if (isThere) last = now;
        const isBack = isThere && !wasThere;
        // After drawing something, people find the tab on which they began.
        if (now.modeType === 'recScene') return;
        if (isOther && (isBack || !isSeen())) this.goToPlayed();
      },
      { equals: compareStructural },
    );
  }

  /** For what changes the light without anybody having touched it here. */
  goToPlayed(): void {
    const played = this.tabs.find((tab) => this.#playedList(tab));
    const selected = this.tabs[this.selected];
    const isThereAlready = selected && this.#playedList(selected) !== undefined;
    if (played && !isThereAlready) this.#place.chosen = played.key;
  }

  select(index: number): void {
    const tab = this.tabs[index];
    if (!tab) return;
    this.#place.chosen = tab.key;
    this.#look(this.listOn(tab));
    const effect = this.effectOn(tab);
    const { lfxLoopMode } = this.light.state;
    // Each light of a group may have come to another effect; all of them go on.
    const isLooping =
      lfxLoopMode === effect?.mode || (lfxLoopMode !== 'single' && this.#playedList(tab));
    if (tab.playsAtOnce && effect && !isLooping && this.light.isStateKnown) {
      void this.#play(effect, { keepsStyles: true });
    }
  }

  /** Goes to another list of a tab and has the light play from it. */
  open(tab: TabContent, list: EffectList): void {
    this.#opened.set(tab.key, placeOf(tab, list));
    this.#look(list);
    const effect = this.effectOn(tab, list);
    if (effect) void this.#play(effect, { keepsStyles: true, endsLoop: true });
  }

  tellOfFavorite(favId: number): void {
    this.hasNewFavorite = true;
    this.newFavorite = favId;
  }

  /** Where favorites have a tab of their own. */
  hasNewsOn(tab: TabContent): boolean {
    return this.hasNewFavorite && this.listsOn(tab)[0]?.page === 'favorites';
  }

  #look(list: EffectList | undefined): void {
    if (list?.page === 'favorites') this.hasNewFavorite = false;
  }

  listsOn({ lists }: TabContent): readonly EffectList[] {
    return lists?.(this.light) ?? [];
  }

  /** The list that a tab shows. Beside colors and white, for example, that is white while the white is lit. */
  listOn(tab: TabContent): EffectList | undefined {
    const lists = this.listsOn(tab);
    const at = (place: string | undefined) => (list: EffectList) => placeOf(tab, list) === place;
    const shown = lists.find(at(this.#opened.get(tab.key))) ?? this.#playedList(tab);
    if (shown) return shown;
    const last = lists.find(at(this.#lastLists.get(tab.key)));
    if (tab.keepsSide && last) return last;
    const lit = isWhiteMode(this.light.state.lfx.modeType) ? 'white' : 'color';
    const ofSide = lists.filter(({ side }) => side === lit);
    return (last && ofSide.includes(last) ? last : ofSide[0]) ?? lists[0];
  }

  isPlayedOn(tab: TabContent): boolean {
    return this.#playedList(tab) !== undefined;
  }

  /** What the light plays from a list, played last, or would play first. */
  effectOn(tab: TabContent, list = this.listOn(tab)): Effect | undefined {
    if (!list) return undefined;
    const companion = this.#companionOn(tab, list);
    if (companion) return companion;
    const last = this.#last.get(placeOf(tab, list)) ?? this.#keptEffect(list);
    return (last && findEffect([list], last)) ?? list.effects[0];
  }

  /**
   * Plays an effect. Lights that play it already aren't told. If the light was going through a list, it stays with
   * this effect.
   */
  play(effect: Effect): Promise<boolean> {
    return this.#play(effect, { endsLoop: true });
  }

  /** Sets something of an effect. Lights that play something of another kind then play that effect. */
  changeOf({ mode, number }: Effect, change: LightAction): Promise<boolean> {
    return this.light.change((device, reached, isSure) => {
      const playsOther = !isSure || reached.some(({ lfx }) => lfx.modeType !== mode);
      // In the other order, the light would flash in what was set before.
      return Promise.all([
        change(device, reached, isSure),
        playsOther && device.setLfxMode(mode, number),
      ]);
    });
  }

  /** The controls of each tab, in their order. */
  get controls(): readonly (readonly FeatureParameter[])[] {
    return this.tabs.map((tab) => this.listOn(tab)?.controls ?? []);
  }

  /** All that the tabs may come to show, whatever is chosen on them. */
  get possibleControls(): readonly FeatureParameter[] {
    return this.tabs.flatMap((tab) => this.listsOn(tab).flatMap(({ controls }) => controls));
  }

  /** Some effects run from the middle or to it: there is more to choose than to turn them round. */
  get hasManyDirections(): boolean {
    const effects = this.tabs.flatMap((tab) => this.listsOn(tab)).flatMap((list) => list.effects);
    return effects.some(({ directions }) => directions.includes('mirrorOutward'));
  }

  /** What the light plays, unless the app doesn't know it. */
  get played(): Effect | undefined {
    const { model, state } = this.light;
    return findEffect(effectsOf(model, state.lightsDriverType), this.playing);
  }

  /** Whose colors can be set: if the app doesn't know what the light plays, of what the page offers instead. */
  get colored(): Effect | undefined {
    const tab = this.tabs[this.selected];
    return this.played ?? (tab && this.effectOn(tab));
  }

  /** Some effects have no use for a control that others of their list have. */
  isUsed(control: FeatureParameter): boolean {
    return !this.unused.includes(control);
  }

  /**
   * Controls that the effect doesn't use. They are the same for many effects: only when they differ, the controls are
   * drawn anew.
   */
  get unused(): readonly FeatureParameter[] {
    const { directions = [], unused = [] } = this.played ?? {};
    return this.played && directions.length === 0 ? [...unused, 'effectDir'] : unused;
  }

  /**
   * Looking at own colors changes nothing about how they move: with `keepsStyles`, each light of a group keeps the
   * style of its own ones.
   */
  #play(
    { mode, number }: Effect,
    { keepsStyles = false, endsLoop = false }: { keepsStyles?: boolean; endsLoop?: boolean },
  ): Promise<boolean> {
    return this.light.change(async (device, reached, isSure) => {
      const [first] = reached;
      const style = keepsStyles && !this.light.controller && first && ownStyleIn(first.lfx, mode);
      const modeId = style || number;
      const isPlayed =
        first && reached.every(({ lfx }) => isSameEffect(lfx, { modeType: mode, modeId }));
      const mayLoop = !isSure || reached.some(({ lfxLoopMode }) => lfxLoopMode !== 'single');
      if (!isPlayed || (endsLoop && mayLoop)) await device.setLfxMode(mode, modeId);
    });
  }

  /** What a side can play beside an effect of the other one, if that leaves no choice. */
  #companionOn(tab: TabContent, { side, companion }: EffectList): Effect | undefined {
    const played = this.#playedList(tab);
    const isBeside =
      this.light.state.isWhiteLightCoexistWithRGB && played !== undefined && played.side !== side;
    return isBeside && this.played !== played.companion ? companion : undefined;
  }

  /** What was played before the page was opened, or which style of the user's own effects. */
  #keptEffect(list: EffectList): LfxModeKey | undefined {
    const { lastEffects, lfx } = this.light.state;
    const last = lastEffects?.find((effect) => findEffect([list], effect));
    if (last) return last;
    const [{ mode: modeType } = {}] = list.effects;
    const modeId = modeType && ownStyleIn(lfx, modeType);
    return modeType && modeId !== undefined ? { modeType, modeId } : undefined;
  }

  /** A drawing that was just made a favorite plays as a scene, which no tab offers but that of favorites. */
  get playing(): LfxModeKey {
    const { lfx, favLfxModeIds } = this.light.state;
    // A group has no favorites together: its page shows what that of its member stands for.
    if (!this.light.controller) return effectIn(this.light.state);
    const { modeType, modeId } = lfx;
    const slot =
      modeType === 'recScene' && favLfxModeIds.find(({ lfxMode }) => isSameEffect(lfxMode, lfx));
    return slot ? { modeType: 'favorite', modeId: slot.favId } : { modeType, modeId };
  }

  #playedList(tab: TabContent): EffectList | undefined {
    const { modeType } = this.playing;
    return this.listsOn(tab).find(({ effects }) => effects.some(({ mode }) => mode === modeType));
  }

  /** A light without white may still be set to one: then its colors are nearest to that. */
  #playsAlike(tab: TabContent): boolean {
    const effects = this.listsOn(tab).flatMap((list) => list.effects);
    return isSolidMode(this.playing.modeType) && effects.some(({ mode }) => isSolidMode(mode));
  }

  #remember(played: LfxModeKey): void {
    this.#opened.clear();
    for (const tab of this.#all) {
      const list = this.#playedList(tab);
      if (!list) continue;
      // A light may play something of its own that no list offers.
      if (findEffect([list], played)) this.#last.set(placeOf(tab, list), played);
      this.#lastLists.set(tab.key, placeOf(tab, list));
    }
  }
}

/** Lists are made anew for a light that was rewired; what was chosen from them stays. */
const placeOf = ({ key }: TabContent, { page, effects }: EffectList): string =>
  `${key} ${page === 'favorites' ? page : effects[0]?.mode}`;
