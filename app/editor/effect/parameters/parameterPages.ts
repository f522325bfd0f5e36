/*
 * Builds the pages of controls for a ready animation. The table `pages` has a function for each
 * name with something to set, which reads the present parameters and gives pages of rows. Each row
 * holds its current value and a `change` that turns a new one into an object with just the
 * settings concerned, under the animation's own keys. Nothing here keeps state or alters the
 * animation, so the pages have to be built again to show a change. `parameterPages` looks up the
 * name and passes the parameters and the panel's size on.
 */
import type { LedSize } from '../../../base/leds';
import {
  AnimationIcon,
  AxesIcon,
  CircleIcon,
  ColorIcon,
  CubeIcon,
  DownIcon,
  DownLeftIcon,
  DownRightIcon,
  type IconComponent,
  LeftIcon,
  LengthIcon,
  PanelLayoutIcon,
  PyramidIcon,
  ResizeIcon,
  RightIcon,
  RunBackwardIcon,
  RunForwardIcon,
  SaturationIcon,
  ShapeIcon,
  SmileyIcon,
  StopIcon,
  TurnIcon,
  UpIcon,
  UpLeftIcon,
  UpRightIcon,
  ZoomIcon,
} from '../../../common/icon/icons';
import type { TextKey } from '../../../l10n/messages';
import type { Animation, AnimationName, AnimationOf } from '../../../panel/animations/animations';
import type { FadeParams } from '../../../panel/animations/creative/fades';
import type { SpectrumParams } from '../../../panel/animations/creative/spectrumBars';
import type { TwoColorParams } from '../../../panel/animations/creative/twoColors';
import {
  type Choice,
  choice,
  colorRow,
  type ParameterPage,
  type Row,
  shapeChoice,
  slider,
  switchedSpeed,
  toggle,
} from './rows';
import { FilledCircleIcon, FilledSquareIcon } from './shapeIcons';

/**
 * Ties a page function to the parameters of one animation, so that reading a wrong key doesn't
 * compile. What `change` returns is a plain `object`, whose keys the types don't check; the test
 * compares them with the animation's parameters.
 */
type SettingsOf<Name extends AnimationName> = AnimationOf<Name>['parameters'];

const page = (icon: IconComponent, label: TextKey, ...rows: Row[]): ParameterPage => ({
  icon,
  label,
  rows,
});

/** The icon of such a page shows what is chosen. */
function choicePage<Value>(
  label: TextKey,
  value: Value,
  choices: readonly Choice<Value>[],
  change: (value: Value) => object,
): ParameterPage {
  // `ShapeIcon` is used when no choice has this value or the one found has no icon. With a
  // direction of `left`, the page gets `LeftIcon`.
  const chosen = choices.find((each) => each.value === value)?.icon ?? ShapeIcon;
  return page(chosen, label, choice(label, value, choices, change));
}

/**
 * Writes under the key `color`, so it fits only animations with a parameter of that name. Those
 * with differently named colors need rows of their own, as in `twoColors`.
 */
const colorPage = (color: number): ParameterPage =>
  page(
    ColorIcon,
    'color',
    colorRow(color, (changed) => ({ color: changed })),
  );

/**
 * The two rows change separate settings: turning random colors on leaves `color` as it was, so it
 * is still there when they are turned off again.
 */
const randomColorPage = (p: { color: number; useRandomColor: boolean }): ParameterPage =>
  page(
    ColorIcon,
    'color',
    toggle('randomColor', p.useRandomColor, (useRandomColor) => ({ useRandomColor })),
    colorRow(p.color, (color) => ({ color })),
  );

/**
 * Both need an icon, because `choicePage` shows that of the chosen one on the page itself.
 */
const motions: readonly Choice<FadeParams['motionDirection']>[] = [
  { value: 'forward', label: 'forward', icon: RunForwardIcon },
  { value: 'backward', label: 'backward', icon: RunBackwardIcon },
];

