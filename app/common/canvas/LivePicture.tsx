import { useContext, useEffect, useRef } from 'react';
import { PageContext } from '../../shell/pages/usePage';
import { whileShown } from '../../shell/pages/whileShown';
import { wantsStillness } from '../motion/wantsStillness';
import styles from './CanvasView.module.css';
import type { CanvasSize, Drawings, SettingsOf } from './Drawing';
import type { Picture } from './Easel';
import type { Studio } from './Studio';

export interface LivePictureProps<Known extends Drawings, Name extends keyof Known & string> {
  studio: Studio<Known, never>;
  drawing: Name;
  /**
   * Plain data of any size, with pixels in typed arrays: only what has changed goes to the drawing's
   * side. What has changed has to be another object, since what is the same one isn't looked at.
   */
  settings: SettingsOf<Known[Name]>;
  /** The picture looks different from moment to moment. */
  isMoving?: boolean;
  /** What it says to those who don't see it; without, it is decoration. */
  label?: string | undefined;
  className?: string | undefined;
}

/** When pictures stand still for those who don't want motion: what runs has gone a little way. */
const STILL_MOMENT = 1;

const everywhere = { onTop: true };

/** Fills its box with a picture that is drawn beside the page, as long as it can be seen. */
export function LivePicture<Known extends Drawings, Name extends keyof Known & string>({
  studio,
  drawing,
  settings,
  isMoving = false,
  label,
  className,
}: LivePictureProps<Known, Name>) {
  const frame = useRef<HTMLDivElement>(null);
  const hung = useRef<HungPicture>(undefined);
  const page = useContext(PageContext) ?? everywhere;

  useEffect(() => {
    const box = frame.current;
    if (!box) return undefined;
    const picture = new HungPicture(studio, box);
    hung.current = picture;
    const stopFollowing = whileShown(page, () => {
      picture.follow({ isPageShown: true });
      return () => picture.follow({ isPageShown: false });
    });
    return () => {
      stopFollowing();
      picture.takeDown();
    };
  }, [studio, page]);

  useEffect(() => hung.current?.follow({ look: { drawing, settings, isMoving } }));

  return (
    <div
      ref={frame}
      className={className ? `${styles.frame} ${className}` : styles.frame}
      {...(label === undefined ? { 'aria-hidden': true } : { role: 'img', 'aria-label': label })}
    />
  );
}

interface Surroundings {
  look?: Pick<Picture, 'drawing' | 'settings' | 'isMoving'>;
  size?: CanvasSize;
  isPageShown: boolean;
  isInSight: boolean;
}

/** A canvas can be handed over only once, so each has one of its own. */
class HungPicture {
  readonly #canvas = document.createElement('canvas');
  readonly #order: (picture: Picture | undefined) => void;
  readonly #observers: readonly (ResizeObserver | IntersectionObserver)[];
  #now: Surroundings = { isPageShown: false, isInSight: false };
  #ordered: Picture | undefined;

  constructor(studio: Studio<Drawings, never>, box: HTMLElement) {
    this.#canvas.className = styles.canvas ?? '';
    // Not yet on the page: to hand it over from there, browsers lay out the page first.
    this.#order = studio.add(this.#canvas);
    box.append(this.#canvas);
    const resized = new ResizeObserver(([entry]) => {
      if (!entry) return;
      const { width, height } = entry.contentRect;
      this.follow({ size: { width, height } });
    });
    const seen = new IntersectionObserver((entries) =>
      this.follow({ isInSight: entries.at(-1)?.isIntersecting ?? false }),
    );
    this.#observers = [resized, seen];
    for (const observer of this.#observers) observer.observe(box);
  }

  /** Orders what has changed. Out of sight, a picture is drawn once and then left as it is. */
  follow(news: Partial<Surroundings>): void {
    this.#now = { ...this.#now, ...news };
    const { look, size, isPageShown, isInSight } = this.#now;
    if (!look || !size) return;
    const isSeen = isPageShown && isInSight;
    const isStill = wantsStillness();
    const picture =
      isSeen || !this.#ordered
        ? {
            ...look,
            isMoving: isSeen && look.isMoving && !isStill,
            size,
            ratio: devicePixelRatio,
            ...(isStill && { moment: STILL_MOMENT }),
          }
        : { ...this.#ordered, isMoving: false };
    this.#ordered = picture;
    this.#order(picture);
  }

  takeDown(): void {
    for (const observer of this.#observers) observer.disconnect();
    this.#order(undefined);
    this.#canvas.remove();
  }
}
