import type { LightTab } from '../../light/frame/LightTab';
import { solidTab } from '../../light/solid/solidTab';

/** These lamps show their color, or their white, as soon as somebody goes to it. */
export const colorTab: LightTab = { ...solidTab, playsAtOnce: true, keepsSide: true };
