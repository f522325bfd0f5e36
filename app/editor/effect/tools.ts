import {
  BrushIcon,
  GifIcon,
  type IconComponent,
  PictureIcon,
  TextIcon,
  VideoIcon,
} from '../../common/icon/icons';
import type { TextKey } from '../../l10n/messages';
import type { DocumentCategory } from '../../panel/documents/EffectDocument';
import type { Tool } from './Tool';

/** A tool takes only the animations that it names, so that the page can treat all alike. */
// biome-ignore lint/suspicious/noExplicitAny: each has settings of its own
type AnyTool = Tool<any>;

interface ToolEntry {
  readonly load: () => Promise<AnyTool>;
  /** What people press to begin such an effect. Without it, another entry leads there. */
  readonly card?: {
    readonly icon: IconComponent;
    /** In degrees: the color that people find it by again. */
    readonly hue: number;
    readonly title: TextKey;
    readonly detail: TextKey;
  };
}

/**
 * Effects of these kinds are edited by tools of their own; all others are made of ready animations.
 */
export const tools: Readonly<Record<Exclude<DocumentCategory, 'basic'>, ToolEntry>> = {
  image: {
    load: async () => (await import('../pictures/imageTool')).imageTool,
    card: { icon: PictureIcon, hue: 158, title: 'image', detail: 'pngJpgEtc' },
  },
  gif: {
    load: async () => (await import('../pictures/clipTool')).clipTool,
    card: { icon: GifIcon, hue: 264, title: 'gif', detail: 'insertGif' },
  },
  graffiti: {
    load: async () => (await import('../drawing/graffitiTool')).graffitiTool,
    card: { icon: BrushIcon, hue: 24, title: 'graffiti', detail: 'drawByHand' },
  },
  multiframeGraffiti: {
    load: async () => (await import('../drawing/frames/framesTool')).framesTool,
  },
  text: {
    load: async () => (await import('../text/textTool')).textTool,
    card: { icon: TextIcon, hue: 190, title: 'text', detail: 'writeSomething' },
  },
  video: {
    load: async () => (await import('../pictures/clipTool')).clipTool,
    card: { icon: VideoIcon, hue: 290, title: 'video', detail: 'importVideo' },
  },
  musical: {
    load: async () => (await import('./music/musicTool')).musicTool,
  },
};
