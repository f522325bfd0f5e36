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
import { resolveSoundSource } from '../records/soundSource';
import { rgbBytes } from './bytes';
import { stopBytes } from './favorites';
import type { OperationContext, SomeOperations, Step } from './Operation';
import { type Edit, edit } from './PendingChanges';

function musicConfigOf({ device }: OperationContext): MusicConfig | undefined {
  return device.config.behavior?.musicConfig;
}

/** Modes are numbered from 1. */
function stripModeOf(context: OperationContext, modeNumber: number): StripMusicMode | undefined {
  return musicConfigOf(context)?.stripModes[modeNumber - 1];
}

function editMatrixMode(
  context: OperationContext,
  modeNumber: number,
  values: Partial<MatrixMusicMode>,
): Edit[] {
  const mode = musicConfigOf(context)?.matrixModes[modeNumber - 1];
  return mode ? [edit(mode, values)] : [];
}

const segmentBytes = (segment: StripMusicSegment) => encode(stripSegmentLayout, segment);

const hasSegment = ({ segments }: StripMusicMode, { id }: StripMusicSegment) =>
  segments.some((segment) => segment.id === id);

function updateSegment(mode: StripMusicMode, modeNumber: number, segment: StripMusicSegment): Step {
  const segments = mode.segments.map((old) => (old.id === segment.id ? segment : old));
  return {
    command: 'updateStripMusicSegment',
    args: [modeNumber, ...segmentBytes(segment)],
    edits: [edit(mode, { segments })],
    topic: { item: modeNumber * 256 + segment.id },
  };
}

export const musicOperations = {
  /**
   * Other members of a group may have a source that this light lacks: set to that, it would hear nothing any more,
   * not even the phone.
   */
  setSoundSource: ({ device: { model } }, soundSourceType) =>
    resolveSoundSource(model, soundSourceType) === soundSourceType
      ? {
          command: 'setSoundSource',
          args: [SoundSourceType.codeOf(soundSourceType)],
          lights: { soundSourceType },
          everyPort: true,
        }
      : undefined,

  setSensitivity: (_, rhythmSensitivity) => ({
    command: 'setSensitivity',
    args: [rhythmSensitivity],
    lfx: { rhythmSensitivity },
    everyPort: true,
  }),

  sendSpectrum: ({ device }, frame) =>
    device.linkFacts?.carriesSound
      ? { command: 'sendSpectrum', args: frame, isPassing: true }
      : undefined,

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

  /** Another member of a group may have a segment with this number already: two of them couldn't be told apart. */
  addStripMusicSegment(context, modeNumber, segment) {
    const mode = stripModeOf(context, modeNumber);
    if (mode && hasSegment(mode, segment)) return updateSegment(mode, modeNumber, segment);
    return {
      command: 'addStripMusicSegment',
      args: [modeNumber, ...segmentBytes(segment)],
      edits: mode ? [edit(mode, { segments: [...mode.segments, segment] })] : [],
      topic: 'none',
    };
  },

  /** Leaves a controller alone that has no such segment. */
  updateStripMusicSegment(context, modeNumber, segment) {
    const mode = stripModeOf(context, modeNumber);
    return mode && hasSegment(mode, segment) ? updateSegment(mode, modeNumber, segment) : undefined;
  },

  /** The command has those that stay: others of a group may have some that nobody has seen. */
  delStripMusicSegment(context, modeNumber, goneId) {
    const mode = stripModeOf(context, modeNumber);
    const segments = mode?.segments.filter(({ id }) => id !== goneId) ?? [];
    if (!mode || segments.length === 0 || segments.length === mode.segments.length)
      return undefined;
    return {
      command: 'delStripMusicSegment',
      args: [modeNumber, segments.length, ...segments.map(({ id }) => id)],
      edits: [edit(mode, { segments })],
      topic: 'none',
    };
  },

  setMatrixMusicMode: (context, modeNumber, mode) => ({
    command: 'setMatrixMusicMode',
    args: [modeNumber, mode],
    edits: editMatrixMode(context, modeNumber, { mode }),
    topic: { item: modeNumber },
  }),

  setMatrixMusicDotColor: (context, modeNumber, color) => ({
    command: 'setMatrixMusicDotColor',
    args: [modeNumber, ...rgbBytes(color)],
    edits: editMatrixMode(context, modeNumber, { color }),
    topic: { item: modeNumber },
  }),

  setMatrixMusicColColorType: (context, modeNumber, colorType) => ({
    command: 'setMatrixMusicColColorType',
    args: [modeNumber, SolidColorType.codeOf(colorType)],
    edits: editMatrixMode(context, modeNumber, { colorType }),
    topic: { item: modeNumber },
  }),

  setMatrixMusicColColor: (context, modeNumber, secondColor) => ({
    command: 'setMatrixMusicColColor',
    args: [modeNumber, ...rgbBytes(secondColor)],
    edits: editMatrixMode(context, modeNumber, { secondColor }),
    topic: { item: modeNumber },
  }),

  setMatrixMusicColGradientColor: (context, modeNumber, gradientAxis, stops) => ({
    command: 'setMatrixMusicColGradientColor',
    args: [
      modeNumber,
      GradientAxis.codeOf(gradientAxis),
      stops.length,
      ...stops.flatMap(stopBytes),
    ],
    edits: editMatrixMode(context, modeNumber, { gradientAxis, gradient: [...stops] }),
    topic: { item: modeNumber },
  }),
} satisfies SomeOperations;
