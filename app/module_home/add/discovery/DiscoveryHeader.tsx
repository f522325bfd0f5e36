import { type ReactNode, useEffect, useState } from 'react';
import { DoneMark } from '../../../common/animation/DoneMark';
import { Radar } from '../../../common/animation/Radar';
import { messages } from '../../../l10n/messages';
import styles from './DiscoveryHeader.module.css';

/** Long enough to read that the search is over. */
const COMPLETE_MS = 1850;

export interface DiscoveryHeaderProps {
  isSearching: boolean;
  /** The list below needs the room. */
  hasFound: boolean;
  title: string;
  /** What is looked for, or what looks. */
  children: ReactNode;
}

/** A radar until something is found, then one line until the search is over. */
export function DiscoveryHeader({ isSearching, hasFound, title, children }: DiscoveryHeaderProps) {
  const [isGone, setGone] = useState(!isSearching);
  useEffect(() => {
    if (isSearching) {
      setGone(false);
      return;
    }
    const timer = setTimeout(() => setGone(true), COMPLETE_MS);
    return () => clearTimeout(timer);
  }, [isSearching]);
  const isComplete = !isSearching && !isGone;

  return (
    <header
      className={styles.header}
      data-folded={hasFound || undefined}
      data-gone={(!isSearching && isGone) || undefined}
    >
      <div className={styles.radar}>
        <Radar size={235}>{children}</Radar>
      </div>
      <p className={styles.hint}>{messages.searchingHint}</p>
      {isSearching && (
        <p className={styles.title} role="status">
          <span className={styles.dot} aria-hidden="true" />
          {title}
        </p>
      )}
      {isComplete && (
        <p className={styles.complete} role="status">
          <DoneMark size={26} />
          {messages.searchComplete}
        </p>
      )}
    </header>
  );
}
