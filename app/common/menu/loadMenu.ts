/** React Aria's menus are more code than most pages. */
export const loadMenu = () => import('./AnchoredMenu');
