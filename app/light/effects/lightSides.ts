/*
 * Tells which sides of a light a page of effects offers, and which mode and feature go with each.
 * A side is offered if the page has a feature for it, with color ahead of white.
 */
import type { LfxMode } from '../../device/enumerations';
import type { EffectPageKind, PageDescription } from '../../device/families/effectPages';

/** Most pages have one set of effects for the color channels of a light and one for its white. */
export type Side = 'color' | 'white';

/**
 * The white page has the same mode on both sides. A new kind of page doesn't compile until both
 * its sides stand here.
 */
const modes: Readonly<Record<EffectPageKind, Readonly<Record<Side, LfxMode>>>> = {
  regular: { color: 'regular', white: 'regularW' },
  solidColor: { color: 'solidColor', white: 'solidColorW' },
  rhythm: { color: 'rhythm', white: 'rhythmW' },
  diy: { color: 'diy', white: 'diyGradient' },
  white: { color: 'solidColorW', white: 'solidColorW' },
};

export const modeOn = ({ kind }: PageDescription, side: Side): LfxMode => modes[kind][side];

export function sidesOf({ colorFeature, whiteFeature }: PageDescription): readonly Side[] {
  return [...(colorFeature ? ['color' as const] : []), ...(whiteFeature ? ['white' as const] : [])];
}

export const featureOn = ({ colorFeature, whiteFeature }: PageDescription, side: Side) =>
  side === 'color' ? colorFeature : whiteFeature;
