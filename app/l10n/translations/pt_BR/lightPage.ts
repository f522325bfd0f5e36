/*
 * Holds no Brazilian Portuguese wording; the empty object satisfies Partial.
 */
import type { LightPageTexts } from '../../en/lightPage';

export const lightPage: Partial<LightPageTexts> = {};
