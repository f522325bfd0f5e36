/*
 * Makes the manuals of the maker's site: a catalogue, a page for each kind of strip, and the
 * pictures and text that these link to. The place of a strip in the list is also the number of its
 * picture, from which picture builds the path and by which manualFile finds the drawing again.
 * Drawings and marks share the same measures, so a mark lands on the wire it is meant for.
 */
import type { Json } from './Account';

/**
 * The size of the drawing's own coordinates. deviceManual gives the same numbers as the picture's
 * size, so offsets of marks can be counted in them.
 */
const WIDTH = 360;
const HEIGHT = 240;

/** What can hang on a controller, in the order in which the app numbers kinds of lights. */
const strips = [
  { name: 'Strips of one color', wires: ['V+', 'V-'] },
  { name: 'Strips of two whites', wires: ['V+', 'CW', 'WW'] },
  { name: 'RGB strips', wires: ['V+', 'R', 'G', 'B'] },
  { name: 'RGBW strips', wires: ['V+', 'R', 'G', 'B', 'W'] },
  { name: 'Strips with pixels', wires: ['V+', 'DAT', 'GND'] },
];

/**
 * By the letters on the clamps. V+, V- and GND have no entry and are drawn in the gray that
 * drawing falls back to.
 */
const colors: Readonly<Record<string, string>> = {
  R: '#e5484d',
  G: '#30a46c',
  B: '#3e63dd',
  W: '#d9d9e0',
  CW: '#b7d3ff',
  WW: '#ffc77d',
  DAT: '#12a594',
};

/**
 * The height of a wire, counted from 0. Five wires lie at 60, 94, 128, 162 and 196, within the
 * controller's box, which reaches from 30 to 210; a sixth at 230 would fall below it.
 */
const placeOf = (wire: number) => 60 + wire * 34;

/** A controller and its wires. */
function drawing(wires: readonly string[]): string {
  const lines = wires.map((name, wire) => {
    const y = placeOf(wire);
    return (
      `<path d="M150 ${y}H300" stroke="${colors[name] ?? '#80838d'}" stroke-width="7"/>` +
      `<text x="138" y="${y + 5}" text-anchor="end">${name}</text>`
    );
  });
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${WIDTH} ${HEIGHT}" ` +
    'font-family="sans-serif" font-size="14" fill="#fff">' +
    `<rect width="${WIDTH}" height="${HEIGHT}" rx="16" fill="#dbe7f5"/>` +
    '<rect x="50" y="30" width="100" height="180" rx="12" fill="#2a2f3a"/>' +
    `<rect x="300" y="30" width="24" height="180" rx="4" fill="#f7f7f9"/>${lines.join('')}</svg>`
  );
}

/**
 * FAQ stands for an address that manualFile fills in once the site is known. Only its first
 * occurrence is replaced, so the word must not appear earlier in the text.
 */
const wiring = `# Before you connect anything

Unplug the power supply. Then push each wire into the clamp that has its **letters**.

![The clamps](pictures/2.svg)

1. The strip and the power supply need the same voltage.
2. Wires that touch each other can end the strip.

More is told in [questions and answers](FAQ).
`;

/**
 * Without the site, so that manualFile can compare it with the path of a request; links put the
 * site in front.
 */
const picture = (strip: number) => `/manuals/pictures/${strip}.svg`;

/** The files that manuals are made of, by their paths. */
export function manualFile(path: string, site: string): string | undefined {
  if (path === '/manuals/wiring.md')
    return wiring.replace('FAQ', `${site}/corvalo/faq/version/8/default`);
  // An unknown path gives -1, where the list has nothing, so the result is undefined rather than a
  // drawing.
  const strip = strips.findIndex((_, index) => picture(index) === path);
  return strips[strip] && drawing(strips[strip].wires);
}

export const manualCatalogue = (site: string): Json => ({
  categories: [
    {
      title: 'Strips',
      manuals: [
        {
          version: 1,
          image: site + picture(4),
          title: 'Wi-Fi strip controller',
          description: 'Which wire goes where',
          pageUrl: 'route:///device/manual?device_model=18',
        },
        {
          version: 1,
          image: site + picture(2),
          title: 'Colors that are wrong',
          description: 'How to set them right',
          pageUrl: `${site}/corvalo/faq/version/8/default`,
        },
      ],
    },
    {
      title: 'Lamps',
      manuals: [
        {
          image: site + picture(0),
          title: 'Reading lamp',
          description: null,
          pageUrl: `${site}/corvalo/faq/version/8/default`,
        },
      ],
    },
  ],
});

/** One page for each kind of light. */
export const deviceManual = (site: string): Json => ({
  title: 'Connecting a strip',
  pages: strips.map(({ name, wires }, strip) => ({
    title: name,
    image: site + picture(strip),
    description: `Connect ${wires.join(', ')}, then plug the controller in.`,
    details: [
      {
        title: 'The clamps',
        image: { url: site + picture(strip), width: WIDTH, height: HEIGHT },
        description: 'Touch a place to learn more.',
        marks: [
          {
            // On the wires: the letters of the clamps stay legible.
            offsetX: 190,
            offsetY: placeOf(1),
            color: '#0f6fd1',
            imageRootPath: `${site}/manuals`,
            url: `markdown://${site}/manuals/wiring.md`,
          },
        ],
      },
    ],
  })),
});
