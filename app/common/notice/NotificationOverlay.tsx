import { makeObservable, observable, runInAction } from 'mobx';
import type { ReactNode } from 'react';
import type { Unsubscribe } from '../../base/events';
import { showLayer } from '../overlay/showLayer';
import { Panel } from './Panel';

export interface PanelOptions {
  /** A panel takes the place of one that is shown with the same key. */
  key?: string;
  content: (handle: OverlayHandle) => ReactNode;
  /** How long it stays once it has come in, in milliseconds; 0 keeps it until it is dismissed. */
  displayDuration: number;
  /** How long coming and leaving take, in milliseconds. */
  animationDuration?: number;
}

/** One panel on the screen. */
export class OverlayHandle {
  /** "leaving" plays the way out. */
  phase: 'shown' | 'leaving' | 'removed' = 'shown';
  readonly animationDuration: number;
  /** Settles once the panel has left the screen. */
  readonly dismissed: Promise<void>;
  readonly #removeLayer: Unsubscribe;
  readonly #settle: () => void;
  #timer: ReturnType<typeof setTimeout> | undefined;

  constructor({ content, displayDuration, animationDuration = 350 }: PanelOptions) {
    this.animationDuration = animationDuration;
    let settle = () => {};
    this.dismissed = new Promise((resolve) => {
      settle = resolve;
    });
    this.#settle = settle;
    makeObservable(this, { phase: observable });
    this.#removeLayer = showLayer('notice', () => <Panel handle={this}>{content(this)}</Panel>);
    if (displayDuration > 0) {
      this.#timer = setTimeout(() => this.dismiss(), animationDuration + displayDuration);
    }
  }

  dismiss({ animate = true }: { animate?: boolean } = {}): void {
    if (this.phase === 'removed' || (animate && this.phase === 'leaving')) return;
    clearTimeout(this.#timer);
    runInAction(() => {
      this.phase = animate ? 'leaving' : 'removed';
    });
    if (animate) {
      this.#timer = setTimeout(() => this.dismiss({ animate: false }), this.animationDuration);
    } else {
      this.#removeLayer();
      this.#settle();
    }
  }
}

/** Panels above every page: toasts, progress, the prompts of a lost connection. */
export class NotificationOverlay {
  readonly #shown = new Map<string, OverlayHandle>();

  show(options: PanelOptions): OverlayHandle {
    const { key } = options;
    if (key === undefined) return new OverlayHandle(options);

    this.#shown.get(key)?.dismiss();
    const handle = new OverlayHandle(options);
    this.#shown.set(key, handle);
    handle.dismissed.then(() => {
      if (this.#shown.get(key) === handle) this.#shown.delete(key);
    });
    return handle;
  }

  dismissByKey(key: string): void {
    this.#shown.get(key)?.dismiss({ animate: false });
  }
}

const notificationOverlay = new NotificationOverlay();

export function getNotificationHelper(): NotificationOverlay {
  return notificationOverlay;
}
