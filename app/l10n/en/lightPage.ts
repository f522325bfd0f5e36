import { channelLighting } from './channelLighting';
import { effects } from './effects';
import { effectWords } from './effectWords';
import { lights } from './lights';

/** The areas that the page of a strip shows something of. */
export const lightPage = { ...channelLighting, ...effects, ...effectWords, ...lights };

export type LightPageTexts = typeof lightPage;
