import { makeObservable, observable, reaction, runInAction, when } from 'mobx';
import type { Unsubscribe } from '../base/events';
import { logDebug, logWarn } from '../base/log';
import { TimeoutException } from '../base/waiting';
import { showErrorToast } from '../common/notice/toasts';
import { messages } from '../l10n/messages';
import { seekNetwork } from '../light/frame/holdConnection';
import type { Light } from '../light/Light';
import { whenBack } from '../light/whenBack';
import { isDark, showsAnything } from '../panel/documents/showsAnything';
import type { LayoutDiagram } from '../panel/layouts/LayoutDiagram';
import type { OpenPage } from '../shell/pages/OpenPage';
import { whileShown } from '../shell/pages/whileShown';
import { PlatformService } from '../shell/platform';
import { services } from '../shell/services';
import { type PanelOutput, panelOutput, type Shown } from './panelOutput';
import { playsAlone } from './playsAlone';

/** By then, a light that has gone has missed enough heartbeats. */
const NOTICED_MS = 30_000;

/** A panel that answers, but fails again so soon, won't take what it is shown. */
const RETRY_AFTER_MS = 30_000;

/** After that, what another phone has told a light isn't why it plays something else. */
const TOLD_WITHIN_MS = 10_000;

/** Fields of a light's record. If they are changed on another phone, somebody wants to see something else. */
const PLAYED = ['modeType', 'modeId', 'operationMode'];

/** Nobody notices that they have waited for less. */
const SLOW_MS = 600;

/** The panel that an editor is for, and what it shows while somebody draws for it. */
export class PanelTarget {
  readonly light: Light;
  /** Its `width` and `height` are the size of all that is drawn for the panel. */
  readonly layout: LayoutDiagram;
  /** The user wants to see on the panel what is being edited. */
  isLive = false;
  /** What is to be seen is still on its way: a long video needs some seconds. */
  isSending = false;
  readonly #output: PanelOutput | undefined;
  #shown: Shown | undefined;
  /** Until there is something to see, the panel goes on with what it plays. */
  #isSeen = false;
  /** The panel plays by itself what it was given to keep, until that is changed. */
  #awaitsNews = false;
  /** Of the pages that can be seen, each of which edits something for the panel. */
  #pages = 0;
  #newest: symbol | undefined;
  /** The panel has failed, and goes on by itself unless somebody switches it before. */
  #pause: symbol | undefined;
  #retriedAt = Number.NEGATIVE_INFINITY;
  /** When another phone had the light play something. */
  #playedElsewhereAt = Number.NEGATIVE_INFINITY;

  constructor(light: Light, layout: LayoutDiagram, { followsMusic = false } = {}) {
    this.light = light;
    this.layout = layout;
    const { network, locks } = services.get(PlatformService);
    this.#output =
      light.controller &&
      panelOutput(light.controller, layout, {
        network,
        locks,
        followsMusic,
        onLost: () => this.#beginAnew(),
      });
    makeObservable(this, { isLive: observable, isSending: observable });
  }

  get canBeLive(): boolean {
    return this.#output !== undefined;
  }

  /** What is edited is to be seen at once, unless another phone shows something: then from the next line on. */
  async begin(): Promise<void> {
    if (this.#output?.isTaken) this.showNews();
    if (this.isFree) await this.setLive(true);
  }

  /** Neither a lighting desk nor another phone drives it: it can be used without a question. */
  get isFree(): boolean {
    const { link, isOn } = this.light;
    const isReached = link === 'connected' && !this.#lacksWifi;
    return this.canBeLive && isReached && isOn === true && !this.#isDriven;
  }

  get #isDriven(): boolean {
    const isDesk = this.light.controller?.device.config.operationMode === 'artNet';
    return isDesk || this.#output?.isTaken === true;
  }

