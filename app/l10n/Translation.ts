import type { Messages } from './en';

/** What a language has of its own; English stands in for the rest. */
export type Translation = Partial<Messages>;