/**
 * `value` is what the animation stores, `label` only the key of the text, and the two may differ:
 * `rgb` is shown as `allColors` and `half` as `halfOfColors`. None has an icon, so the page that
 * shows them brings a fixed one.
 */
const palettes: readonly Choice<FadeParams['colorScheme']>[] = [
  { value: 'red', label: 'red' },
  { value: 'green', label: 'green' },
  { value: 'blue', label: 'blue' },
  { value: 'rgb', label: 'allColors' },
  { value: 'white', label: 'white' },
  { value: 'half', label: 'halfOfColors' },
];

/**
 * Used by Falling Object directly and by Wave through `waySides`, so an entry added here appears
 * for both.
 */
const sides: readonly Choice<SettingsOf<'Falling Object'>['direction']>[] = [
  { value: 'top', label: 'directionTop', icon: UpIcon },
  { value: 'bottom', label: 'directionBottom', icon: DownIcon },
  { value: 'left', label: 'directionLeft', icon: LeftIcon },
  { value: 'right', label: 'directionRight', icon: RightIcon },
];

/**
 * Wave takes the corners too. Spreading `sides` compiles only as long as each of them is also a
 * direction of Wave.
 */
const waySides: readonly Choice<SettingsOf<'Wave'>['direction']>[] = [
  ...sides,
  { value: 'topLeft', label: 'topLeft', icon: UpLeftIcon },
  { value: 'topRight', label: 'topRight', icon: UpRightIcon },
  { value: 'bottomLeft', label: 'bottomLeft', icon: DownLeftIcon },
  { value: 'bottomRight', label: 'bottomRight', icon: DownRightIcon },
];

/**
 * Works in two steps: the patterns are given once, when the table is built, and the parameters
 * each time pages are asked for. Without patterns, as for `Fade`, the pattern page is left out and
 * direction, colors and zoom remain; `Scrolling Fade` has four pages.
 */
const fade =
  (...patterns: Choice<FadeParams['pattern']>[]) =>
  (p: FadeParams): ParameterPage[] => [
    ...(patterns.length > 0
      ? [
          page(
            ShapeIcon,
            'pattern',
            choice('pattern', p.pattern, patterns, (pattern) => ({ pattern })),
          ),
        ]
      : []),
    choicePage('direction', p.motionDirection, motions, (motionDirection) => ({ motionDirection })),
    page(
      ColorIcon,
      'colors',
      choice('colors', p.colorScheme, palettes, (colorScheme) => ({ colorScheme })),
    ),
    page(
      ZoomIcon,
      'zoom',
      slider('zoom', p.zoom, [1, 180], (zoom) => ({ zoom })),
    ),
  ];

/**
 * Stands in the table as it is for all animations whose two colors are called `primaryColor` and
 * `secondaryColor`. Each color has a page to itself, and changing one leaves the other alone.
 */
const twoColors = (p: TwoColorParams): ParameterPage[] => [
  page(
    ColorIcon,
    'firstColor',
    colorRow(p.primaryColor, (primaryColor) => ({ primaryColor })),
  ),
  page(
    SaturationIcon,
    'secondColor',
    colorRow(p.secondaryColor, (secondaryColor) => ({ secondaryColor })),
  ),
];

/**
 * The table wants a function of the parameters, while `colorPage` takes a bare color, so this
 * picks it out.
 */
const spectrum = ({ color }: SpectrumParams): ParameterPage[] => [colorPage(color)];

/**
 * The panel's size is there for ranges that end at its edge, as with Knight Rider. Functions that
 * don't need it leave the second parameter out.
 */
type PagesOf<Name extends AnimationName> = (
  parameters: SettingsOf<Name>,
  panel: LedSize,
) => readonly ParameterPage[];

