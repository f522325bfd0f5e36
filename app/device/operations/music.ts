import { encode } from '../../base/layout';
import {
  GradientAxis,
  LedPanelWiring,
  MusicType,
  SolidColorType,
  SoundSourceType,
} from '../enumerations';
import {
  type MatrixMusicMode,
  type MusicConfig,
  type StripMusicMode,
  type StripMusicSegment,
  stripSegmentLayout,
} from '../records/MusicConfig';
import { rgbBytes } from './bytes';
import { stopBytes } from './favorites';
import type { OperationContext, OperationTable } from './Operation';
import { type Edit, edit } from './PendingChanges';

function musicConfigOf({ device }: OperationContext): MusicConfig | undefined {
  return device.config.tarnel?.musicConfig;
}

function stripModeOf(context: OperationContext, modeIndex: number): StripMusicMode | undefined {
  return musicConfigOf(context)?.stripModes[modeIndex];
}

function editMatrixMode(
  context: OperationContext,
  modeIndex: number,
  values: Partial<MatrixMusicMode>,
): Edit[] {
  const mode = musicConfigOf(context)?.matrixModes[modeIndex];
  return mode ? [edit(mode, values)] : [];
}

const segmentBytes = (segment: StripMusicSegment) => encode(stripSegmentLayout, segment);

export const musicOperations: OperationTable<
  | 'setSoundSource'
  | 'setSensitivity'
  | 'sendSpectrum'
  | 'setMusicType'
  | 'addStripMusicSegment'
  | 'updateStripMusicSegment'
  | 'delStripMusicSegment'
  | 'setMatrixMusicMode'
  | 'setMatrixMusicDotColor'
  | 'setMatrixMusicColColorType'
  | 'setMatrixMusicColColor'
  | 'setMatrixMusicColGradientColor'
> = {
  setSoundSource: (_, soundSourceType) => ({
    command: 'setSoundSource',
    args: [SoundSourceType.codeOf(soundSourceType)],
    lights: { soundSourceType },
    everyPort: true,
  }),

  setSensitivity: (_, rhythmSensitivity) => ({
    command: 'setSensitivity',
    args: [rhythmSensitivity],
    lfx: { rhythmSensitivity },
    everyPort: true,
  }),

  sendSpectrum: ({ linkKind }, frame) =>
    linkKind === undefined || linkKind === 'remote' || linkKind === 'bleMesh'
      ? undefined
      : { command: 'sendSpectrum', args: frame },

  setMusicType(context, kind, size, wiring) {
    const music = musicConfigOf(context);
    const matrixSize = { width: Math.trunc(size.width), height: Math.trunc(size.height) };
    return {
      command: 'setMusicType',
      args: [
        MusicType.codeOf(kind),
        matrixSize.width,
        matrixSize.height,
        LedPanelWiring.codeOf(wiring),
      ],
      edits: music ? [edit(music, { kind, matrixSize, wiring })] : [],
    };
  },

  addStripMusicSegment(context, modeIndex, segment) {
    const mode = stripModeOf(context, modeIndex);
    return {
      command: 'addStripMusicSegment',
      args: [modeIndex, ...segmentBytes(segment)],
      edits: mode ? [edit(mode, { segments: [...mode.segments, segment] })] : [],
      replacedBy: 'none',
    };
  },

  /** Leaves a controller alone that has no such segment. */
  updateStripMusicSegment(context, modeIndex, segment) {
    const mode = stripModeOf(context, modeIndex);
    if (!mode?.segments.some(({ id }) => id === segment.id)) return undefined;
    const segments = mode.segments.map((old) => (old.id === segment.id ? segment : old));
    return {
      command: 'updateStripMusicSegment',
      args: [modeIndex, ...segmentBytes(segment)],
      edits: [edit(mode, { segments })],
      replacedBy: { item: modeIndex * 256 + segment.id },
    };
  },

  delStripMusicSegment(context, modeIndex, remainingIds) {
    const mode = stripModeOf(context, modeIndex);
    const gone = mode?.segments.find(({ id }) => !remainingIds.includes(id));
    if (!mode || !gone) return undefined;
    return {
      command: 'delStripMusicSegment',
      args: [modeIndex, remainingIds.length, ...remainingIds],
      edits: [edit(mode, { segments: mode.segments.filter((segment) => segment !== gone) })],
      replacedBy: 'none',
    };
  },

  setMatrixMusicMode: (context, modeIndex, mode) => ({
    command: 'setMatrixMusicMode',
    args: [modeIndex, mode],
    edits: editMatrixMode(context, modeIndex, { mode }),
    replacedBy: { item: modeIndex },
  }),

  setMatrixMusicDotColor: (context, modeIndex, color) => ({
    command: 'setMatrixMusicDotColor',
    args: [modeIndex, ...rgbBytes(color)],
    edits: editMatrixMode(context, modeIndex, { color }),
    replacedBy: { item: modeIndex },
  }),

  setMatrixMusicColColorType: (context, modeIndex, colorType) => ({
    command: 'setMatrixMusicColColorType',
    args: [modeIndex, SolidColorType.codeOf(colorType)],
    edits: editMatrixMode(context, modeIndex, { colorType }),
    replacedBy: { item: modeIndex },
  }),

  setMatrixMusicColColor: (context, modeIndex, secondColor) => ({
    command: 'setMatrixMusicColColor',
    args: [modeIndex, ...rgbBytes(secondColor)],
    edits: editMatrixMode(context, modeIndex, { secondColor }),
    replacedBy: { item: modeIndex },
  }),

  setMatrixMusicColGradientColor: (context, modeIndex, gradientAxis, stops) => ({
    command: 'setMatrixMusicColGradientColor',
    args: [modeIndex, GradientAxis.codeOf(gradientAxis), stops.length, ...stops.flatMap(stopBytes)],
    edits: editMatrixMode(context, modeIndex, { gradientAxis, gradient: [...stops] }),
    replacedBy: { item: modeIndex },
  }),
};
