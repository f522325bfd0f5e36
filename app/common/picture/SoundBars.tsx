import styles from './SoundBars.module.css';

export interface SoundBarsProps {
  isPlaying: boolean;
  className?: string | undefined;
}

/** Bars that dance while music or a microphone drives the light. */
export function SoundBars({ isPlaying, className }: SoundBarsProps) {
  return (
    <span
      aria-hidden
      className={className ? `${styles.bars} ${className}` : styles.bars}
      data-playing={isPlaying || undefined}
    >
      <span />
      <span />
      <span />
      <span />
      <span />
    </span>
  );
}
