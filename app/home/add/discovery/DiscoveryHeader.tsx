import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { clamp } from '../../../base/interpolation';
import { ResultMark } from '../../../common/picture/ResultMark';
import { scrollerOf } from '../../../common/scroll/scrollerOf';
import { HiddenText } from '../../../common/text/HiddenText';
import type { DeviceModel } from '../../../device/catalogue/DeviceModel';
import { messages } from '../../../l10n/messages';
import { LightRadar } from '../../../light/search/LightRadar';
import { searchesFromPhone } from '../../../light/search/searchesFromPhone';
import styles from './DiscoveryHeader.module.css';

export interface DiscoveryHeaderProps {
  isSearching: boolean;
  /** How many stand in the list below. It needs the room then. */
  found: number;
  /** Looked for; without it, any light is. */
  model?: DeviceModel | undefined;
}

/**
 * A radar until something is found, then one line, which stays so that the list keeps its place. Of a single model,
 * there are few: the radar folds only when the list is scrolled.
 */
export const DiscoveryHeader = observer(({ isSearching, found, model }: DiscoveryHeaderProps) => {
  const header = useRef<HTMLElement>(null);
  const isForModel = model !== undefined;
  useEffect(
    () => (isForModel && header.current ? foldByScroll(header.current) : undefined),
    [isForModel],
  );
  return (
    <header
      ref={header}
      className={styles.header}
      data-folded={(!isForModel && found > 0) || undefined}
      data-scrolls={isForModel || undefined}
    >
      <div className={styles.radar}>
        <LightRadar size={235} model={model} isOver={!isSearching} />
      </div>
      <p className={styles.hint}>
        {searchesFromPhone() ? messages.searchingHint : messages.searchingNearComputerHint}
      </p>
      {isSearching ? (
        <p className={styles.title} role="status">
          <span className={styles.dot} aria-hidden="true" />
          {model ? messages.searchingName(model.name) : messages.searchingNearbyDevices}
        </p>
      ) : (
        <p className={styles.title} data-complete role="status">
          <ResultMark size={26} />
          {messages.searchComplete}
        </p>
      )}
      <HiddenText isStatus>{found > 0 && messages.devicesCount(found)}</HiddenText>
    </header>
  );
});

/** Past React: it runs on every frame. */
function foldByScroll(header: HTMLElement): () => void {
  const scroller = scrollerOf(header);
  const fold = () => {
    const sight = scroller.getBoundingClientRect();
    const { top } = header.getBoundingClientRect();
    const furthest = -Number.parseFloat(getComputedStyle(header).top);
    header.style.setProperty('--folded', `${clamp((sight.top - top) / furthest, 0, 1)}`);
  };
  scroller.addEventListener('scroll', fold, { passive: true });
  return () => scroller.removeEventListener('scroll', fold);
}
