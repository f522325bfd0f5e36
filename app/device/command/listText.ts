/** Bytes as log lines show them: "[1, 2, 255]". */
export function listText(values: ArrayLike<number>): string {
  return `[${Array.from(values).join(', ')}]`;
}

export const HIDDEN_LIST = '[***]';
