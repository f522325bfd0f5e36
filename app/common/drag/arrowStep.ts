import type { KeyboardEvent } from 'react';

export interface ArrowStep {
  /** 1 towards the right end of the text's line, -1 back; 10 and -10 for large steps. */
  x: number;
  /** 1 upwards. */
  y: number;
  /** Set when the key asks for the lowest or the highest value. */
  end?: 'lowest' | 'highest';
}

const steps: Readonly<Record<string, ArrowStep>> = {
  ArrowRight: { x: 1, y: 0 },
  ArrowLeft: { x: -1, y: 0 },
  ArrowUp: { x: 0, y: 1 },
  ArrowDown: { x: 0, y: -1 },
  PageUp: { x: 0, y: 10 },
  PageDown: { x: 0, y: -10 },
  Home: { x: 0, y: 0, end: 'lowest' },
  End: { x: 0, y: 0, end: 'highest' },
};

/** What a key does to a dragged value; nothing for keys that mean something else. */
export function arrowStep(event: KeyboardEvent): ArrowStep | undefined {
  if (event.altKey || event.ctrlKey || event.metaKey) return undefined;
  const step = steps[event.key];
  if (!step) return undefined;
  const size = event.shiftKey && event.key.startsWith('Arrow') ? 10 : 1;
  const direction = getComputedStyle(event.currentTarget).direction === 'rtl' ? -1 : 1;
  return { ...step, x: step.x * size * direction || 0, y: step.y * size || 0 };
}
