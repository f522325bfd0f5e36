import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { clamp } from '../../../base/interpolation';
import { DoneMark } from '../../../common/animation/DoneMark';
import { Radar } from '../../../common/animation/Radar';
import { scrollerOf } from '../../../common/scroll/scrollerOf';
import { messages } from '../../../l10n/messages';
import styles from './DiscoveryHeader.module.css';

const HEIGHT = 340;
const FOLDED_HEIGHT = 50;

/** Long enough to read that the search is over. */
const COMPLETE_MS = 1850;

type Phase = 'searching' | 'complete' | 'gone';

export interface DiscoveryHeaderProps {
  isSearching: boolean;
  title: string;
  /** What is looked for, or what looks. */
  children: ReactNode;
}

/**
 * A radar while the search runs. It folds to one line as the list is scrolled, and makes room when
 * the search is over.
 */
export function DiscoveryHeader({ isSearching, title, children }: DiscoveryHeaderProps) {
  const element = useRef<HTMLElement>(null);
  const [phase, setPhase] = useState<Phase>(isSearching ? 'searching' : 'gone');

  useEffect(() => {
    if (isSearching) {
      setPhase('searching');
      return;
    }
    setPhase((before) => (before === 'searching' ? 'complete' : before));
    const timer = setTimeout(() => setPhase('gone'), COMPLETE_MS);
    return () => clearTimeout(timer);
  }, [isSearching]);

  // Set past React: it runs on every frame.
  useLayoutEffect(() => {
    const scroller = scrollerOf(element.current);
    const fold = () => {
      const folded = clamp(scroller.scrollTop / (HEIGHT - FOLDED_HEIGHT), 0, 1);
      element.current?.style.setProperty('--folded', String(folded));
    };
    scroller.addEventListener('scroll', fold, { passive: true });
    return () => scroller.removeEventListener('scroll', fold);
  }, []);

  return (
    <header ref={element} className={styles.header} data-phase={phase}>
      <div className={styles.radar}>
        <Radar size={235}>{children}</Radar>
      </div>
      <div className={styles.texts}>
        <p className={styles.title} role="status">
          <span className={styles.dot} aria-hidden="true" />
          {title}
        </p>
        <p className={styles.hint}>{messages.searchingHint}</p>
      </div>
      {phase === 'complete' && (
        <p className={styles.complete} role="status">
          <DoneMark size={26} />
          {messages.searchComplete}
        </p>
      )}
    </header>
  );
}
