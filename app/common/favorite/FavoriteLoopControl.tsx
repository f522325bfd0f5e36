import { useEffect, useRef, useState } from 'react';
import { messages } from '../../l10n/messages';
import { IconButton } from '../button/IconButton';
import { PressableArea } from '../button/PressableArea';
import { LoopIcon } from '../icon/icons';
import { useDismiss } from '../overlay/useDismiss';
import { SliderTrack, trackGeometry } from '../slider/SliderTrack';
import { useSlider } from '../slider/useSlider';
import styles from './FavoriteLoopControl.module.css';

export interface FavoriteLoopControlProps {
  isOn: boolean;
  /** Seconds that each favorite plays, from 1 to 30. */
  interval: number;
  onChange: (isOn: boolean, interval: number) => void;
}

/** Plays all favorites in turn. The pill widens to show its interval, and once more to set it. */
export function FavoriteLoopControl({ isOn, interval, onChange }: FavoriteLoopControlProps) {
  const pill = useRef<HTMLDivElement>(null);
  const [isOpen, setOpen] = useState(false);
  const isEditing = isOpen && isOn;

  useEffect(() => {
    if (!isEditing) return;
    const onPress = ({ target }: PointerEvent) => {
      if (!pill.current?.contains(target as Node)) setOpen(false);
    };
    window.addEventListener('pointerdown', onPress, true);
    return () => window.removeEventListener('pointerdown', onPress, true);
  }, [isEditing]);
  useDismiss(isEditing, () => setOpen(false));

  return (
    <div
      ref={pill}
      className={styles.pill}
      data-on={isOn || undefined}
      data-open={isEditing || undefined}
    >
      <IconButton
        label={isOn ? messages.stopLoopingFavoriteEffects : messages.loopAllFavoriteEffects}
        className={styles.loop}
        onPress={() => onChange(!isOn, interval)}
      >
        <LoopIcon />
      </IconButton>
      {isOn && <span className={styles.divider} />}
      {isEditing && (
        <IntervalSlider interval={interval} onChange={(seconds) => onChange(true, seconds)} />
      )}
      {isOn && (
        <PressableArea
          className={styles.seconds}
          aria-expanded={isEditing}
          onPress={() => setOpen(!isEditing)}
        >
          {interval}s
        </PressableArea>
      )}
    </div>
  );
}

function IntervalSlider({
  interval,
  onChange,
}: {
  interval: number;
  onChange: (seconds: number) => void;
}) {
  const slider = useSlider(
    { value: interval, minimum: 1, maximum: 30, step: 1, onChange },
    { geometry: trackGeometry },
  );
  return (
    <div className={styles.slider}>
      <SliderTrack
        slider={slider}
        label={messages.loopAllFavoriteEffects}
        valueText={`${slider.value}s`}
      />
    </div>
  );
}
