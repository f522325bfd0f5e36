import { observer } from 'mobx-react-lite';
import { Button } from '../../common/button/Button';
import { messages } from '../../l10n/messages';
import { NavigatorService } from '../../shell/Navigator';
import { services } from '../../shell/services';
import type { DiscoveryModel } from './discovery/DiscoveryModel';
import styles from './SearchButtons.module.css';

/** What to do once there are lights: look for more, or go home with those that were added. */
export const SearchButtons = observer(({ discovery }: { discovery: DiscoveryModel }) => (
  <div className={styles.buttons}>
    {!discovery.isSearching && (
      <Button
        kind={discovery.hasAdded ? 'secondary' : 'primary'}
        onPress={() => discovery.searchAgain()}
      >
        {messages.searchAgain}
      </Button>
    )}
    {discovery.hasAdded && (
      <Button onPress={() => services.get(NavigatorService).popToHome()}>{messages.done}</Button>
    )}
  </div>
));
