/*
 * Switches a light between its family's automatic effect and what it showed before, by a button
 * that is pressed while that effect plays. Whether it plays is read from the light's state; a ref
 * keeps the last other effect seen while the button was mounted, for the way back.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { IconButton } from '../../common/button/IconButton';
import { AutoIcon } from '../../common/icon/icons';
import { familyOf } from '../../device/families/familyOf';
import type { LfxModeKey } from '../../device/records/LightsConfigData';
import { messages } from '../../l10n/messages';
import type { Light } from '../../light/Light';
import styles from './AutoButton.module.css';

/** What a light shows of which nothing else is known. */
const firstEffect: LfxModeKey = { modeType: 'regular', modeId: 1 };

/** Some light a wall or a screen from behind as they see fit. */
export const AutoButton = observer(({ light }: { light: Light }) => {
  const { modeType, modeId } = light.state.lfx;
  const { autoEffect } = familyOf(light.model);
  const isOn = modeType === 'regular' && modeId === autoEffect;
  const before = useRef<LfxModeKey>(undefined);
  useEffect(() => {
    if (!isOn) before.current = { modeType, modeId };
  }, [isOn, modeType, modeId]);
  // Only after the hooks, which React needs in the same order at each render.
  if (autoEffect === undefined) return null;

  function toggle() {
    // The ref is still undefined if the effect was on from the start. Then the first of the
    // light's last effects is played, or else `firstEffect`.
    const { current = light.state.lastEffects?.[0] ?? firstEffect } = before;
    void light.change((device) =>
      isOn
        ? device.setLfxMode(current.modeType, current.modeId)
        : device.setLfxMode('regular', autoEffect as number),
    );
  }

  return (
    <IconButton
      label={messages.autoBacklight}
      aria-pressed={isOn}
      className={styles.auto}
      onPress={toggle}
    >
      <AutoIcon />
    </IconButton>
  );
});
