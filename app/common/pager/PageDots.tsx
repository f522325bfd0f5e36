import styles from './PageDots.module.css';

export interface PageDotsProps {
  count: number;
  current: number;
  className?: string | undefined;
}

/** How many pages there are and which one is shown, in the color of the text around them. */
export function PageDots({ count, current, className = '' }: PageDotsProps) {
  return (
    <div className={`${styles.dots} ${className}`} aria-hidden="true">
      {Array.from({ length: count }, (_, page) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its place
        <span key={page} data-current={page === current || undefined} />
      ))}
    </div>
  );
}
