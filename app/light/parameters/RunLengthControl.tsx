import { observer } from 'mobx-react-lite';
import type { PressEvent } from 'react-aria/usePress';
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
  const { pixelCount } = light.state.lfx;
  const distances = lengths.map((length) => Math.abs(length - pixelCount));
  const place = distances.lastIndexOf(Math.min(...distances));

  function choose({ y, target }: PressEvent): void {
    // A light may tell of something in between: then none is set yet, and the finger says which one is meant.
    const touched = Math.floor((lengths.length * y) / target.clientHeight);
    const next = lengths.includes(pixelCount) ? (place + 1) % lengths.length : touched;
    const length = lengths[next];
    if (length !== undefined) void light.change((device) => device.setLfxPixelCount(length));
  }

  return (
    <PressableArea
      label={messages.labelWithValue(messages.effectLength, `${lengths[place]}`)}
      isDisabled={!tabs.isUsed('pixel')}
      className={styles.face}
      onPress={choose}
    >
      {lengths.map((length, index) => (
        <span key={length} className={styles.length} data-chosen={index === place || undefined}>
          {length}
        </span>
      ))}
    </PressableArea>
  );
});
