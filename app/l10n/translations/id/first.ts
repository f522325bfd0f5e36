/*
 * Merges six Indonesian tables into one flat object when the module loads.
 */
import type { FirstTexts } from '../../en/first';
import { common } from './common';
import { controls } from './controls';
import { device } from './device';
import { guidance } from './guidance';
import { home } from './home';
import { shell } from './shell';

/**
 * Where two tables share a key, the one spread later wins, so the order matters.
 */
export const first: Partial<FirstTexts> = {
  ...common,
  ...controls,
  ...shell,
  ...guidance,
  ...device,
  ...home,
};
