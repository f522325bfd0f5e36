import { type ReactNode, useRef } from 'react';
import { messages } from '../../l10n/messages';
import { Button } from '../button/Button';
import { useFocusWhen } from '../focus/useFocusWhen';
import { ProductPicture } from '../picture/ProductPicture';
import styles from './PcModeOverlay.module.css';
import { StageCover } from './StageCover';

export interface PcModeOverlayProps {
  isOn: boolean;
  onLeave: () => void;
  /** The page's top bar, in reach meanwhile. */
  topBar?: ReactNode;
}

const colors = [0xff2bbdff, 0xff7a5cff, 0xffff5cc8, 0xffff8a3d];

/** Covers a device's page while a computer drives its light, and takes the light back. */
export function PcModeOverlay({ isOn, onLeave, topBar }: PcModeOverlayProps) {
  const leave = useRef<HTMLButtonElement>(null);
  useFocusWhen(isOn, leave);
  return (
    <StageCover isShown={isOn} topBar={topBar}>
      <div className={styles.picture}>
        <ProductPicture drawing="lightBar" colors={colors} />
      </div>
      <p className={styles.text}>{messages.windowsDynamicLightingMode}</p>
      <Button ref={leave} kind="secondary" isCompact onPress={onLeave}>
        {messages.switchToAppControlMode}
      </Button>
    </StageCover>
  );
}