/** What can be set about each ready animation, besides its speed. Others have tools of their own. */
const pages: { readonly [Name in AnimationName]?: PagesOf<Name> } = {
  'Expanding Object': (p) => [
    page(
      ShapeIcon,
      'shape',
      slider('shapeCount', p.count, [1, 16], (count) => ({ count })),
      shapeChoice(
        p.shape,
        [
          { value: 'filledCircle', label: 'filledCircle', icon: FilledCircleIcon },
          { value: 'outlinedCircle', label: 'circle', icon: CircleIcon },
          { value: 'filledSquare', label: 'filledSquare', icon: FilledSquareIcon },
          { value: 'outlinedSquare', label: 'square', icon: StopIcon },
          { value: 'smiley', label: 'smiley', icon: SmileyIcon },
        ],
        (shape) => ({ shape }),
      ),
    ),
    page(ResizeIcon, 'shapeSize', {
      kind: 'range',
      label: 'shapeSize',
      value: [p.beginSize, p.endSize],
      range: [4, 32],
      // One control writes two settings, in the order in which `value` lists them: a pair of 8 and
      // 20 becomes a `beginSize` of 8 and an `endSize` of 20. Both are written even if only one
      // end has moved.
      change: ([beginSize, endSize]) => ({ beginSize, endSize }),
    }),
    randomColorPage(p),
  ],
  Fade: fade(),
  'Circle Fade': fade(),
  'Diamond Fade': fade(),
  'Hyper Fade': fade(),
  'Plasma Fade': fade(),
  'Scrolling Fade': fade(
    { value: 'vertical', label: 'vertical' },
    { value: 'horizontal', label: 'horizontal' },
  ),
  'Symmetric Fade': fade(
    { value: 'horizontalSymmetry', label: 'horizontalSymmetry' },
    { value: 'verticalSymmetry', label: 'verticalSymmetry' },
  ),
  'Diagonally Fade': fade(
    { value: 'diagonalLeft', label: 'leftDiagonal' },
    { value: 'diagonalRight', label: 'rightDiagonal' },
  ),
  'Fading Pixel': (p) => [
    page(
      PanelLayoutIcon,
      'magnitude',
      slider('magnitude', p.magnitude, [1, 50], (magnitude) => ({ magnitude })),
    ),
    randomColorPage(p),
  ],
  'Falling Object': (p) => [
    page(
      LengthIcon,
      'lineLength',
      slider('lineLength', p.lineLength, [1, 50], (lineLength) => ({ lineLength })),
    ),
    page(
      PanelLayoutIcon,
      'lineNumberMagnitude',
      slider('lineNumberMagnitude', p.magnitude, [1, 100], (magnitude) => ({ magnitude })),
    ),
    choicePage('direction', p.direction, sides, (direction) => ({ direction })),
    randomColorPage(p),
  ],
  // The key in `change` decides what is set, not the label: `speedOfChange` writes `changeSpeed`,
  // and `maxStartIntensity` writes `intensity`.
  Fire: (p) => [
    page(
      AnimationIcon,
      'adjust',
      slider('speedOfChange', p.changeSpeed, [1, 50], (changeSpeed) => ({ changeSpeed })),
      slider('maxStartIntensity', p.intensity, [50, 99], (intensity) => ({ intensity })),
    ),
  ],
  // The intensity can be moved only while `randomDistortion` is on, and keeps its value meanwhile.
  // The switch changes nothing but its own flag; the slider is freed when the pages are next built
  // from the new parameters.
  Fractal: (p) => [
    page(
      AnimationIcon,
      'adjust',
      toggle('randomDistortion', p.randomDistortion, (randomDistortion) => ({ randomDistortion })),
      slider(
        'distortionIntensity',
        p.distortionIntensity,
        [2, 300],
        (distortionIntensity) => ({ distortionIntensity }),
        !p.randomDistortion,
      ),
    ),
  ],
  // Three sliders here stand for two settings each. `spacing` shows `horizSpacing` but writes both
  // directions: with 5 and 9 stored it shows 5, and moving it to 12 makes both 12. The two made by
  // `switchedSpeed` join a flag and a speed: with the flag off and a speed of 7 they show 0,
  // moving to 3 gives `true` and 3, and moving to 0 gives `false` and 1, so the stored speed never
  // falls below 1 through them.
  Grid: (p) => [
    page(
      ShapeIcon,
      'shape',
      shapeChoice(
        p.shape,
        [
          { value: 'outlinedOval', label: 'circle', icon: CircleIcon },
          { value: 'filledOval', label: 'filledCircle', icon: FilledCircleIcon },
          { value: 'outlinedRectangle', label: 'square', icon: StopIcon },
          { value: 'filledRectangle', label: 'filledSquare', icon: FilledSquareIcon },
        ],
        (shape) => ({ shape }),
      ),
      slider('strokeWidth', p.shapeStrokeWidth, [1, 15], (shapeStrokeWidth) => ({
        shapeStrokeWidth,
      })),
    ),
    page(
      ResizeIcon,
      'shapeSize',
      slider('width', p.cellWidth, [4, 50], (cellWidth) => ({ cellWidth })),
      slider('height', p.cellHeight, [4, 50], (cellHeight) => ({ cellHeight })),
      slider('spacing', p.horizSpacing, [4, 30], (spacing) => ({
        horizSpacing: spacing,
        vertSpacing: spacing,
      })),
    ),
    page(
      ZoomIcon,
      'zoom',
      switchedSpeed(
        'zoomSpeed',
        { isOn: p.zoomable, speed: p.zoomSpeed },
        (zoomable, zoomSpeed) => ({ zoomable, zoomSpeed }),
      ),
      {
        kind: 'range',
        label: 'zoomRange',
        value: [p.minZoom, p.maxZoom],
        range: [10, 400],
        // The names must stand in the same order as in `value` above, or the smallest and the
        // largest zoom would change places with each movement.
        change: ([minZoom, maxZoom]) => ({ minZoom, maxZoom }),
      },
    ),
    page(
      TurnIcon,
      'rotationAngle',
      switchedSpeed(
        'autorotationSpeed',
        { isOn: p.rotatable, speed: p.rotationSpeed },
        (rotatable, rotationSpeed) => ({ rotatable, rotationSpeed }),
      ),
      slider('rotationAngle', p.rotationAngle, [0, 360], (rotationAngle) => ({ rotationAngle })),
    ),
    randomColorPage(p),
  ],
  'Knight Rider': (p, { width, height }) => [
    page(
      LengthIcon,
      'width',
      slider('width', p.lineLength, [1, width], (lineLength) => ({ lineLength })),
    ),
    page(
      PanelLayoutIcon,
      'height',
      slider('height', p.lineCount, [1, height], (lineCount) => ({ lineCount })),
    ),
    colorPage(p.color),
  ],
  'Meta Ball': (p) => [
    page(
      PanelLayoutIcon,
      'ballCount',
      slider('ballCount', p.ballCount, [1, 50], (ballCount) => ({ ballCount })),
    ),
    page(
      ResizeIcon,
      'ballRadius',
      slider('ballRadius', p.ballDiameter, [1, 40], (ballDiameter) => ({ ballDiameter })),
    ),
    randomColorPage(p),
  ],
  // Width and height are separate settings, so a cell needn't be as high as it is wide.
  // `ParameterRow` recognizes these two labels and shows the numbers as pixels.
  Plasma: (p) => [
    page(
      ResizeIcon,
      'shapeSize',
      slider('width', p.cellWidth, [1, 20], (cellWidth) => ({ cellWidth })),
      slider('height', p.cellHeight, [1, 20], (cellHeight) => ({ cellHeight })),
    ),
  ],
  'Random Pixel': (p) => [
    colorPage(p.color),
    page(
      SaturationIcon,
      'colors',
      toggle('randomRed', p.randomRed, (randomRed) => ({ randomRed })),
      toggle('randomGreen', p.randomGreen, (randomGreen) => ({ randomGreen })),
      toggle('randomBlue', p.randomBlue, (randomBlue) => ({ randomBlue })),
    ),
  ],
  '3D Object': (p) => [
    page(
      CubeIcon,
      'shape',
      shapeChoice(
        p.shape,
        [
          { value: 'cube', label: 'cube', icon: CubeIcon },
          { value: 'pyramide3', label: 'threeSidedPyramid', icon: PyramidIcon },
          { value: 'pyramide4', label: 'fourSidedPyramid', icon: PyramidIcon },
        ],
        (shape) => ({ shape }),
      ),
      slider('shapeSize', p.size, [5, 100], (size) => ({ size })),
    ),
    page(
      AxesIcon,
      'position',
      slider('offsetX', p.offsetX, [-50, 50], (offsetX) => ({ offsetX })),
      slider('offsetY', p.offsetY, [-50, 50], (offsetY) => ({ offsetY })),
      slider('offsetZ', p.offsetZ, [-50, 50], (offsetZ) => ({ offsetZ })),
    ),
    page(
      ZoomIcon,
      'zoom',
      slider('zoomX', p.zoomX, [1, 200], (zoomX) => ({ zoomX })),
      slider('zoomY', p.zoomY, [1, 200], (zoomY) => ({ zoomY })),
      slider('zoomZ', p.zoomZ, [1, 200], (zoomZ) => ({ zoomZ })),
    ),
    page(
      TurnIcon,
      'rotationAngle',
      slider('projectionAngleX', p.projectionAngleXz, [80, 140], (projectionAngleXz) => ({
        projectionAngleXz,
      })),
      slider('projectionAngleY', p.projectionAngleYz, [80, 140], (projectionAngleYz) => ({
        projectionAngleYz,
      })),
    ),
    colorPage(p.color),
  ],
  // The slider labelled `waveWidth` writes `waveLength`. The three switches are flags of their
  // own, so they can be on in any combination, or all off, and none of them touches `color`.
  Wave: (p) => [
    choicePage('direction', p.direction, waySides, (direction) => ({ direction })),
    page(
      LengthIcon,
      'waveWidth',
      slider('waveWidth', p.waveLength, [1, 800], (waveLength) => ({ waveLength })),
    ),
    colorPage(p.color),
    page(
      SaturationIcon,
      'colors',
      toggle('waveRed', p.changeRed, (changeRed) => ({ changeRed })),
      toggle('waveGreen', p.changeGreen, (changeGreen) => ({ changeGreen })),
      toggle('waveBlue', p.changeBlue, (changeBlue) => ({ changeBlue })),
    ),
  ],
  Ripple: twoColors,
  'Quarter Ripple': twoColors,
  'Smooth Noise': twoColors,
  'Spring Water': twoColors,
  Bloop: twoColors,
  Fireworks: twoColors,
  'Water Drop': twoColors,
  Windmill: twoColors,
  Wipe: twoColors,
  'Soft Wipe': twoColors,
  'Pac-Man': twoColors,
  'Spectrum Histogram': spectrum,
  'Centered Spectrum Histogram': spectrum,
};

/** None for animations that have nothing to set but their speed. */
export function parameterPages(animation: Animation, panel: LedSize): readonly ParameterPage[] {
  // Answered before the lookup, so the table needs no entry for it.
  if (animation.name === 'Empty') return [];
  // Each name has parameters of its own, which the types of a table can't tell.
  const pagesOf = pages[animation.name] as PagesOf<never> | undefined;
  // A name without an entry gives `undefined`, which becomes an empty list, so callers can go
  // through the result without a check. The casts to `never` switch off the type check between
  // function and parameters; they match because name and parameters come from the same animation.
  return pagesOf?.(animation.parameters as never, panel) ?? [];
}
