/*
 * Leaves out all keys for Brazilian Portuguese, which Partial allows.
 */
import type { FirstTexts } from '../../en/first';

export const first: Partial<FirstTexts> = {};
