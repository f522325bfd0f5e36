import { ChevronRight } from 'lucide-react';
import { observer } from 'mobx-react-lite';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { clamp } from '../../base/interpolation';
import { Button } from '../../common/button/Button';
import { IconButton } from '../../common/button/IconButton';
import { PageDots } from '../../common/pager/PageDots';
import { messages, type TextKey } from '../../l10n/firstMessages';
import { NavigatorService } from '../../shell/Navigator';
import { homePage } from '../../shell/pages/page';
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
  const pager = useRef<HTMLDivElement>(null);
  const position = useRef(0);
  /** Set while a page is being turned: a second tap goes on from there. */
  const goal = useRef<number>(undefined);
  const [current, setCurrent] = useState(0);

  // Follows the finger: past React, since it runs on every frame.
  const follow = () => {
    if (!pager.current) return;
    position.current = pager.current.scrollLeft / pager.current.clientWidth;
    for (const [index, panel] of [...pager.current.children].entries()) {
      const shown = Math.max(0, 1 - Math.abs(position.current - index));
      (panel as HTMLElement).style.opacity = String(Math.max(0, (shown - 0.4) / 0.6));
    }
    setCurrent(Math.round(position.current));
    if (Math.abs(position.current - (goal.current ?? 0)) < 0.01) goal.current = undefined;
  };
  const turn = (step: 1 | -1) => {
    if (!pager.current) return;
    goal.current = clamp((goal.current ?? current) + step, 0, LAST);
    pager.current.scrollTo({ left: goal.current * pager.current.clientWidth, behavior: 'smooth' });
  };

  const onKey = useEffectEvent((event: KeyboardEvent) => {
    if (event.key !== 'ArrowRight' && event.key !== 'ArrowLeft') return;
    // The browser would scroll a little as well, and so end the turning half-way.
    event.preventDefault();
    turn(event.key === 'ArrowRight' ? 1 : -1);
  });
  useEffect(() => {
    const listen = (event: KeyboardEvent) => onKey(event);
    addEventListener('keydown', listen);
    return () => removeEventListener('keydown', listen);
  }, []);

  // When the phone is turned, browsers leave the pages where they were, a little beside the middle.
  const keepPage = useEffectEvent(() => {
    const element = pager.current;
    if (element) element.scrollLeft = (goal.current ?? current) * element.clientWidth;
  });
  useEffect(() => {
    const resized = new ResizeObserver(() => keepPage());
    if (pager.current) resized.observe(pager.current);
    return () => resized.disconnect();
  }, []);

  const start = useRef<HTMLButtonElement>(null);
  useEffect(() => {
    // The button that led here is gone, and the focus with it.
    if (current === LAST) start.current?.focus({ preventScroll: true });
  }, [current]);

  return (
    <main className={styles.page}>
      <LightShow position={position} />
      <div
        ref={pager}
        className={styles.pager}
        onScroll={follow}
        onPointerDown={() => {
          goal.current = undefined;
        }}
      >
        {panels.map(({ title, text }, index) => (
          <section key={title} className={styles.panel} inert={index !== current}>
            <h1 className={styles.title}>{messages[title]}</h1>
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
        ))}
      </div>
      <div className={styles.steps}>
        <PageDots count={panels.length} current={current} className={styles.dots} />
        {current < LAST && (
          <IconButton label={messages.next} className={styles.next} onPress={() => turn(1)}>
            <ChevronRight />
          </IconButton>
        )}
      </div>
    </main>
  );
});
