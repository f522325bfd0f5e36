import type { LightDriverTypeParam } from '../records/LightDriverTypeParam';
import type { FeatureParameter } from './effectPages';

/** The tabs on which the colors of a scene controller's port are set. */
export type SceneTab = 'diy' | 'regular' | 'rhythm';

export interface SceneTabSection {
  /** Which effects the light can show: those for pixels, a shorter list of them, or dimmed ones. */
  effects: 'pixels' | 'fewPixels' | 'dimmed';
  parameters: readonly FeatureParameter[];
  /** Stand apart from the others. */
  extras: readonly FeatureParameter[];
}

/** Nothing for a light without colors. */
export function sceneTabSection(
  tab: SceneTab,
  { color, cw, ww }: LightDriverTypeParam,
  /** Some models know only the shorter lists. */
  hasFewEffects = false,
): SceneTabSection | undefined {
  if (color === 'none') return undefined;
  const hasPixels = color === 'ic';
  const direction: FeatureParameter[] = hasPixels ? ['effectDir'] : [];
  const pixelEffects = hasFewEffects ? 'fewPixels' : 'pixels';
  const effects = hasPixels ? pixelEffects : 'dimmed';
  switch (tab) {
    case 'diy':
      return {
        effects: hasPixels ? 'pixels' : 'dimmed',
        parameters: ['brightness', 'speed', ...direction],
        extras: [],
      };
    case 'regular': {
      const last: FeatureParameter = hasPixels ? 'pixel' : 'color';
      const parameters: FeatureParameter[] = ['brightness', 'speed', ...direction, last];
      return { effects, parameters, extras: ['color'] };
    }
    case 'rhythm': {
      const hasTemperature = cw !== 'none' && ww !== 'none';
      const white: FeatureParameter[] = hasTemperature ? ['cct'] : [];
      return {
        effects,
        parameters: ['brightness', 'sensitivity', ...direction],
        extras: hasPixels ? white : ['color'],
      };
    }
  }
}
