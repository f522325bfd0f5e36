import { messages } from '../../l10n/messages';

/** One after the other; after the last, they begin anew. */
const colors = [
  '#ffeae4',
  '#ffdcee',
  '#b0ffcc',
  '#fbd85c',
  '#ff8d8f',
  '#d2d4fd',
  '#ca698c',
  '#a65166',
] as const;

export const colorOfPort = (port: number): string => colors[port % colors.length] as string;

/** As it is printed on the controller, where the first output is 1. */
export const nameOfPort = (port: number): string => messages.portName(port + 1);
