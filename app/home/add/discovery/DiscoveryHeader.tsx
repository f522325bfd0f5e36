import { ResultMark } from '../../../common/picture/ResultMark';
import type { DeviceModel } from '../../../device/catalogue/DeviceModel';
import { familyOf } from '../../../device/families/familyOf';
import { messages } from '../../../l10n/messages';
import { LightRadar } from '../../../light/search/LightRadar';
import styles from './DiscoveryHeader.module.css';

export interface DiscoveryHeaderProps {
  isSearching: boolean;
  /** The list below needs the room. */
  hasFound: boolean;
  /** Looked for; without it, any light is. */
  model?: DeviceModel | undefined;
}

/** A radar until something is found, then one line, which stays so that the list keeps its place. */
export function DiscoveryHeader({ isSearching, hasFound, model }: DiscoveryHeaderProps) {
  return (
    <header className={styles.header} data-folded={hasFound || undefined}>
      <div className={styles.radar}>
        <LightRadar size={235} drawing={model && familyOf(model).picture} />
      </div>
      <p className={styles.hint}>{messages.searchingHint}</p>
      {isSearching ? (
        <p className={styles.title} role="status">
          <span className={styles.dot} aria-hidden="true" />
          {model ? messages.searchingName(model.name) : messages.searchingNearbyDevices}
        </p>
      ) : (
        <p className={styles.complete} role="status">
          <ResultMark size={26} />
          {messages.searchComplete}
        </p>
      )}
    </header>
  );
}
