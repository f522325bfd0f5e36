/*
 * Shows three intro panels in a pager, with a moving picture of lights behind them. The selected
 * page is a number in React state, and a swipe, the arrow keys, the next button and going back all
 * change it through `turn`. The place between two pages lives in one `PagerPosition`, which the
 * pager and the light show share and which also sets the CSS variable `--place`. The last panel's
 * button replaces this page with the home page.
 */
import { observer } from 'mobx-react-lite';
import { type CSSProperties, useEffect, useReducer, useRef, useState } from 'react';
import { clamp } from '../../base/interpolation';
import { Button } from '../../common/button/Button';
import { IconButton } from '../../common/button/IconButton';
import { BackIcon } from '../../common/icon/icons';
import { PageDots } from '../../common/pager/PageDots';
import { PagePager } from '../../common/pager/PagePager';
import { PagerPosition } from '../../common/pager/PagerPosition';
import { messages, type TextKey } from '../../l10n/firstMessages';
import { NavigatorService } from '../../shell/Navigator';
import { useDismiss } from '../../shell/pages/closeOnBack';
import { homePage } from '../../shell/pages/page';
import { usePage } from '../../shell/pages/usePage';
import { services } from '../../shell/services';
import styles from './IntroPage.module.css';
import { LightShow } from './LightShow';

const panels: readonly { title: TextKey; text: TextKey }[] = [
  { title: 'introTouchTitle', text: 'introTouchText' },
  { title: 'introMusicTitle', text: 'introMusicText' },
  { title: 'introHomeTitle', text: 'introHomeText' },
];
const LAST = panels.length - 1;

/** What a newcomer sees first: three pages to swipe through, then the way into the app. */
export const IntroPage = observer(() => {
  // Takes a step and not a target, so several turns in a row add up, and callers needn't know the
  // page. The clamp holds the ends: 2 + 1 stays 2, and 0 - 1 stays 0.
  const [current, turn] = useReducer((before, step: number) => clamp(before + step, 0, LAST), 0);
  // Made once and kept for the page's whole life. A new one on each render would make the effects
  // that depend on it, here and in `LightShow`, start over.
  const [position] = useState(() => new PagerPosition(0));
  const page = useRef<HTMLElement>(null);
  const start = useRef<HTMLButtonElement>(null);
  const title = useRef<HTMLHeadingElement>(null);
  // Runs on the first render too, so the first title has the focus at once. `title` is only
  // attached to the selected panel's heading. Without `preventScroll` the browser would scroll the
  // focused element into view, across the pager's own movement.
  useEffect(() => {
    // The button that leads on doesn't say where to, and is gone in the end.
    (current === LAST ? start : title).current?.focus({ preventScroll: true });
  }, [current]);
  // Words fade on their way: past React, since it runs on every frame.
  useEffect(
    () => position.onMove(() => page.current?.style.setProperty('--place', `${position.place}`)),
    [position],
  );

  // Listening once is enough: React keeps `turn` the same between renders, and the reducer gets
  // the latest page by itself, so this listener never counts from an old one.
  useEffect(() => {
    const turnByKey = (event: KeyboardEvent) => {
      if (event.key !== 'ArrowRight' && event.key !== 'ArrowLeft') return;
      // The browser would scroll a little as well, and so end the turning half-way.
      event.preventDefault();
      turn(event.key === 'ArrowRight' ? 1 : -1);
    };
    addEventListener('keydown', turnByKey);
    return () => removeEventListener('keydown', turnByKey);
  }, []);
  // Going back means the page before, and not to leave the app.
  useDismiss(usePage().onTop && current > 0, () => turn(-1));

  return (
    <main ref={page} className={styles.page}>
      <LightShow position={position} />
      <PagePager
        position={position}
        selected={current}
        onSelect={(next) => turn(next - current)}
        pages={panels.map(({ title: heading, text }, index) => ({
          key: heading,
          content: (
            <section className={styles.panel} style={{ '--index': index } as CSSProperties}>
              <h1 ref={index === current ? title : null} tabIndex={-1} className={styles.title}>
                {messages[heading]}
              </h1>
              <p className={styles.text}>{messages[text]}</p>
              {index === LAST && (
                <Button
                  ref={start}
                  className={styles.start}
                  onPress={() => services.get(NavigatorService).replace(homePage)}
                >
                  {messages.getStarted}
                </Button>
              )}
            </section>
          ),
        }))}
      />
      <div className={styles.steps}>
        <PageDots count={panels.length} current={current} className={styles.dots} />
        {current < LAST && (
          <IconButton label={messages.next} className={styles.next} onPress={() => turn(1)}>
            <BackIcon />
          </IconButton>
        )}
      </div>
    </main>
  );
});
