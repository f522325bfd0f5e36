import type { LedPanelWiring } from '../../device/enumerations';

const LINES = 4;
const SIZE = 24;
const MARGIN = 4;
const STEP = (SIZE - 2 * MARGIN) / (LINES - 1);

/** The way from the first pixel of a panel to its last one. */
function wiringPoints(wiring: LedPanelWiring): [x: number, y: number][] {
  const isRight = wiring.startsWith('r');
  const isBottom = wiring[1] === 'b';
  const alongRows = wiring.includes('Horiz');
  const turns = wiring.endsWith('Bow');
  return Array.from({ length: LINES }, (_, line): [number, number][] => {
    const ends = turns && line % 2 === 1 ? [LINES - 1, 0] : [0, LINES - 1];
    return ends.map((end): [number, number] => {
      const [x, y] = alongRows ? [end, line] : [line, end];
      return [
        MARGIN + STEP * (isRight ? LINES - 1 - x : x),
        MARGIN + STEP * (isBottom ? LINES - 1 - y : y),
      ];
    });
  }).flat();
}

/** How the pixels of a panel are chained, beginning at the dot. */
export function WiringPicture({ wiring }: { wiring: LedPanelWiring }) {
  const points = wiringPoints(wiring);
  const [first = [0, 0]] = points;
  return (
    <svg viewBox={`0 0 ${SIZE} ${SIZE}`} aria-hidden fill="none" role="presentation">
      <polyline
        points={points.join(' ')}
        stroke="currentcolor"
        strokeWidth="1.6"
        strokeLinejoin="round"
        strokeLinecap="round"
      />
      <circle cx={first[0]} cy={first[1]} r="2.6" fill="currentcolor" />
    </svg>
  );
}
