import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Button } from '../../common/button/Button';
import { PageFrame } from '../../common/page/PageFrame';
import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import { messages } from '../../l10n/messages';
import { NavigatorService } from '../../shell/Navigator';
import { useModel } from '../../shell/pages/useModel';
import { usePage } from '../../shell/pages/usePage';
import { whileShown } from '../../shell/pages/whileShown';
import { services } from '../../shell/services';
import { DiscoveryList } from './discovery/DiscoveryList';
import { DiscoveryModel } from './discovery/DiscoveryModel';
import { discoveryParts } from './discovery/discoveryParts';
import { CATEGORIES_PATH } from './openAddDevice';
import { SearchButtons } from './SearchButtons';

export interface AddDevicePageProps {
  /** What the user looks for: a model and those derived from it. */
  models?: readonly DeviceModel[];
  /** Closes with the light once it is connected, in place of opening its page. */
  returnsConnected?: boolean;
  includesSlaves?: boolean;
}

/** Finds new lights; a tap on one adds it and opens its page. */
export const AddDevicePage = observer(
  ({ models, returnsConnected = false, includesSlaves = false }: AddDevicePageProps) => {
    const page = usePage();
    const discovery = useModel(
      () =>
        new DiscoveryModel(discoveryParts(services), {
          models,
          includesSlaves,
          startsFresh: returnsConnected,
        }),
    );
    useEffect(() => whileShown(page, () => discovery.show()), [page, discovery]);
    const navigator = services.get(NavigatorService);
    const hasButtons = discovery.found.length > 0 && (discovery.hasAdded || !discovery.isSearching);

    return (
      <PageFrame
        title={messages.addDevice}
        isUnpadded
        {...(!models && {
          actions: (
            <Button kind="plain" isCompact onPress={() => void navigator.push(CATEGORIES_PATH)}>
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
            void discovery.connect(target, returnsConnected ? () => page.close(target) : undefined)
          }
          onAdd={returnsConnected ? undefined : (target) => void discovery.add(target)}
        />
      </PageFrame>
    );
  },
);
