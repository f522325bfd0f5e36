import { makeAutoObservable } from 'mobx';
import { showBriefToast } from '../../common/notice/toasts';
import { findEffect, keyOf } from '../../device/families/effectsOf';
import type { Effect, EffectList } from '../../device/families/FamilyDescription';
import { familyOf } from '../../device/families/familyOf';
import { effectIn, isSameEffect } from '../../device/records/LightsConfigData';
import { type BuiltInLoop, isBuiltInMode, loopModeOf } from '../../device/records/lfxModes';
import { messages, type TextKey } from '../../l10n/lightMessages';
import type { TabContent, TabsModel } from '../frame/TabsModel';
import type { LightState } from '../Light';
import { switchLoop } from './switchLoop';

const loopTexts: Readonly<Record<BuiltInLoop, TextKey>> = {
  regular: 'loopingColorEffects',
  regularW: 'loopingWhiteEffects',
  rhythm: 'loopingMusicEffects',
  rhythmW: 'loopingWhiteMusicEffects',
};

/** The effects of a tab: which one plays, and whether the light goes on to the next. */
export class EffectsModel {
  readonly tabs: TabsModel;
  readonly tab: TabContent;

  constructor(tabs: TabsModel, tab: TabContent) {
    this.tabs = tabs;
    this.tab = tab;
    makeAutoObservable(this, { tabs: false, tab: false });
  }

  get state(): LightState {
    return this.tabs.light.state;
  }

  get list(): EffectList | undefined {
    return this.tabs.listOn(this.tab);
  }

  get effects(): readonly Effect[] {
    return this.list?.effects ?? [];
  }

  /** What this tab plays, or would play. */
  get effect(): Effect | undefined {
    return this.tabs.effectOn(this.tab);
  }

  /** Of the effect in its list, from 1. */
  get place(): number {
    return this.effect ? this.effects.indexOf(this.effect) + 1 : 1;
  }

  /** What the effect at a place is called for short: as among favorites, if it can be one there. */
  numberAt(place: number): number {
    const effect = this.effects[place - 1];
    const { favorites } = familyOf(this.tabs.light.model);
    const isKept = favorites.some(({ holds }) => holds === 'builtIn');
    return effect && isKept && isBuiltInMode(effect.mode) ? effect.number : place;
  }

  async choose(place: number): Promise<void> {
    const effect = this.effects[place - 1];
    if (effect) await this.tabs.play(effect);
  }

  /**
   * On to the next effect or back, for some lights round and round. While the light plays something else, the effect
   * on display comes first.
   */
  async step(by: 1 | -1): Promise<void> {
    const { effect, place, state } = this;
    if (!this.canStep(by)) return;
    const isPlayed = effect !== undefined && isSameEffect(state.lfx, keyOf(effect));
    await this.choose(isPlayed ? this.#placeBeside(place + by) : place);
  }

  /** Some lists end at their first and last effect. */
  canStep(by: 1 | -1): boolean {
    return !this.list?.hasEnds || this.effects[this.place - 1 + by] !== undefined;
  }

  #placeBeside(place: number): number {
    const { length } = this.effects;
    return ((place - 1 + length) % length) + 1;
  }

  get isPlaying(): boolean {
    return this.state.lfx.isPlaying;
  }

  get canLoop(): boolean {
    return this.list?.canLoop === true && this.effects.length > 1;
  }

  get isLooping(): boolean {
    return this.state.lfxLoopMode === this.#loopMode;
  }

  /** The light goes on from what this tab shows by itself, and doesn't tell what it has come to. */
  get isGoingOn(): boolean {
    const { effect, state } = this;
    if (this.isLooping) return true;
    const isPlayed = effect !== undefined && isSameEffect(effectIn(state), keyOf(effect));
    return state.lfxLoopMode === 'favorite' && isPlayed;
  }

  /** The effect on display, unless the light goes on to others by itself. */
  get chosen(): Effect | undefined {
    return this.isGoingOn ? undefined : this.effect;
  }

  /** The effect that the light plays now, unless it goes on to others by itself. */
  get played(): Effect | undefined {
    const { list, state } = this;
    return list && !this.isGoingOn ? findEffect([list], effectIn(state)) : undefined;
  }

  /** Goes through all effects of this side. */
  async toggleLoop(): Promise<void> {
    const isOn = !this.isLooping;
    const mode = this.#loopMode;
    const isDone = await switchLoop(this.tabs.light, isOn ? mode : 'single');
    if (isDone && isOn) showBriefToast(messages[loopTexts[mode]]);
  }

  /** Only pixels can stop in the middle of an effect, and not those of the first generations. */
  get hasPause(): boolean {
    const { color, cw } = this.state.lightsDriverType;
    const lists = this.tabs.listsOn(this.tab);
    const isKnown = lists.some(({ effects }) => effects.some(({ canPause }) => canPause));
    return isKnown && (color === 'ic' || cw === 'ic');
  }

  get canPause(): boolean {
    return this.effect?.canPause === true;
  }

  async togglePause(): Promise<void> {
    if (!this.canPause) return;
    const isPlaying = !this.isPlaying;
    const isDone = await this.tabs.light.change((device, reached) =>
      Promise.all([
        !isPlaying &&
          reached.some(({ lfxLoopMode }) => lfxLoopMode !== 'single') &&
          device.setLfxLoopMode('single'),
        device.playPauseLfx(isPlaying),
      ]),
    );
    if (isDone) showBriefToast(isPlaying ? messages.effectRunning : messages.effectPaused);
  }

  get #loopMode(): BuiltInLoop {
    const { loop, side, page } = this.list ?? {};
    return loop ?? loopModeOf(side !== 'white', page === 'music');
  }
}
