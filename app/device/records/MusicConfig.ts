import type { Argb } from '../../base/colour';
import type {
  AudioFreq,
  GradientAxis,
  LedPanelWiring,
  MusicType,
  SolidColorType,
} from '../enumerations';
import type { GradientStop } from './Lfx';

/** How a tarnel controller turns music into light. */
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
