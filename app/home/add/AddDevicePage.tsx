/*
 * Searches for lights while the page is shown and lists them. The page serves two purposes:
 * usually a light can be added or opened from the list, but with `returnsConnected` the page
 * closes with the chosen light as its result once that is connected. The discovery model holds the
 * state of the search, which the list and the buttons in the footer both read.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Button } from '../../common/button/Button';
import { PageFrame } from '../../common/page/PageFrame';
import { messages } from '../../l10n/messages';
import { NavigatorService } from '../../shell/Navigator';
import type { PropertiesOf } from '../../shell/pages/page';
import { useModel } from '../../shell/pages/useModel';
import { usePage } from '../../shell/pages/usePage';
import { whileShown } from '../../shell/pages/whileShown';
import { services } from '../../shell/services';
import { addDevice, deviceCategories } from '../pages';
import { DiscoveryList } from './discovery/DiscoveryList';
import { DiscoveryModel } from './discovery/DiscoveryModel';
import { discoveryParts } from './discovery/discoveryParts';
import { SearchButtons } from './SearchButtons';

/** Finds new lights; a tap on one adds it and opens its page. */
export const AddDevicePage = observer(
  ({ models, returnsConnected = false, accepts }: PropertiesOf<typeof addDevice>) => {
    const page = usePage(addDevice);
    // With `returnsConnected`, the search also starts fresh, and the list below gets no way to add
    // a light without opening it.
    const discovery = useModel(
      () =>
        new DiscoveryModel(discoveryParts(services), {
          models,
          accepts,
          startsFresh: returnsConnected,
        }),
    );
    // What `whileShown` returns is the cleanup, so the search is let go when the page is
    // unmounted.
    useEffect(() => whileShown(page, () => discovery.show()), [page, discovery]);
    const navigator = services.get(NavigatorService);
    // Matches the conditions in `SearchButtons`, so the footer is there only when it has at least
    // one button.
    const hasButtons = discovery.found.length > 0 && (discovery.hasAdded || !discovery.isSearching);

    return (
      <PageFrame
        isWide
        title={messages.addDevice}
        isUnpadded
        {...(!models && {
          actions: (
            <Button kind="plain" isCompact onPress={() => void navigator.open(deviceCategories)}>
              {messages.manually}
            </Button>
          ),
        })}
        {...(hasButtons && { footer: <SearchButtons discovery={discovery} /> })}
      >
        <DiscoveryList
          discovery={discovery}
          model={models?.[0]}
          onOpen={(target) =>
            void discovery.connect(
              target,
              returnsConnected ? { whenConnected: () => page.close(target) } : undefined,
            )
          }
          onAdd={returnsConnected ? undefined : (target) => void discovery.add(target)}
        />
      </PageFrame>
    );
  },
);
