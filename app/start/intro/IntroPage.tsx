import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { Button } from '../../common/button/Button';
import { IconButton } from '../../common/button/IconButton';
import { BackIcon } from '../../common/icon/icons';
import { PageDots } from '../../common/pager/PageDots';
import { messages, type TextKey } from '../../l10n/firstMessages';
import { NavigatorService } from '../../shell/Navigator';
import { useDismiss } from '../../shell/pages/closeOnBack';
import { homePage } from '../../shell/pages/page';
import { usePage } from '../../shell/pages/usePage';
import { services } from '../../shell/services';
import styles from './IntroPage.module.css';
import { LightShow } from './LightShow';
import { useTurnedPages } from './useTurnedPages';

const panels: readonly { title: TextKey; text: TextKey }[] = [
  { title: 'introTouchTitle', text: 'introTouchText' },
  { title: 'introMusicTitle', text: 'introMusicText' },
  { title: 'introHomeTitle', text: 'introHomeText' },
];
const LAST = panels.length - 1;

/** What a newcomer sees first: three pages to swipe through, then the way into the app. */
export const IntroPage = observer(() => {
  const { pager, position, current, turn, handlers } = useTurnedPages(panels.length);
  const start = useRef<HTMLButtonElement>(null);
  const title = useRef<HTMLHeadingElement>(null);
  useEffect(() => {
    // The button that leads on doesn't say where to, and is gone in the end.
    (current === LAST ? start : title).current?.focus({ preventScroll: true });
  }, [current]);
  // Who wants to see the page before again doesn't mean to leave the app.
  useDismiss(usePage().onTop && current > 0, () => turn(-1));

  return (
    <main className={styles.page}>
      <LightShow position={position} />
      <div ref={pager} className={styles.pager} {...handlers}>
        {panels.map(({ title: heading, text }, index) => (
          <section key={heading} className={styles.panel} inert={index !== current}>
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
        ))}
      </div>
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
