import type { TriggerID, TriggerLfxMode } from '../../../device/enumerations';
import { CAR_FRAME } from '../../../light/picture/car/carFrame';
import { CarBody } from './CarBody';
import styles from './SignalPicture.module.css';

const { width, length } = CAR_FRAME;
const lying = [-length / 2, -width / 2, length, width].join(' ');

/** Where the chassis shines on the right side of a car whose front is up, around its rear, and all round. */
const side = 'M0-213 44-208 70-186 83-120 86 0 86 110 76 182 48 207 0 211';
const rear = 'M86 96 76 182 48 207 0 211-48 207-76 182-86 96';
const around = `${side}-48 207-76 182-86 110-86 0-83-120-70-186-44-208Z`;
const wheels = 'M90-160v54M90 104v54';

interface Lit {
  /** The right one, the left one, or both. */
  readonly sides: readonly [1 | -1, ...(1 | -1)[]];
  /** On the first of them. */
  readonly chassis: string;
  /** The car's own lamps, on the right. */
  readonly lamps: readonly (readonly [x: number, y: number])[];
}

const corners = [
  [66, -186],
  [70, 188],
] as const;

const lit: Readonly<Record<TriggerID, Lit>> = {
  leftTurn: { sides: [-1], chassis: side, lamps: corners },
  rightTurn: { sides: [1], chassis: side, lamps: corners },
  brake: { sides: [1, -1], chassis: rear, lamps: [[68, 190]] },
  astern: { sides: [1, -1], chassis: rear, lamps: [[42, 204]] },
};

export interface SignalPictureProps {
  /** Without one, all lamps below the car are lit. */
  signal?: TriggerID;
  /** What these lamps do then. */
  action?: TriggerLfxMode;
  hasChassis?: boolean;
  hasWheels?: boolean;
}

/** A car from above that gives a signal, and the lamps below it that go along. */
export function SignalPicture({
  signal,
  action = 'steadyOn',
  hasChassis = true,
  hasWheels = true,
}: SignalPictureProps) {
  const { sides, chassis, lamps } = signal
    ? lit[signal]
    : ({ sides: [1, -1], chassis: around, lamps: [] } satisfies Lit);
  return (
    <span className={styles.picture} data-signal={signal} aria-hidden="true">
      <svg viewBox={lying} className={styles.layer} aria-hidden="true">
        <g transform="rotate(-90)">
          {hasChassis && (
            <g transform={`scale(${sides[0]} 1)`}>
              <Glow path={chassis} action={action} />
            </g>
          )}
          {hasWheels &&
            sides.map((each) => (
              <g key={each} transform={`scale(${each} 1)`}>
                {/* The wheels are too short for light to flow along them. */}
                <Glow path={wheels} action={action === 'flow' ? 'flash' : action} />
              </g>
            ))}
        </g>
      </svg>
      <CarBody isLying />
      <svg viewBox={lying} className={styles.layer} aria-hidden="true">
        <g transform="rotate(-90)">
          {sides.flatMap((each) =>
            lamps.map(([x, y]) => (
              <g key={`${each} ${y}`} className={styles.lamp}>
                <circle cx={each * x} cy={y} r="22" opacity="0.35" />
                <circle cx={each * x} cy={y} r="11" />
              </g>
            )),
          )}
        </g>
      </svg>
    </span>
  );
}

/** Wide and faint, then narrow and bright; the car hides its inner half. */
const strokes = [
  [66, 0.07],
  [56, 0.1],
  [46, 0.14],
  [36, 0.2],
  [27, 0.3],
  [17, 1],
] as const;

const Glow = ({ path, action }: { path: string; action: TriggerLfxMode }) => (
  <g className={styles.glow} data-action={action}>
    {strokes.map(([strokeWidth, opacity]) => (
      <path key={strokeWidth} d={path} pathLength="100" {...{ strokeWidth, opacity }} />
    ))}
  </g>
);
