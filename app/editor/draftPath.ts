/**
 * Puts drafts into one folder: text-1 becomes drafts/text-1.
 */
export const draftPath = (name: string): string => `drafts/${name}`;
