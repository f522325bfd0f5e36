import { observer } from 'mobx-react-lite';
import type { CSSProperties } from 'react';
import { PressableArea } from '../../common/button/PressableArea';
import { withCode } from '../../common/code/withCode';
import { familyOf } from '../../device/families/familyOf';
import { messages } from '../../l10n/lightMessages';
import { useModel } from '../../shell/pages/useModel';
import type { TabsModel } from '../frame/TabsModel';
import { cssColors } from './ColorsChip';
import { MatrixPresetsStore } from './MatrixPresetsStore';
import styles from './PresetControl.module.css';
import { PresetsModel } from './PresetsModel';
import { type PresetsStore, ScenePresetsStore } from './ScenePresetsStore';

export interface PresetControlProps {
  tabs: TabsModel;
  /** For the white beside the colors. */
  isWhite?: boolean;
  isDisabled?: boolean;
}

/** Shows the colors of an effect, and leads to others. */
export const PresetControl = observer(
  ({ tabs, isWhite = false, isDisabled }: PresetControlProps) => {
    const model = useModel(() => new PresetsModel(tabs, presetsFor(tabs), isWhite));
    const label = isWhite ? messages.colorTemperature : messages.color;
    return (
      <PressableArea
        label={label}
        isDisabled={isDisabled ?? false}
        className={styles.face}
        onPress={async () => {
          await withCode(
            () => import('./showPresets'),
            ({ showPresets }) =>
              showPresets(model, isWhite ? messages.editColorTemperature : label),
          );
          // The next effect may have other colors, which nobody has begun to change.
          model.edit(undefined);
        }}
      >
        <span
          className={styles.colors}
          style={{ '--colors': cssColors(model.current, model.isGradient) } as CSSProperties}
        />
      </PressableArea>
    );
  },
);

/** Some pages of a matrix take their colors from the same lists. */
const presetsFor = ({ light }: TabsModel): PresetsStore =>
  familyOf(light.model).colorPresets === 'matrix'
    ? new MatrixPresetsStore()
    : new ScenePresetsStore();
