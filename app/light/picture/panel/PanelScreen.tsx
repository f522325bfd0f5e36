import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { logWarn } from '../../../base/log';
import type { Device } from '../../../device/records/Device';
import type { Light, LightState } from '../../Light';
import { PanelPreview } from './PanelPreview';
import styles from './ProductScreen.module.css';
import { documentsOf, playedDocument } from './playedDocument';

export interface PanelScreenProps extends Pick<Light, 'model'> {
  device: Device | undefined;
  lights: LightState;
}

/** As many lights as the small picture of a matrix has. */
const size = { width: 11, height: 8 };

/** What a matrix plays, in the small picture of it. */
export const PanelScreen = observer(({ lights, model, device }: PanelScreenProps) => {
  const documents = documentsOf(device);
  useEffect(() => {
    documents.load().catch((error) => logWarn('PanelScreen', error));
  }, [documents]);
  return (
    <PanelPreview
      lights={lights}
      model={model}
      isOn
      shape="tile"
      panel={size}
      drawn={playedDocument({ speaker: device, model, state: lights })}
      className={styles.screen}
    />
  );
});
