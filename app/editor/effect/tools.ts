import type { DocumentCategory } from '../../panel/documents/EffectDocument';
import type { Tool } from './Tool';

/** A tool takes only the animations that it names, so that the page can treat all alike. */
// biome-ignore lint/suspicious/noExplicitAny: each has settings of its own
type AnyTool = Tool<any>;

/**
 * Effects of these kinds are edited by tools of their own; all others are made of ready animations.
 * What people press to begin with one stands in `light/materials/effectKinds.ts`.
 */
export const tools: Readonly<Record<Exclude<DocumentCategory, 'basic'>, () => Promise<AnyTool>>> = {
  image: async () => (await import('../pictures/imageTool')).imageTool,
  gif: async () => (await import('../pictures/clipTool')).clipTool,
  graffiti: async () => (await import('../drawing/graffitiTool')).graffitiTool,
  multiframeGraffiti: async () => (await import('../drawing/frames/framesTool')).framesTool,
  text: async () => (await import('../text/textTool')).textTool,
  video: async () => (await import('../pictures/clipTool')).clipTool,
  musical: async () => (await import('./music/musicTool')).musicTool,
};
