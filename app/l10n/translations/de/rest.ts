/*
 * Merges thirteen German text modules into one flat object. A key found in two of them would take
 * the value of the later spread.
 */
import type { RestTexts } from '../../en/rest';
import { account } from './account';
import { adding } from './adding';
import { carLights } from './carLights';
import { editor } from './editor';
import { firmware } from './firmware';
import { groups } from './groups';
import { matrix } from './matrix';
import { me } from './me';
import { mesh } from './mesh';
import { music } from './music';
import { provisioning } from './provisioning';
import { settings } from './settings';
import { strips } from './strips';

/**
 * Spread keys aren't checked for being unknown, so each module's own type has to catch misspelled
 * ones.
 */
export const rest: Partial<RestTexts> = {
  ...account,
  ...adding,
  ...carLights,
  ...editor,
  ...firmware,
  ...groups,
  ...matrix,
  ...me,
  ...mesh,
  ...music,
  ...provisioning,
  ...settings,
  ...strips,
};
