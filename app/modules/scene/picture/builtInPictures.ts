/*
 * Builds the scene pictures that come with the app from drawings and hand-placed areas of light.
 * Small helpers make the areas, and `place` joins them with a drawing into a single and a dual
 * layer. The finished pictures go into a list to choose from and a longer one for lookup by id,
 * while the one for built-in lights is in neither.
 */
import type { Argb } from '../../../base/color';
import { messages } from '../../../l10n/messages';
import type { LightArea } from '../../../light/picture/strip/paintPlace';
import christmas from './drawings/christmas.svg';
import eaves from './drawings/eaves.svg';
import esports from './drawings/esports.svg';
import lightBars from './drawings/lightBars.svg';
import livingRoom from './drawings/livingRoom.svg';
import type { SceneLayer, ScenePicture } from './ScenePicture';

type Box = readonly [left: number, top: number, right: number, bottom: number];

/**
 * Coordinates are in the 750 by 480 units of the layers. What `further` names wins over the
 * defaults, as it is spread last.
 */
const run = ([left, top, right, bottom]: Box, further: Partial<LightArea> = {}): LightArea => ({
  left,
  top,
  right,
  bottom,
  angle: 0,
  pixelCount: 60,
  shape: 'rectangle',
  isWhite: false,
  ...further,
});

/**
 * A square around the center, which may reach beyond the drawing: 640, 244 with a radius of 150
 * spans 490 to 790 across, 40 past the right edge.
 */
const lamp = (x: number, y: number, radius: number): LightArea =>
  run([x - radius, y - radius, x + radius, y + radius], { shape: 'glow', isWhite: true });

/** The strip lights the place; where there is white light as well, it is that of the lamps. */
function place(
  image: string,
  /** Of what is lit, while the strip is dark. */
  placeholder: Argb,
  runs: readonly LightArea[],
  lamps: readonly LightArea[] = [],
) {
  const strip = runs.map((area) => ({ ...area, placeholder }));
  const single: SceneLayer = { width: 750, height: 480, image, areas: strip };
  // The fragment gives the same drawing an address of its own, so that SceneView doesn't take one
  // layer for loaded because the other is. As the lamps come last, the first area, whose pixel
  // count SceneView reads, remains one of the strip.
  const dual = { ...single, image: `${image}#lamps`, areas: [...strip, ...lamps] };
  // Without lamps both layers are one object with no white area, and a light with both kinds shows
  // one look everywhere.
  return { single, dual: lamps.length > 0 ? dual : single };
}

const livingRoomPicture: ScenePicture = {
  imageId: 0,
  // A function, so that the text is looked up when it is needed and not when this module loads.
  title: () => messages.livingRoom,
  ...place(livingRoom, 0xff1d2233, [run([0, 0, 750, 480])], [lamp(640, 244, 150)]),
};

/** The pictures that people can choose. */
export const offeredPictures: readonly ScenePicture[] = [
  livingRoomPicture,
  {
    imageId: 1,
    title: () => messages.eavesLight,
    ...place(
      eaves,
      0xff222a41,
      [
        run([0, 0, 375, 480], { stretch: [0, 0.5] }),
        run([375, 0, 750, 480], { stretch: [0.5, 1] }),
      ],
      [lamp(375, 320, 90)],
    ),
  },
  {
    imageId: 2,
    title: () => messages.christmas,
    ...place(
      christmas,
      0xff1c2228,
      [run([195, 90, 555, 450], { angle: 90 })],
      [lamp(640, 214, 110)],
    ),
  },
];

const builtInPictures: readonly ScenePicture[] = [
  ...offeredPictures,
  {
    imageId: 181,
    title: () => messages.esports,
    ...place(esports, 0xff191d2b, [run([0, 0, 750, 480])]),
  },
];

/**
 * Id 0 leads to the living room, though the light bars carry it too, since they aren't in the
 * list. For an unknown id, undefined sends `pictureOf` on to the downloaded pictures.
 */
export const builtInPicture = (id: number): ScenePicture | undefined =>
  builtInPictures.find(({ imageId }) => imageId === id);

/** Stands in for what isn't there. */
export const usualPicture = livingRoomPicture;

/** Of lights whose maker has built them in. */
export const lightBarsPicture: ScenePicture = {
  imageId: 0,
  title: () => messages.esports,
  ...place(
    lightBars,
    0xff1a1e2c,
    [0, 375].map((left) => run([left, 65, left + 375, 440], { angle: -90, pixelCount: 20 })),
  ),
};
