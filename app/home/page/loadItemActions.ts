/** With their dialogs, they are more code than the page's own. */
export const loadItemActions = () => import('./itemActions');
