/*
 * The pill grows in steps: a loop button alone while the loop is off, its seconds beside it while
 * on, and a slider between them while editing. The caller owns isOn and interval, and both go back
 * through one onChange, so each report carries the full setting. Only the wish to have the slider
 * open is kept here, and a press outside the pill or useDismiss takes it back.
 */
import { useEffect, useRef, useState } from 'react';
import { messages } from '../../l10n/messages';
import { useDismiss } from '../../shell/pages/closeOnBack';
import { IconButton } from '../button/IconButton';
import { PressableArea } from '../button/PressableArea';
import { LoopIcon } from '../icon/icons';
import { SliderTrack, trackGeometry } from '../slider/SliderTrack';
import { useSlider } from '../slider/useSlider';
import styles from './FavoriteLoopControl.module.css';

export interface FavoriteLoopControlProps {
  isOn: boolean;
  isDisabled?: boolean;
  /** Seconds that each favorite plays, from 1 to 30. */
  interval: number;
  /** Values come too slowly for a drag. */
  reportOnRelease?: boolean;
  onChange: (isOn: boolean, interval: number) => void;
}

/** Plays all favorites in turn. The pill widens to show its interval, and once more to set it. */
export function FavoriteLoopControl({
  isOn,
  isDisabled = false,
  interval,
  reportOnRelease = false,
  onChange,
}: FavoriteLoopControlProps) {
  const pill = useRef<HTMLDivElement>(null);
  const [isOpen, setOpen] = useState(false);
  // isOpen can still be true after the loop has gone off. Asking for both hides the slider then,
  // and the effect below drops its listener as well.
  const isEditing = isOpen && isOn;
  const slider = useSlider(
    {
      value: interval,
      minimum: 1,
      maximum: 30,
      step: 1,
      reportOnRelease,
      // The slider is there only while the loop is on, so a new interval reports true and keeps it
      // running.
      onChange: (seconds) => onChange(true, seconds),
    },
    { geometry: trackGeometry },
  );
  const seconds = `${slider.value}s`;
  const name = messages.effectTime;

  useEffect(() => {
    if (!isEditing) return;
    const onPress = ({ target }: PointerEvent) => {
      // Presses inside the pill have to be left alone: otherwise one on the seconds would close
      // the slider here, and its own onPress would then open it again.
      if (!pill.current?.contains(target as Node)) setOpen(false);
    };
    // Capturing on the window hears the press before an element on the page can stop it from
    // spreading.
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
        isDisabled={isDisabled}
        onPress={() => onChange(!isOn, interval)}
      >
        <LoopIcon />
      </IconButton>
      {isOn && <span className={styles.divider} />}
      {isEditing && (
        <div className={styles.slider}>
          <SliderTrack slider={slider} label={name} valueText={seconds} />
        </div>
      )}
      {isOn && (
        <PressableArea
          className={styles.seconds}
          label={messages.labelWithValue(name, seconds)}
          aria-expanded={isEditing}
          onPress={() => setOpen(!isEditing)}
        >
          {seconds}
        </PressableArea>
      )}
    </div>
  );
}
