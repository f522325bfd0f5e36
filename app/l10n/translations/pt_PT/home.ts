/*
 * Holds European Portuguese texts for a handful of home keys, typed against English.
 */
import type { home as english } from '../../en/home';

export const home: Partial<typeof english> = {
  clickToSignIn: 'Toque para iniciar sessão',
  connecting: 'A conectar…',
  updatingNoEllipsis: 'A atualizar',
  view: 'Vista',
  yourAccount: 'A sua conta',
};
