import { common } from './en/common';
import { controls } from './en/controls';
import { device } from './en/device';
import { guidance } from './en/guidance';
import { home } from './en/home';
import { shell } from './en/shell';

/** The areas that the first page shows something of. */
export const enFirst = { ...common, ...controls, ...shell, ...guidance, ...device, ...home };
