/*
 * European Portuguese wording for hiding a password, using "palavra-passe".
 */
import type { controls as english } from '../../en/controls';

export const controls: Partial<typeof english> = {
  hidePassword: 'Ocultar palavra-passe',
};
