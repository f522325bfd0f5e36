/*
 * Defines a settings row that shows the address of a node in the local network, read from the
 * device of the light's controller.
 */
import { observer } from 'mobx-react-lite';
import { RouterIcon } from '../../../common/icon/icons';
import { SettingsTile } from '../../../common/page/SettingsTile';
import { messages } from '../../../l10n/messages';
import type { Light } from '../../../light/Light';
import type { SettingsRow } from '../../../light/settings/SettingsRow';

/** Some lighting desks have to be told where a node is. */
export const addressRow: SettingsRow = {
  key: 'address',
  // Comparing with `true` turns the `undefined` of a light without a controller into a plain
  // `false`, which hides the row.
  isShown: ({ controller }) => controller?.device.addresses.has('lan') === true,
  content: observer(({ light: { controller } }: { light: Light }) => (
    <SettingsTile
      icon={RouterIcon}
      title={messages.ipAddress}
      trailing={controller?.device.addresses.get('lan')}
    />
  )),
};
