import type { EffectDocument } from '../../../panel/documents/EffectDocument';

/** What people have drawn on another phone is called like this, in all languages. */
export const DRAWN_ELSEWHERE = 'Creative';

/** What people have drawn for a panel, if this phone knows. */
export type Drawn = EffectDocument | typeof DRAWN_ELSEWHERE;
