/**
 * Draws a picture of a controller from nothing but the number in its path, so the same path gives
 * the same picture each time. The number picks the body, the shape and the hue by remainders,
 * while a few numbers have a drawing of their own. A drawing is a piece of SVG that modelPicture
 * wraps; although the path ends in .png, the result is SVG text.
 */
const PATH = /^\/corvalo\/img\/models\/(\d+)\.png$/;

/**
 * The face fills the case, the edge outlines it, and the ink writes the number, so ink and face
 * have to contrast.
 */
const bodies = [
  { face: '#f3f4f8', edge: '#c5cad6', ink: '#5b6272' },
  { face: '#2d323e', edge: '#14171e', ink: '#aab2c3' },
  { face: '#9aa3b5', edge: '#6d7689', ink: '#ffffff' },
];
/**
 * The controllers ask for two to five cables, so five colors are enough; cables would silently
 * draw fewer if asked for more.
 */
const wires = ['#e5484d', '#30a46c', '#3e63dd', '#ffffff', '#ffc77d'];

/**
 * Gives elements without the svg around them, in coordinates of 120 by 90. A drawing that shows no
 * number just leaves out that parameter.
 */
type Draw = (body: (typeof bodies)[number], color: string, number: number) => string;

/**
 * The x is the middle of the number, so short and long numbers both stay centered.
 */
const label = (x: number, y: number, ink: string, number: number) =>
  `<text x="${x}" y="${y}" fill="${ink}" text-anchor="middle">${number}</text>`;

/**
 * Callers put these before the case, which then covers the ends that begin just inside it.
 */
const cables = (count: number, x: number, y: number) =>
  wires
    .slice(0, count)
    .map((wire, at) => {
      // Spreads the cables evenly around y, 6 apart: three of them around 45 begin at 39, 45 and
      // 51.
      const from = y + (at - (count - 1) / 2) * 6;
      // The curve is relative to its start and ends at x 116 wherever it begins. Half of the
      // distance from 45 is added on the way, so the cables fan out: one from 39 ends at 36, one
      // from 51 at 54.
      return `<path d="M${x} ${from}q14 0 ${116 - x} ${(from - 45) * 0.5}" stroke="${wire}" stroke-width="3.4" fill="none"/>`;
    })
    .join('');

/** Controllers of all shapes, so that nobody takes one for another. */
const controllers: readonly Draw[] = [
  ({ face, edge, ink }, color, number) =>
    `${cables(2 + (number % 4), 72, 45)}
    <rect x="14" y="12" width="60" height="66" rx="10" fill="${face}" stroke="${edge}" stroke-width="2"/>
    <circle cx="44" cy="32" r="7" fill="${color}"/>${label(44, 62, ink, number)}`,
  ({ face, edge, ink }, color, number) =>
    `${cables(2 + (number % 3), 92, 45)}
    <rect x="6" y="30" width="88" height="30" rx="8" fill="${face}" stroke="${edge}" stroke-width="2"/>
    <rect x="14" y="38" width="5" height="14" rx="2.5" fill="${color}"/>${label(54, 50, ink, number)}`,
  ({ face, edge, ink }, color, number) =>
    `${cables(2 + (number % 4), 80, 48)}
    <circle cx="50" cy="45" r="35" fill="${face}" stroke="${edge}" stroke-width="2"/>
    <circle cx="50" cy="45" r="26" fill="none" stroke="${color}" stroke-width="4"/>${label(50, 50, ink, number)}`,
  ({ face, edge, ink }, color, number) =>
    `<path d="M2 45h116" stroke="${edge}" stroke-width="6"/>
    <rect x="26" y="24" width="68" height="42" rx="21" fill="${face}" stroke="${edge}" stroke-width="2"/>
    <circle cx="42" cy="45" r="5" fill="${color}"/>${label(66, 50, ink, number)}`,
  ({ face, edge, ink }, color, number) =>
    `<path d="M24 40V8M92 40V8" stroke="${edge}" stroke-width="6" stroke-linecap="round"/>
    <rect x="12" y="34" width="92" height="44" rx="8" fill="${face}" stroke="${edge}" stroke-width="2"/>
    <path d="M20 70h76" stroke="${color}" stroke-width="4" stroke-linecap="round"/>${label(58, 58, ink, number)}`,
];

/**
 * Two upright bars, each on a foot; the 7 is half the width of a bar and centers the foot below
 * it.
 */
const bars: Draw = ({ edge }, color) =>
  [34, 74]
    .map(
      (x) => `<rect x="${x}" y="6" width="14" height="74" rx="7" fill="${color}" stroke="${edge}"/>
      <ellipse cx="${x + 7}" cy="82" rx="15" ry="4" fill="${edge}"/>`,
    )
    .join('');

/** What is no plain controller. */
const others: Readonly<Record<number, Draw>> = {
  24: bars,
  26: bars,
  25: ({ face, edge }, color) =>
    `<path d="M46 30 30 4h60L74 30zM46 60 30 86h60L74 60z" fill="${color}" opacity=".5"/>
    <rect x="42" y="24" width="36" height="42" rx="8" fill="${face}" stroke="${edge}" stroke-width="2"/>`,
  // The dashed ring of color lies on a wider one with the same radius, so the edge shows on both
  // sides and in the gaps.
  28: ({ edge }, color) =>
    `<circle cx="60" cy="45" r="34" fill="none" stroke="${edge}" stroke-width="14"/>
    <circle cx="60" cy="45" r="34" fill="none" stroke="${color}" stroke-width="6" stroke-dasharray="5 6"/>`,
  158: ({ edge }, color) =>
    `<rect x="10" y="8" width="100" height="72" rx="6" fill="#171a21" stroke="${edge}" stroke-width="2"/>
    <path d="M20 24h80M20 38h80M20 52h80M20 66h80" stroke="${color}" stroke-width="7" stroke-dasharray="7 5"/>`,
};

/** A controller as the maker shows it, by the path of its picture. */
export function modelPicture(path: string): string | undefined {
  // A path that doesn't fit becomes NaN, which finds neither a body nor a drawing, so the check
  // below returns undefined.
  const number = Number(PATH.exec(path)?.[1] ?? Number.NaN);
  // The body changes after every five numbers, while the five shapes take turns, so 15 numbers in
  // a row differ in body or shape. Number 18 gets the first body, as 3 % 3 is 0, and the fourth
  // shape, as 18 % 5 is 3.
  const body = bodies[Math.floor(number / 5) % bodies.length];
  const draw = others[number] ?? controllers[number % controllers.length];
  if (!body || !draw) return undefined;
  // As 47 and 360 share no divisor, 360 numbers in a row all get different hues, and neighbors lie
  // far apart: 18 gives 846 % 360, which is 126, and 19 gives 173.
  const color = `hsl(${(number * 47) % 360} 85% 55%)`;
  return (
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 120 90" ' +
    `font-family="sans-serif" font-size="15" font-weight="600">${draw(body, color, number)}</svg>`
  );
}
