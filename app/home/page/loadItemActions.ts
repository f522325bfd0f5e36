export type ItemActions = typeof import('./itemActions');

/** With their dialogs, they are more code than the page's own. */
export const loadItemActions = (): Promise<ItemActions> => import('./itemActions');
