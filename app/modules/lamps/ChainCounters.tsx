/*
 * Lets the user count the strips and adapters on a wall light up and down. Both counters draw on
 * one chain, read from the light's record at render; a press sends a new chain to the light and
 * keeps no count of its own, so the number changes once the record does.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { RepeatingButton } from '../../common/button/RepeatingButton';
import { AddIcon, LessIcon } from '../../common/icon/icons';
import { messages } from '../../l10n/messages';
import type { Light } from '../../light/Light';
import styles from './ChainCounters.module.css';
import { type Chain, chainOf, isPossible } from './wallLightChain';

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

/** What hangs on a wall light. Its effects run through all of it. */
export const ChainCounters = observer(({ light }: { light: Light }) => {
  const chain = chainOf(light);

  function counter(part: keyof Chain, label: string) {
    const count = chain[part];
    const step = (by: 1 | -1) => {
      const next: Chain = { ...chain, [part]: count + by };
      // Both ends of the range come from `isPossible`. With 21 strips and 3 adapters, 7 × 21 + 3 =
      // 150 is full, so both buttons for more are disabled; with no strip and one adapter, the
      // last adapter can't be taken off.
      return {
        isDisabled: !isPossible(next),
        // The command takes both counts, so the other part goes along unchanged.
        onPress: () =>
          void light.change((device) => device.configWallLight(next.strips, next.adapters)),
      };
    };
    return (
      <div className={styles.counter}>
        <span className={styles.label}>{label}</span>
        <svg viewBox="0 0 48 40" aria-hidden="true" className={styles.picture}>
          {drawings[part]}
        </svg>
        <RepeatingButton label={messages.fewerOf(label)} {...step(-1)}>
          <LessIcon />
        </RepeatingButton>
        <span role="status" className={styles.count}>
          {count}
        </span>
        <RepeatingButton label={messages.moreOf(label)} {...step(1)}>
          <AddIcon />
        </RepeatingButton>
      </div>
    );
  }

  return (
    <fieldset aria-label={messages.stripsAndAdapters} className={styles.row}>
      {counter('strips', messages.strip)}
      {counter('adapters', messages.adapter)}
    </fieldset>
  );
});
