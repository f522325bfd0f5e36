import type { LedSize } from '../../../base/leds';
import { newAnimation } from '../../animations/animations';
import { type EffectDocument, newDocument } from '../../documents/EffectDocument';
import * as figures from './figures';
import * as motifs from './motifs';
import { Sheet } from './Sheet';

interface Material {
  readonly motif: motifs.Motif;
  readonly frames: number;
  /** At half speed, a frame stays for two of the 25 that a panel shows in a second. */
  readonly speed: number;
}

const material = (motif: motifs.Motif, frames = 16, speed = 0.3): Material => ({
  motif,
  frames,
  speed,
});

/** Moving pictures that come with the app, in the order in which people see them. */
export const materials = {
  heart: material(motifs.heart, 16, 0.5),
  flames: material(motifs.flames, 24, 0.5),
  cat: material(figures.purringCat, 20),
  waves: material(motifs.waves, 20, 0.5),
  rocket: material(figures.rocket, 18, 0.5),
  rain: material(motifs.rain, 20, 0.5),
  smiley: material(figures.smiley, 12),
  rainbow: material(motifs.rainbow, 20, 0.5),
  fish: material(figures.fish, 24),
  fireworks: material(motifs.fireworks, 30, 0.5),
  ghost: material(figures.ghost, 16),
  night: material(motifs.night, 24),
  butterfly: material(figures.butterfly, 16),
  spiral: material(motifs.spiral, 16, 0.5),
  penguin: material(figures.penguin, 8, 0.3),
  sun: material(motifs.sun, 12),
  duck: material(figures.duck, 16),
  lava: material(motifs.lava, 30),
  monster: material(figures.monster, 8, 0.2),
  snow: material(motifs.snow, 24),
  saucer: material(figures.saucer, 12),
  tunnel: material(motifs.tunnel, 24, 0.5),
  mushroom: material(figures.mushroom, 20),
  aurora: material(motifs.aurora, 30),
  coffee: material(figures.coffee, 16),
  disco: material(motifs.disco, 24, 0.5),
  balloon: material(figures.balloon, 20, 0.3),
  pumpkin: material(figures.pumpkin, 12, 0.3),
  tree: material(figures.tree, 18, 0.3),
};

export type MaterialName = keyof typeof materials;

export const materialNames = Object.keys(materials) as MaterialName[];

/** A material, drawn for a panel of this size. From then on it is an effect like any other. */
export function materialDocument(name: MaterialName, { width, height }: LedSize): EffectDocument {
  const { motif, frames: count, speed } = materials[name];
  const frames = Array.from({ length: count }, (_, frame) => {
    const sheet = new Sheet({ width, height });
    motif(sheet, frame / count);
    return sheet.pixels;
  });
  const animation = newAnimation('Frame-by-frame', { frames, width, height, speed });
  return newDocument('multiframeGraffiti', animation);
}
