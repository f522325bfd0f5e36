/*
 * Draws the controls of a motor: a dial with a turning picture between two step buttons, a choice
 * of direction and a switch. The component keeps no state of its own: it reads everything from a
 * MotorModel and hands every wish back to it, and as an observer it is drawn again when what it
 * read changes. While the motor is off, the dial and the direction are disabled, so the switch is
 * what brings them back.
 */
import { observer } from 'mobx-react-lite';
import type { CSSProperties } from 'react';
import { DisabledArea } from '../../../common/button/DisabledArea';
import { IconButton } from '../../../common/button/IconButton';
import { SegmentedSwitch } from '../../../common/choice/SegmentedSwitch';
import { Switch } from '../../../common/choice/Switch';
import { SquareFit } from '../../../common/fit/SquareFit';
import { AddIcon, LessIcon, MotorIcon } from '../../../common/icon/icons';
import { ArcSlider } from '../../../common/slider/ArcSlider';
import { messages } from '../../../l10n/messages';
import type { LightTabProps } from '../../../light/frame/LightTab';
import { useModel } from '../../../shell/pages/useModel';
import { HIGHEST_LEVEL, MotorModel } from './MotorModel';
import styles from './MotorView.module.css';

/** Of one turn of the picture at the lowest speed. */
const SLOWEST_SECONDS = 3;

/** Whether the motor of a light runs, which way and how fast. */
export const MotorView = observer(({ tabs, tab }: LightTabProps) => {
  // Passed as a function, so that useModel decides when a model is built; a plain "new" here would
  // build one at each rendering.
  const model = useModel(() => new MotorModel(tabs, tab));
  const { isOn } = model;
  // One turn of the picture takes SLOWEST_SECONDS / level: 3 s at level 1, 1.5 s at level 2, 1 s
  // at level 3. The level must therefore not be 0, as the division would give no valid CSS time.
  // The step buttons keep to this: the slower one is disabled at 1 and the faster one at
  // HIGHEST_LEVEL.
  const { isForward, level } = model.drive;
  // React leaves out an attribute that is undefined, but writes a false data attribute as the text
  // "false", which a style rule asking only for its presence would still match. Hence the "||
  // undefined" on data-turning and data-backward.
  return (
    <div className={styles.page}>
      <DisabledArea isDisabled={!isOn} className={styles.dial ?? ''}>
        <IconButton
          label={messages.slower}
          isDisabled={level <= 1}
          onPress={() => model.setLevel(level - 1)}
        >
          <LessIcon />
        </IconButton>
        <SquareFit smallest={170} largest={360}>
          {(size) => (
            <ArcSlider
              label={messages.speed}
              minimum={1}
              maximum={HIGHEST_LEVEL}
              step={1}
              value={level}
              size={size}
              reportOnRelease={tabs.light.isSlow}
              onChange={(wanted) => model.setLevel(wanted)}
            >
              <span className={styles.middle}>
                <span
                  className={styles.fan}
                  data-turning={isOn || undefined}
                  data-backward={!isForward || undefined}
                  style={{ '--turn': `${SLOWEST_SECONDS / level}s` } as CSSProperties}
                >
                  <MotorIcon aria-hidden="true" />
                </span>
                <span role="status" className={styles.level}>
                  {level}
                </span>
              </span>
            </ArcSlider>
          )}
        </SquareFit>
        <IconButton
          label={messages.faster}
          isDisabled={level >= HIGHEST_LEVEL}
          onPress={() => model.setLevel(level + 1)}
        >
          <AddIcon />
        </IconButton>
      </DisabledArea>
      <SegmentedSwitch
        label={messages.direction}
        value={isForward}
        isDisabled={!isOn}
        segments={[
          { value: true, label: messages.forward },
          { value: false, label: messages.reversal },
        ]}
        onChange={(wanted) => model.setForward(wanted)}
      />
      <div className={styles.power}>
        {messages.motor}
        <Switch
          label={messages.motor}
          isSelected={isOn}
          onChange={(wanted) => model.switchTo(wanted)}
        />
      </div>
    </div>
  );
});
