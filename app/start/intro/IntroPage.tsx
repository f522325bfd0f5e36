import { ChevronRight } from 'lucide-react';
import { observer } from 'mobx-react-lite';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Button } from '../../common/button/Button';
import { IconButton } from '../../common/button/IconButton';
import { messages, type TextKey } from '../../l10n/firstMessages';
import { NavigatorService } from '../../shell/Navigator';
import { homePath } from '../../shell/pages/PageStackModel';
import { services } from '../../shell/services';
import styles from './IntroPage.module.css';
import { LightShow } from './LightShow';

const panels: readonly { title: TextKey; text: TextKey }[] = [
  { title: 'introTouchTitle', text: 'introTouchText' },
  { title: 'introMusicTitle', text: 'introMusicText' },
  { title: 'introHomeTitle', text: 'introHomeText' },
];
const last = panels.length - 1;

/** What a newcomer sees first: three pages to swipe through, then the way into the app. */
export const IntroPage = observer(() => {
  const pager = useRef<HTMLDivElement>(null);
  const position = useRef(0);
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
  };
  const turnTo = (index: number) =>
    pager.current?.scrollTo({ left: index * pager.current.clientWidth, behavior: 'smooth' });

  const onKey = useEffectEvent(({ key }: KeyboardEvent) => {
    if (key === 'ArrowRight') turnTo(current + 1);
    if (key === 'ArrowLeft') turnTo(current - 1);
  });
  useEffect(() => {
    const turn = (event: KeyboardEvent) => onKey(event);
    addEventListener('keydown', turn);
    return () => removeEventListener('keydown', turn);
  }, []);

  const start = useRef<HTMLButtonElement>(null);
  useEffect(() => {
    // The button that led here is gone, and the focus with it.
    if (current === last) start.current?.focus({ preventScroll: true });
  }, [current]);

  return (
    <main className={styles.page}>
      <LightShow position={position} />
      <div ref={pager} className={styles.pager} onScroll={follow}>
        {panels.map(({ title, text }, index) => (
          <section key={title} className={styles.panel} inert={index !== current}>
            <h1 className={styles.title}>{messages[title]}</h1>
            <p className={styles.text}>{messages[text]}</p>
            {index === last && (
              <Button
                ref={start}
                className={styles.start}
                onPress={() => services.get(NavigatorService).replace(homePath)}
              >
                {messages.getStarted}
              </Button>
            )}
          </section>
        ))}
      </div>
      <div className={styles.steps}>
        <div className={styles.dots} aria-hidden="true">
          {panels.map(({ title }, index) => (
            <span key={title} className={styles.dot} data-current={index === current} />
          ))}
        </div>
        {current < last && (
          <IconButton
            label={messages.next}
            className={styles.next}
            onPress={() => turnTo(current + 1)}
          >
            <ChevronRight />
          </IconButton>
        )}
      </div>
    </main>
  );
});
