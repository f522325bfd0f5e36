/*
 * Holds the settings by which music drives a strip or a matrix, the records that a new
 * configuration starts from, and the layouts that turn them into bytes and back.
 * `musicConfigLayout` nests the mode layouts, which in turn nest those of segments and gradient
 * stops. Both lists of modes are kept and written whatever `kind` says, so changing the kind loses
 * neither.
 */
import type { Argb } from '../../base/color';
import {
  behind,
  counted,
  flag,
  type Layout,
  mapped,
  member,
  opaqueColor,
  sequence,
  u8,
  u16,
} from '../../base/layout';
import {
  AudioFreq,
  GradientAxis,
  LedPanelWiring,
  MusicType,
  SolidColorType,
} from '../enumerations';
import { type GradientStop, gradientStopLayout } from './Lfx';

/** How a strip or a matrix turns music into light, as its user has set it. */
export interface MusicConfig {
  kind: MusicType;
  matrixSize: { width: number; height: number };
  wiring: LedPanelWiring;
  stripModes: StripMusicMode[];
  matrixModes: MatrixMusicMode[];
}

export interface StripMusicMode {
  segments: StripMusicSegment[];
}

export interface StripMusicSegment {
  /** Tells the segments of a mode apart. */
  id: number;
  length: number;
  enabled: boolean;
  mode: number;
  band: AudioFreq;
  color: Argb;
}

export interface MatrixMusicMode {
  mode: number;
  color: Argb;
  colorType: SolidColorType;
  secondColor: Argb;
  gradientAxis: GradientAxis;
  gradient: GradientStop[];
}

/**
 * Gives id 0 on each call, so a second segment in the same mode needs another id.
 */
export function defaultStripSegment(): StripMusicSegment {
  return { id: 0, length: 60, enabled: true, mode: 1, band: 'full', color: 0xffff0000 };
}

export function defaultMatrixMode(): MatrixMusicMode {
  return {
    mode: 1,
    color: 0xffff0000,
    colorType: 'gradient',
    secondColor: 0xffff0000,
    gradientAxis: 'horizontal',
    gradient: [
      { position: 0, color: 0xffff0000 },
      { position: 255, color: 0xff0000ff },
    ],
  };
}

/**
 * Each mode comes from a factory call, because with one shared object an edit of one mode would
 * show in the other four.
 */
export function defaultMusicConfig(): MusicConfig {
  return {
    kind: 'strip',
    matrixSize: { width: 16, height: 16 },
    wiring: 'ltHorizBow',
    stripModes: Array.from({ length: 5 }, () => ({ segments: [defaultStripSegment()] })),
    matrixModes: Array.from({ length: 5 }, defaultMatrixMode),
  };
}

export const stripSegmentLayout: Layout<StripMusicSegment> = sequence({
  id: u8,
  length: u16,
  enabled: flag,
  mode: u8,
  band: member(AudioFreq, 'low'),
  color: opaqueColor,
});

/**
 * A mode read without segments gets a default one of length 60, so a mode that was read has at
 * least one. Writing leaves an empty list empty: it comes back as one segment.
 */
const stripModeLayout: Layout<StripMusicMode> = mapped(
  counted(stripSegmentLayout),
  (segments) => ({ segments: segments.length > 0 ? segments : [defaultStripSegment()] }),
  ({ segments }) => segments,
);

const matrixModeLayout: Layout<MatrixMusicMode> = behind(
  2,
  sequence({
    mode: u8,
    color: opaqueColor,
    colorType: member(SolidColorType, 'solid'),
    secondColor: opaqueColor,
    gradientAxis: member(GradientAxis, 'horizontal'),
    gradient: counted(gradientStopLayout),
  }),
);

export const musicConfigLayout: Layout<MusicConfig> = behind(
  1,
  sequence({
    kind: member(MusicType, 'strip'),
    matrixSize: sequence({ width: u8, height: u8 }),
    wiring: member(LedPanelWiring, 'ltHorizBow'),
    stripModes: counted(stripModeLayout),
    matrixModes: counted(matrixModeLayout),
  }),
);
