import type { ReactNode } from 'react';
import styles from './ChainPart.module.css';
import type { Chain } from './wallLightChain';

/** A piece of strip, and what joins two of them: few people know them by name. */
const drawings: Readonly<Record<keyof Chain, ReactNode>> = {
  strips: (
    <>
      <rect x={1} y={12} width={46} height={16} rx={5} className={styles.body} />
      <path d="M6 17h6v6H6zM16 17h6v6h-6zM26 17h6v6h-6zM36 17h6v6h-6z" className={styles.diode} />
    </>
  ),
  adapters: (
    <>
      <path d="M2 17h44M2 23h44" className={styles.cable} />
      <rect x={13} y={9} width={22} height={22} rx={6} className={styles.body} />
    </>
  ),
};

/** What hangs on a wall light, beside its picture. */
export const ChainPart = ({ part, children }: { part: keyof Chain; children: ReactNode }) => (
  <div className={styles.part}>
    <svg viewBox="0 0 48 40" aria-hidden="true" className={styles.picture}>
      {drawings[part]}
    </svg>
    {children}
  </div>
);
