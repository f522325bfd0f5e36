import type { LightTab } from '../frame/LightTab';
import { solidTab } from './solidTab';

/** Lights of the first generations and cars show their color, or their white, as soon as somebody goes to it. */
export const colorTab: LightTab = { ...solidTab, playsAtOnce: true, keepsSide: true };
