import { observer } from 'mobx-react-lite';
import { VisuallyHidden } from 'react-aria-components';
import { ResultMark } from '../../../common/picture/ResultMark';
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

/** A radar until something is found, then one line, which stays so that the list keeps its place. */
export const DiscoveryHeader = observer(({ isSearching, found, model }: DiscoveryHeaderProps) => {
  return (
    <header className={styles.header} data-folded={found > 0 || undefined}>
      <div className={styles.radar}>
        <LightRadar size={235} model={model} />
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
        <p className={styles.complete} role="status">
          <ResultMark size={26} />
          {messages.searchComplete}
        </p>
      )}
      <VisuallyHidden role="status">{found > 0 && messages.devicesCount(found)}</VisuallyHidden>
    </header>
  );
});
