import type { ReactNode } from 'react';
import { PressableArea } from '../../../common/button/PressableArea';
import { DeviceMicrophoneIcon } from '../../../common/icon/icons';
import { CAR_FRAME } from '../../../light/picture/car/carFrame';
import type { CarPlace } from '../set/places';
import { placeText } from '../zoneTexts';
import { CarBody } from './CarBody';
import styles from './CarPlan.module.css';

interface Spot {
  /** In the unit of the car's drawings. */
  readonly x: number;
  readonly y: number;
  /** Where its name has room beside it; a microphone is known by its sign. */
  readonly name?: 'left' | 'right' | 'above' | 'farLeft';
}

const spots: Readonly<Record<CarPlace, Spot>> = {
  doorLF: { x: -69, y: -18, name: 'left' },
  doorRF: { x: 69, y: -18, name: 'right' },
  doorLR: { x: -69, y: 76, name: 'left' },
  doorRR: { x: 69, y: 76, name: 'right' },
  console: { x: 0, y: -66, name: 'above' },
  chassis: { x: 0, y: 178, name: 'farLeft' },
  wirelessMic: { x: 92, y: 178 },
};

export interface CarSpot {
  place: CarPlace;
  /** Shown at the place. */
  mark: ReactNode;
  /** For those who don't see the mark; without, the name of the place. */
  label?: string;
  isDisabled?: boolean;
}

export interface CarPlanProps {
  label: string;
  spots: readonly CarSpot[];
  selected: CarPlace | undefined;
  /** The lamp there flashes. */
  isFlashing?: boolean;
  onSelect: (place: CarPlace) => void;
}

/** A car from above, with the places of its controllers to tap on. */
export const CarPlan = ({ label, spots: shown, selected, isFlashing, onSelect }: CarPlanProps) => (
  // biome-ignore lint/a11y/useSemanticElements: in a fieldset, nothing can be as high as the frame
  <div role="group" className={styles.plan} aria-label={label}>
    <div className={styles.car} style={{ aspectRatio: CAR_FRAME.width / CAR_FRAME.length }}>
      <CarBody />
      {shown.map(({ place, mark, label: name = placeText(place), isDisabled = false }) => {
        const { x, y, name: side } = spots[place];
        return (
          <PressableArea
            key={place}
            label={name}
            aria-pressed={place === selected}
            isDisabled={isDisabled}
            className={styles.spot}
            style={{
              left: `${(0.5 + x / CAR_FRAME.width) * 100}%`,
              top: `${(0.5 + y / CAR_FRAME.length) * 100}%`,
            }}
            onPress={() => onSelect(place)}
          >
            <span
              className={styles.mark}
              data-flashing={(isFlashing && place === selected) || undefined}
            >
              {place === 'wirelessMic' ? <DeviceMicrophoneIcon /> : mark}
            </span>
            {side && (
              <span className={styles.name} data-side={side}>
                {placeText(place)}
              </span>
            )}
          </PressableArea>
        );
      })}
    </div>
  </div>
);
