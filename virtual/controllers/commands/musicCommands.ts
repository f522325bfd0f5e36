import type { LightBehavior } from '../../../app/device/records/LightBehavior';
import type {
  MatrixMusicMode,
  MusicConfig,
  StripMusicMode,
  StripMusicSegment,
} from '../../../app/device/records/MusicConfig';
import {
  AudioFreq,
  FunToggleSwitch,
  GradientAxis,
  LedPanelWiring,
  MusicType,
  SolidColorType,
} from '../../wire/values';
import type { ControllerCore } from '../ControllerCore';
import { type CommandHandler, type CommandTable, Refusal } from '../ControllerFamily';
import { colorAt, stopsAt } from './ports';

/** How behavior controllers turn music into light, on strips and on matrices. */
export const musicCommands: CommandTable = {
  setMusicType: (controller, [kind = 0, width = 0, height = 0, wiring = 0]) => {
    Object.assign(musicOf(controller), {
      kind: MusicType.fromCode(kind, 'strip'),
      matrixSize: { width, height },
      wiring: LedPanelWiring.fromCode(wiring, 'ltHorizBow'),
    } satisfies Partial<MusicConfig>);
  },
  addStripMusicSegment: forStripMode((mode, args) => {
    mode.segments.push(segmentIn(args));
  }),
  updateStripMusicSegment: forStripMode((mode, args) => {
    const segment = segmentIn(args);
    const place = mode.segments.findIndex(({ id }) => id === segment.id);
    if (place < 0) throw new Refusal('notFound');
    mode.segments[place] = segment;
  }),
  delStripMusicSegment: forStripMode((mode, [, ...remainingIds]) => {
    mode.segments = mode.segments.filter(({ id }) => remainingIds.includes(id));
  }),
  setMatrixMusicMode: forMatrixMode((mode, [pattern = 1]) => {
    mode.mode = pattern;
  }),
  setMatrixMusicDotColor: forMatrixMode((mode, args) => {
    mode.color = colorAt(args, 0);
  }),
  setMatrixMusicColColorType: forMatrixMode((mode, [type = 0]) => {
    mode.colorType = SolidColorType.fromCode(type, 'solid');
  }),
  setMatrixMusicColColor: forMatrixMode((mode, args) => {
    mode.secondColor = colorAt(args, 0);
  }),
  setMatrixMusicColGradientColor: forMatrixMode((mode, args) => {
    mode.gradientAxis = GradientAxis.fromCode(args[0] ?? 0, 'horizontal');
    mode.gradient = stopsAt(args, 1);
  }),
  setFunToggleSwitch: (controller, [sound = 0]) => {
    const details = detailsOf(controller);
    details.soundTrigger = FunToggleSwitch.fromCode(sound, 'disable');
    controller.config.extra = [sound, Number(details.hasFavorites)];
  },
};

function detailsOf({ config }: ControllerCore): LightBehavior {
  if (!config.behavior) throw new Refusal('unsupported');
  return config.behavior;
}

const musicOf = (controller: ControllerCore) => detailsOf(controller).musicConfig;

function forMode<Mode>(
  modesOf: (music: MusicConfig) => Mode[],
  change: (mode: Mode, args: readonly number[]) => void,
): CommandHandler {
  return (controller, [number = 0, ...args]) => {
    const mode = modesOf(musicOf(controller))[number - 1];
    if (!mode) throw new Refusal('notFound');
    change(mode, args);
  };
}

function forStripMode(change: (mode: StripMusicMode, args: readonly number[]) => void) {
  return forMode(({ stripModes }) => stripModes, change);
}

function forMatrixMode(change: (mode: MatrixMusicMode, args: readonly number[]) => void) {
  return forMode(({ matrixModes }) => matrixModes, change);
}

function segmentIn(args: readonly number[]): StripMusicSegment {
  const [id = 0, high = 0, low = 0, enabled, mode = 1, band = 0] = args;
  return {
    id,
    length: (high << 8) | low,
    enabled: enabled === 1,
    mode,
    band: AudioFreq.fromCode(band, 'low'),
    color: colorAt(args, 6),
  };
}
