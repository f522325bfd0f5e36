import { common } from './common';
import { controls } from './controls';
import { device } from './device';
import { guidance } from './guidance';
import { home } from './home';
import { shell } from './shell';

/** The areas that the first page shows something of. */
export const first = { ...common, ...controls, ...shell, ...guidance, ...device, ...home };

export type FirstTexts = typeof first;
