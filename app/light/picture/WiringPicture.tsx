import { wantsStillness } from '../../common/motion/wantsStillness';
import type { LedPanelWiring } from '../../device/enumerations';
import { ledPlaces } from '../../panel/layouts/cells';

/** The first line, one between, and the last stand for all lines of a panel. */
const LINES = 3;
const SIZE = 24;
const MARGIN = 4;
const STEP = (SIZE - 2 * MARGIN) / (LINES - 1);
const ARROW = 'M -3 -3 L 0 0 L -3 3';

interface WiringPictureProps {
  wiring: LedPanelWiring;
  /** An arrow runs along the lines. Only for the picture in sight: the movement keeps the phone busy. */
  isMoving?: boolean;
}

/** How the pixels of a panel are chained, beginning at the dot. */
export function WiringPicture({ wiring, isMoving = false }: WiringPictureProps) {
  const points = ledPlaces({ width: LINES, height: LINES }, wiring).map(
    ({ x, y }) => [MARGIN + STEP * x, MARGIN + STEP * y] as const,
  );
  const way = (from: number, to: number) => `M ${points[from]} L ${points[to]}`;
  const lines = [way(0, 2), way(3, 5), way(6, 8)].join(' ');
  const [[startX, startY] = [0, 0]] = points;
  return (
    <svg viewBox={`0 0 ${SIZE} ${SIZE}`} aria-hidden fill="none" role="presentation">
      <g stroke="currentcolor" strokeWidth="1.6" strokeLinejoin="round" strokeLinecap="round">
        <path d={`${way(2, 3)} ${way(5, 6)}`} opacity="0.3" />
        <path d={lines} />
        {isMoving && !wantsStillness() ? (
          <path d={ARROW}>
            <animateMotion path={lines} dur="3s" rotate="auto" repeatCount="indefinite" />
          </path>
        ) : (
          <path d={ARROW} transform={arrowAt(points[7], points[8])} />
        )}
      </g>
      <circle cx={startX} cy={startY} r="2.6" fill="currentcolor" />
    </svg>
  );
}

type Place = readonly [x: number, y: number];

function arrowAt([fromX, fromY]: Place = [0, 0], [toX, toY]: Place = [0, 0]): string {
  const angle = (Math.atan2(toY - fromY, toX - fromX) * 180) / Math.PI;
  return `translate(${toX} ${toY}) rotate(${angle})`;
}
