/*
 * Finds a material's text under a key built from its name: "abc" would give "materialAbc".
 */
import { messages, type TextKey } from '../../l10n/messages';
import type { MaterialName } from '../../panel/engines/materials/materials';

type KeyOf<Name extends string> = `material${Capitalize<Name>}`;

/** What people call a material. */
export const materialText = (name: MaterialName): string => {
  const key = `material${name.charAt(0).toUpperCase()}${name.slice(1)}` as KeyOf<MaterialName>;
  // Compiling fails here if a material has no text.
  return messages[key satisfies TextKey];
};
