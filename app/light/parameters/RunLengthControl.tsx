import { observer } from 'mobx-react-lite';
import { PressableArea } from '../../common/button/PressableArea';
import { messages } from '../../l10n/lightMessages';
import type { ParameterProps } from './DirectionControl';
import styles from './RunLengthControl.module.css';

export interface RunLengthControlProps extends ParameterProps {
  lengths: readonly number[];
}

/** For lights whose effects run along one of few lengths: a tap goes on to the next. */
export const RunLengthControl = observer(({ tabs, lengths }: RunLengthControlProps) => {
  const { light } = tabs;
  const distances = lengths.map((length) => Math.abs(length - light.state.lfx.pixelCount));
  // A light may tell of something in between.
  const place = distances.lastIndexOf(Math.min(...distances));
  const next = lengths[(place + 1) % lengths.length] ?? 1;
  return (
    <PressableArea
      label={messages.labelWithValue(messages.effectLength, `${lengths[place]}`)}
      isDisabled={!tabs.isUsed('pixel')}
      className={styles.face}
      onPress={() => void light.change((device) => device.setLfxPixelCount(next))}
    >
      {lengths.map((length, index) => (
        <span key={length} className={styles.length} data-chosen={index === place || undefined}>
          {length}
        </span>
      ))}
    </PressableArea>
  );
});
