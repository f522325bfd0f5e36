import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { LivePicture } from '../../../common/canvas/LivePicture';
import { useSize } from '../../../common/fit/useSize';
import type { CarLamp } from '../../../device/families/carZones';
import { studio } from '../../../light/picture/studio';
import { isMoving, useStripLook } from '../../../light/picture/useStripLook';
import type { CarLamps } from '../home/CarLamps';
import { lampOf } from '../home/lampOf';
import { CarBody } from './CarBody';
import styles from './LitCar.module.css';

/** A car from above in the light of its lamps, each as it shines now. */
export const LitCar = observer(({ lamps }: { lamps: CarLamps }) => {
  const place = useRef<HTMLDivElement>(null);
  const { width, height } = useSize(place);
  // The way in which it gets larger.
  const isLying = width >= height;
  const looks = {
    console: useLampLook(lamps, 'console'),
    footsocket: useLampLook(lamps, 'footsocket'),
    door: useLampLook(lamps, 'door'),
    storage: useLampLook(lamps, 'storage'),
    chassis: useLampLook(lamps, 'chassis'),
    wheel: useLampLook(lamps, 'wheel'),
  };
  return (
    <div className={styles.picture}>
      <div ref={place} className={styles.car}>
        <LivePicture
          studio={studio}
          drawing="car"
          settings={{ lamps: looks, isLying }}
          isMoving={Object.values(looks).some(isMoving)}
        />
        <CarBody isLying={isLying} />
      </div>
    </div>
  );
});

/** Nothing for a lamp that is dark, or that the car doesn't have. */
function useLampLook(lamps: CarLamps, lamp: CarLamp) {
  const { car } = lamps;
  const { state, isOn, model } = lampOf(car, lamps.sourceOf(lamp));
  return useStripLook(lamps.lamps.includes(lamp) ? state : undefined, model, undefined, isOn);
}
