import styles from './SoundBars.module.css';

/** Bars that dance while music or a microphone drives the light. */
export function SoundBars({ isPlaying }: { isPlaying: boolean }) {
  return (
    <span aria-hidden className={styles.bars} data-playing={isPlaying || undefined}>
      <span />
      <span />
      <span />
      <span />
      <span />
    </span>
  );
}
