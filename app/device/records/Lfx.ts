import type { Argb } from '../../base/color';
import { counted, type Layout, opaqueColor, sequence, u8 } from '../../base/layout';
import type { LfxDirection, LfxMode } from '../enumerations';

/** What a port plays. */
export interface Lfx {
  isPlaying: boolean;
  /** 0 to 1. */
  brightness: number;
  /** 0 to 1. */
  whiteLightBrightness: number;
  solidColor: Argb;
  /** White levels of the solid modes, 0 to 255. */
  solidWhiteBri: number;
  solidColdWhiteBri: number;
  /** The number of the effect, scene, playlist or slot within its mode. */
  modeId: number;
  modeType: LfxMode;
  color: Argb;
  speed: number;
  pixelCount: number;
  direction: LfxDirection;
  rhythmSensitivity: number;
  /** White levels of the effects, 0 to 255. */
  whiteBri: number;
  coldWhiteBri: number;
  diy: DiyLfx;
  diyGradientLfx: DiyGradientLfx;
  secondary: Argb | undefined;
  tertiaryColor: Argb | undefined;
  gradientId: number | undefined;
  gradient: GradientStop[] | undefined;
}

export interface GradientStop {
  /** 0 to 255. */
  position: number;
  color: Argb;
}

/** Says that the stops themselves count, not the number of a stored gradient. */
export const OWN_GRADIENT = 255;

/** The colors that people have given to an effect. A light may remember them while it shows its own. */
export const ownGradientOf = ({
  gradientId,
  gradient = [],
}: Readonly<Lfx>): readonly GradientStop[] | undefined =>
  gradientId === OWN_GRADIENT && gradient.length > 1 ? gradient : undefined;

export interface DiyLfx {
  modeId: number;
  segments: DiyLfxSegment[];
}

export interface DiyLfxSegment {
  pixelCount: number | undefined;
  position: number | undefined;
  color: Argb;
}

export interface DiyGradientLfx {
  modeId: number;
  gradientColors: GradientStop[];
}

/** How the user's own colors of that kind move on a light, also while they aren't played. */
export function ownStyleIn({ diy, diyGradientLfx }: Lfx, mode: LfxMode): number | undefined {
  if (mode === 'diy') return diy.modeId;
  return mode === 'diyGradient' ? diyGradientLfx.modeId : undefined;
}

export function defaultDiyGradient(): DiyGradientLfx {
  return {
    modeId: 1,
    gradientColors: [
      { position: 0, color: 0xffff0000 },
      { position: 85, color: 0xffffff00 },
      { position: 170, color: 0xff00ff00 },
      { position: 255, color: 0xff00ffff },
    ],
  };
}

export function defaultLfx(): Lfx {
  return {
    isPlaying: true,
    brightness: 1,
    whiteLightBrightness: 0,
    solidColor: 0xffff0000,
    solidWhiteBri: 0,
    solidColdWhiteBri: 0,
    modeId: 1,
    modeType: 'regular',
    color: 0xffff0000,
    speed: 10,
    pixelCount: 60,
    direction: 'forward',
    rhythmSensitivity: 16,
    whiteBri: 0,
    coldWhiteBri: 0,
    diy: { modeId: 1, segments: [] },
    diyGradientLfx: defaultDiyGradient(),
    secondary: undefined,
    tertiaryColor: undefined,
    gradientId: undefined,
    gradient: undefined,
  };
}

export const gradientStopLayout: Layout<GradientStop> = sequence({
  position: u8,
  color: opaqueColor,
});

/** A segment of undefined length has no byte for it. */
const diySegmentLayout: Layout<DiyLfxSegment> = {
  read: (reader) => ({
    pixelCount: reader.u8(),
    position: undefined,
    color: opaqueColor.read(reader),
  }),
  write(writer, { pixelCount, color }) {
    if (pixelCount !== undefined) writer.u8(pixelCount);
    opaqueColor.write(writer, color);
  },
};

export const diyLfxLayout: Layout<DiyLfx> = sequence({
  modeId: u8,
  segments: counted(diySegmentLayout),
});

export const diyGradientLayout: Layout<DiyGradientLfx> = sequence({
  modeId: u8,
  gradientColors: counted(gradientStopLayout),
});
