/*
 * Merges four Russian catalogues into one object; where keys repeat, the later spread wins.
 */
import type { LightPageTexts } from '../../en/lightPage';
import { channelLighting } from './channelLighting';
import { effects } from './effects';
import { effectWords } from './effectWords';
import { lights } from './lights';

export const lightPage: Partial<LightPageTexts> = {
  ...channelLighting,
  ...effects,
  ...effectWords,
  ...lights,
};
