/*
 * Looks for lights of one model over Bluetooth and hands the one that the user picks to the
 * wizard, which then starts to set it up. The search is tied to the page being shown, and its
 * results reach the list through the discovery model.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import { useModel } from '../../shell/pages/useModel';
import { usePage } from '../../shell/pages/usePage';
import { whileShown } from '../../shell/pages/whileShown';
import { services } from '../../shell/services';
import { DiscoveryList } from '../add/discovery/DiscoveryList';
import { DiscoveryModel } from '../add/discovery/DiscoveryModel';
import { discoveryParts } from '../add/discovery/discoveryParts';
import { type StepProps, WizardFrame } from './WizardFrame';

/** Lists the lights of the model that are near; one that was reset may be the user's already. */
export const BluetoothStep = observer(({ wizard, model }: StepProps & { model: DeviceModel }) => {
  const page = usePage();
  const discovery = useModel(
    () =>
      new DiscoveryModel(discoveryParts(services), {
        models: [model],
        kinds: ['ble'],
        includesStored: true,
        startsFresh: true,
      }),
  );
  // Runs anew only when the page or the discovery model is another one, so drawing the step again
  // doesn't restart the search.
  useEffect(() => whileShown(page, () => discovery.show()), [page, discovery]);
  return (
    <WizardFrame wizard={wizard} previous="way" isUnpadded>
      <DiscoveryList
        discovery={discovery}
        model={model}
        onOpen={(target) => target.kind === 'single' && wizard.chooseLight(target.controller)}
      />
    </WizardFrame>
  );
});
