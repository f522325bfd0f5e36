/** Only the "+" needs it. */
export const loadMenu = () => import('../../common/menu/AnchoredPopupMenu');
