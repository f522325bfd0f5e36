/*
 * Shows the state of a search: a header with its progress, a card for each light found, and
 * notices for the kinds of search that are blocked. It reads everything from the discovery model
 * and hands taps back to the page through callbacks, so the page decides what opening or adding
 * means.
 */
import { observer } from 'mobx-react-lite';
import { RevealList } from '../../../common/reveal/RevealList';
import type { DeviceModel } from '../../../device/catalogue/DeviceModel';
import type { DeviceTarget } from '../../../device/session/DeviceTarget';
import { shownTarget } from '../../../light/connect/shownTarget';
import { BlockedNotice } from '../../../light/search/BlockedNotice';
import { DiscoveryHeader } from './DiscoveryHeader';
import styles from './DiscoveryList.module.css';
import type { DiscoveryModel } from './DiscoveryModel';
import { FoundLightCard } from './FoundLightCard';
import { NothingFound } from './NothingFound';

export interface DiscoveryListProps {
  discovery: DiscoveryModel;
  /** The one that is looked for, when the user has chosen it. */
  model?: DeviceModel | undefined;
  onOpen: (target: DeviceTarget) => void;
  /**
   * Left out where lights can only be opened; the cards then get no handler for adding either.
   */
  onAdd?: ((target: DeviceTarget) => void) | undefined;
}

/** Lights as they are found. It stands in a page that scrolls. */
export const DiscoveryList = observer(({ discovery, model, onOpen, onAdd }: DiscoveryListProps) => {
  // Takes the place of everything below, the header and the notices about blocked searches
  // included.
  if (discovery.hasFoundNothing) return <NothingFound discovery={discovery} model={model} />;
  // `slice` reads the whole array during this render, so the observer draws again when a light
  // joins. Cards are keyed by the id of the shown light, which has to be unique in the list.
  return (
    <div className={styles.discovery}>
      <DiscoveryHeader
        isSearching={discovery.isSearching}
        found={discovery.found.length}
        model={model}
      />
      <RevealList
        items={discovery.found.slice()}
        keyOf={(target) => shownTarget(target).id}
        interval={150}
        duration={250}
        className={styles.list ?? ''}
      >
        {(target) => (
          <FoundLightCard
            target={target}
            isAdded={discovery.isAdded(target)}
            isBeingAdded={discovery.isBeingAdded(target)}
            onOpen={() => onOpen(target)}
            onAdd={onAdd && (() => onAdd(target))}
          />
        )}
      </RevealList>
      <div className={styles.blocked}>
        {discovery.blocked.map((search) => (
          <BlockedNotice key={search.kind} search={search} />
        ))}
      </div>
    </div>
  );
});
