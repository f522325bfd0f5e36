/*
 * Fills the page when a search has ended without a light or couldn't take place. It reads from the
 * DiscoveryModel what blocks the search, turns that into a picture, a text and buttons, and sends
 * the user back into the same model with searchAgain. If nothing is blocked, the text depends on
 * the model looked for and on whether the phone does the searching.
 */
import { observer } from 'mobx-react-lite';
import { Button } from '../../../common/button/Button';
import { Illustration } from '../../../common/picture/Illustration';
import { EmptyState } from '../../../common/state/StateView';
import type { DeviceModel } from '../../../device/catalogue/DeviceModel';
import { messages } from '../../../l10n/messages';
import { scanHelp } from '../../../light/search/scanHelp';
import { searchesFromPhone } from '../../../light/search/searchesFromPhone';
import { switchBluetoothOn } from '../../../light/search/switchBluetoothOn';
import type { DiscoveryModel } from './DiscoveryModel';
import styles from './NothingFound.module.css';

export interface NothingFoundProps {
  discovery: DiscoveryModel;
  /**
   * Only words the title; which models are searched for is settled in the discovery.
   */
  model: DeviceModel | undefined;
}

/** Says why, as far as the phone knows, and what to do now. */
export const NothingFound = observer(({ discovery, model }: NothingFoundProps) => {
  // One obstacle is shown at a time, and Wi-Fi goes first: with both kinds blocked, the text is
  // about the network and the Bluetooth button stays away. Without a blocked kind this is
  // undefined.
  const blocked = discovery.blocked.find(({ kind }) => kind === 'wifi') ?? discovery.blocked[0];
  const isRadioOff = blocked?.kind === 'ble';
  const help = blocked
    ? scanHelp(blocked)
    : {
        title: model ? messages.deviceNameNotFound(model.name) : messages.noNearbyDevicesFound,
        hint: searchesFromPhone()
          ? messages.noNearbyDevicesHint
          : messages.noDevicesNearComputerHint,
      };
  // Empties the list and forgets who was heard, so lights have to be heard anew to be shown.
  const searchAgain = () => discovery.searchAgain();

  // Searches again only if switching on succeeded; otherwise the view stays with its buttons, and
  // the user can try once more.
  async function switchOn(): Promise<void> {
    if (await switchBluetoothOn()) searchAgain();
  }

  return (
    <div className={styles.view} role="alert">
      <EmptyState
        picture={
          <Illustration
            name={blocked ? (isRadioOff ? 'bluetoothOff' : 'noNetwork') : 'nothingFound'}
          />
        }
        title={help.title}
        hint={help.hint}
        action={
          <div className={styles.buttons}>
            {isRadioOff && (
              <Button onPress={() => void switchOn()}>
                {blocked.obstacle === 'off' ? messages.turnOn : messages.allowAccess}
              </Button>
            )}
            <Button kind={isRadioOff ? 'secondary' : 'primary'} onPress={searchAgain}>
              {messages.searchAgain}
            </Button>
          </div>
        }
      />
    </div>
  );
});
