import type { ReactNode } from 'react';
import { createPortal } from 'react-dom';
import { clamp } from '../../base/interpolation';
import { useDismiss } from '../../shell/pages/closeOnBack';
import { overlayElement } from '../overlay/OverlayArea';
import styles from './Grown.module.css';

export interface GrownPlace {
  left: number;
  top: number;
}

export interface GrownSize {
  width: number;
  height: number;
}

const MARGIN = 8;

/** Centered on a small face, so many pixels above its lower edge, but whole within the screen. */
export function placeOver(
  face: HTMLElement,
  { width, height }: GrownSize,
  distance = 0,
): GrownPlace {
  const rect = face.getBoundingClientRect();
  const area = overlayElement().getBoundingClientRect();
  const left = rect.left + rect.width / 2 - area.left - width / 2;
  const top = rect.bottom - area.top - height - distance;
  return {
    left: clamp(left, MARGIN, Math.max(area.width - width - MARGIN, MARGIN)),
    top: clamp(top, MARGIN, Math.max(area.height - height - MARGIN, MARGIN)),
  };
}

export interface GrownProps {
  place: GrownPlace;
  width: number;
  /** The slider stays until somebody taps beside it, and not only while a finger drags. */
  isOpen: boolean;
  onClose: () => void;
  children: ReactNode;
}

/** What a small face grows into. */
export function Grown({ place, width, isOpen, onClose, children }: GrownProps) {
  useDismiss(isOpen, onClose);
  return createPortal(
    <div
      className={styles.scrim}
      // React would pass the press on to the small face, as if it had been pressed.
      onPointerDown={(event) => {
        event.stopPropagation();
        if (event.target === event.currentTarget) onClose();
      }}
    >
      <div className={styles.grown} style={{ ...place, width }}>
        {children}
      </div>
    </div>,
    overlayElement(),
  );
}
