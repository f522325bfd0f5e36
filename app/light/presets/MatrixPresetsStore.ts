import { makeAutoObservable } from 'mobx';
import type { Argb } from '../../base/color';
import { integer, type JsonReader, listOf, record } from '../../base/json';
import { logWarn } from '../../base/log';
import { type Preference, type Preferences, preference } from '../../shell/preferences';
import {
  type Gradient,
  gradientOf,
  readColor,
  readColorSet,
  readSceneColorPresets,
  type SceneColorPresets,
} from './SceneColorPresets';
import type { PresetsStore } from './ScenePresetsStore';

/** What is written of them is all that others read: colors and places apart. */
interface StoredGradient {
  colors: Argb[];
  stops: number[];
}

const readGradient = record<StoredGradient>({
  colors: listOf(readColor),
  stops: listOf(integer),
});

const usual = readSceneColorPresets('{}');

const colors: readonly Argb[] = [
  0xffff0000, 0xffff7f00, 0xffffff00, 0xff00ff00, 0xff007fff, 0xff0000ff, 0xffffffff,
];
const gradients: readonly Gradient[] = [
  ...usual.gradient,
  gradientOf(0xffff4500, 0xffff6347, 0xffff69b4, 0xff8a2be2),
  gradientOf(0xffffffff, 0xffffdb38, 0xffff4f4f, 0xffff2a2a),
  gradientOf(0xffff00ff, 0xffff0000, 0xffffff00, 0xff00ff00),
];

/** The user's colors for the effects of a matrix, whose other pages know the same lists. */
export class MatrixPresetsStore implements PresetsStore {
  readonly #colors: Preference<string, undefined>;
  readonly #gradients: Preference<string, undefined>;
  readonly #sets: Preference<string, undefined>;

  constructor(preferences?: Preferences) {
    const text = (key: string) => preference(key, 'string', '', preferences);
    this.#colors = text('lfx_colors');
    this.#gradients = text('lfx_gradients');
    this.#sets = text('lfx_color_sets');
    makeAutoObservable(this);
  }

  get presets(): SceneColorPresets {
    const single = read('colors', this.#colors, readColor) ?? colors;
    const stored = read('gradients', this.#gradients, readGradient)?.map(({ colors: own, stops }) =>
      own.map((color, index) => ({ position: stops[index] ?? 0, color })),
    );
    return {
      ...usual,
      monoSolid: single,
      monoDynamic: single,
      gradient: stored ?? gradients,
      solid: read('color sets', this.#sets, readColorSet) ?? usual.solid,
    };
  }

  update({ monoSolid, monoDynamic, gradient, solid }: Partial<SceneColorPresets>): void {
    const single = monoSolid ?? monoDynamic;
    if (single) this.#colors.keep(JSON.stringify(single));
    if (solid) this.#sets.keep(JSON.stringify(solid));
    if (!gradient) return;
    const stored = gradient.map(
      (stops): StoredGradient => ({
        colors: stops.map(({ color }) => color),
        stops: stops.map(({ position }) => position),
      }),
    );
    this.#gradients.keep(JSON.stringify(stored));
  }
}

/** Nothing where a part can't be read: the whole list is then as it was at first. */
function read<Item>(
  name: 'colors' | 'gradients' | 'color sets',
  { get }: Preference<string, undefined>,
  item: JsonReader<Item>,
): Item[] | undefined {
  const stored = get();
  if (!stored) return undefined;
  try {
    return listOf(item)(JSON.parse(stored));
  } catch (error) {
    // Plain numbers say more about what is wrong with them than the error does.
    logWarn('MatrixPresetsStore', `load ${name} failed: ${name === 'colors' ? stored : error}`);
    return undefined;
  }
}
