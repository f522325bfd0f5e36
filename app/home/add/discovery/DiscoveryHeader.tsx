import { useEffect, useState } from 'react';
import { ResultMark } from '../../../common/animation/ResultMark';
import type { DeviceModel } from '../../../device/catalogue/DeviceModel';
import { familyOf } from '../../../device/families/familyOf';
import { messages } from '../../../l10n/messages';
import { LightRadar } from '../../../light/search/LightRadar';
import styles from './DiscoveryHeader.module.css';

/** Long enough to read that the search is over. */
const COMPLETE_MS = 1850;

export interface DiscoveryHeaderProps {
  isSearching: boolean;
  /** The list below needs the room. */
  hasFound: boolean;
  /** Looked for; without it, any light is. */
  model?: DeviceModel | undefined;
}

/** A radar until something is found, then one line until the search is over. */
export function DiscoveryHeader({ isSearching, hasFound, model }: DiscoveryHeaderProps) {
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
        <LightRadar size={235} drawing={model && familyOf(model).picture} />
      </div>
      <p className={styles.hint}>{messages.searchingHint}</p>
      {isSearching && (
        <p className={styles.title} role="status">
          <span className={styles.dot} aria-hidden="true" />
          {model ? messages.searchingName(model.name) : messages.searchingNearbyDevices}
        </p>
      )}
      {isComplete && (
        <p className={styles.complete} role="status">
          <ResultMark size={26} />
          {messages.searchComplete}
        </p>
      )}
    </header>
  );
}