  get #isPlayedElsewhere(): boolean {
    return performance.now() - this.#playedElsewhereAt < TOLD_WITHIN_MS;
  }

  /** What is recorded reaches it, but no frames do. */
  get #lacksWifi(): boolean {
    const facts = this.light.controller?.device.linkFacts;
    return this.#output?.isFrameByFrame === true && facts?.carriesFrames === false;
  }

  /** Once it is off, the panel plays by itself again. */
  async setLive(isLive: boolean): Promise<void> {
    const isLacking = isLive && this.#lacksWifi;
    if (isLacking) showErrorToast(messages.connectToWifiFirst);
    this.#awaitsNews = false;
    this.#pause = undefined;
    runInAction(() => {
      this.isLive = isLive && !isLacking;
    });
    await this.#follow();
  }

  /** Somebody wants to see there what is edited, whatever the panel does now. */
  async take(): Promise<void> {
    const { light } = this;
    if (light.isOn === false) void light.change((device) => device.turnOnOff(true));
    await this.setLive(true);
  }

  /** Whether the panel shows what is edited, or will with the next change. */
  get followsChanges(): boolean {
    return this.isLive || this.#awaitsNews;
  }

  /**
   * To be called when the panel has been given what it shows. People who go on with that want to see it there, too.
   */
  showNews(): void {
    this.#awaitsNews = !this.isLive;
  }

  /**
   * What the panel is to show from now on: an effect, or colors that are there already, row by row. Can be
   * called with every movement of a finger: only the newest is sent.
   */
  show(shown: Shown): void {
    const isNew = this.#shown !== undefined && shown !== this.#shown;
    this.#shown = shown;
    if (this.#awaitsNews && isNew) void this.take();
    else if (this.#isUsed) void this.#bring(shown);
  }

  /** The panel shows what is edited only while one of the pages is in sight on which that is done. */
  followPage(page: Pick<OpenPage, 'onTop'>): Unsubscribe {
    return whileShown(page, () => {
      this.#pages += 1;
      void this.#follow();
      const stops = [seekNetwork(this.light), ...this.#watchLight()];
      return () => {
        for (const stop of stops) stop?.();
        this.#pages -= 1;
        void this.#follow();
      };
    });
  }

  /** A light that is used otherwise is left alone until the next line is drawn here. */
  #watchLight(): (Unsubscribe | undefined)[] {
    const { light } = this;
    const loseWhen = (isLost: () => boolean, reason: string) =>
      reaction(isLost, (isSo) => {
        if (isSo && this.isLive) this.#lose(reason);
      });
    const isGone = () => light.link !== 'connected' || this.#lacksWifi;
    return [
      loseWhen(() => this.isLive && isGone(), 'the light has gone'),
      loseWhen(() => light.isOn === false, 'switched off'),
      loseWhen(() => this.#output?.isTaken === true, 'another phone shows something'),
      services.get(PlatformService).otherPhones?.onChanged(({ id, asked }) => {
        if (id !== light.controller?.device.code) return;
        if (!asked.some((name) => PLAYED.includes(name))) return;
        this.#playedElsewhereAt = performance.now();
        // Of a node, its next report tells. A matrix goes on waiting for frames.
        if (this.isLive && playsAlone(light)) this.#lose('another phone plays something');
      }),
    ];
  }

  get #isUsed(): boolean {
    return this.isLive && this.#pages > 0;
  }

  async #follow(): Promise<void> {
    const output = this.#output;
    if (!output) return;
    if (!this.#isUsed) {
      this.#isSeen = false;
      await output.stop().catch((error) => logWarn('PanelTarget', error));
      return;
    }
    if (this.#shown) await this.#bring(this.#shown);
  }

  async #bring(shown: Shown): Promise<void> {
    if (this.#isSeen) {
      this.#send(shown);
      return;
    }
    if (shown instanceof Uint32Array ? isDark(shown) : !showsAnything(shown)) return;
    this.#isSeen = true;
    this.#send(shown);
    await this.#output?.start().catch((error) => this.#lose(error));
  }

  #send(shown: Shown): void {
    const turn = Symbol();
    this.#newest = turn;
    const tell = (isSending: boolean) => {
      if (this.#newest === turn) runInAction(() => (this.isSending = isSending));
    };
    const isSlow = setTimeout(() => tell(true), SLOW_MS);
    void this.#output
      ?.show(shown)
      .catch((error) => this.#lose(error))
      .finally(() => {
        clearTimeout(isSlow);
        tell(false);
      });
  }

  /** The panel takes no more frames. If nobody wants that, it was without power for a moment. */
  #beginAnew(): void {
    if (!this.#isUsed || !this.isFree || this.#isPlayedElsewhere || this.#hasRetried) {
      this.#lose('no more frames');
      return;
    }
    this.#retriedAt = performance.now();
    this.#isSeen = false;
    void this.#follow();
  }

  #lose(error: unknown): void {
    logWarn('PanelTarget', error);
    // The user has been told already, or nobody looks on.
    if (!this.#isUsed) return;
    void this.setLive(false);
    const { link, isOn, name } = this.light;
    const isThere = link === 'connected';
    const isOff = isOn === false;
    if (isThere && !this.#lacksWifi && (isOff || this.#isDriven || this.#isPlayedElsewhere)) {
      if (isOff) showErrorToast(messages.labelWithValue(name, messages.lightOff));
      else showErrorToast(messages.deviceInUse(name));
      this.showNews();
      return;
    }
    if (this.#lacksWifi) showErrorToast(messages.connectToWifiFirst);
    else showErrorToast(isThere ? messages.didNotWork : messages.reconnecting);
    const pause = Symbol();
    this.#pause = pause;
    const goOn = () => {
      if (this.#pause === pause) void this.setLive(this.#pages > 0 && !this.#output?.isTaken);
    };
    // Often, it is noticed only later that the light has gone.
    when(
      () => this.light.link !== 'connected',
      () => whenBack(this.light, () => void this.#whenAnswering(goOn)),
      { timeout: NOTICED_MS, onError: () => undefined },
    );
    // Or never, when it is back before that.
    if (!isThere || !(error instanceof TimeoutException) || this.#hasRetried) return;
    void this.#whenAnswering(() => {
      this.#retriedAt = performance.now();
      goOn();
    });
  }

  get #hasRetried(): boolean {
    return performance.now() - this.#retriedAt < RETRY_AFTER_MS;
  }

  /** Another phone may have had the light play by itself meanwhile: the light tells. */
  async #whenAnswering(goOn: () => void): Promise<void> {
    try {
      await this.light.controller?.readConfiguration();
      goOn();
    } catch (error) {
      logDebug('PanelTarget', `still silent: ${error}`);
    }
  }
}
