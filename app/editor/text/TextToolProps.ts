import type { ToolProps } from '../effect/Tool';

/** The first moves its text in smaller steps, and knows fonts. */
export type TextNames = 'DotMatrixText' | 'Text';

export type TextToolProps = ToolProps<TextNames>;
