import type { KeyboardEvent } from 'react';

export interface ArrowStep {
  /** 1 to the right, -1 to the left; 10 and -10 for large steps. */
  x: number;
  /** 1 upwards, -1 downwards. */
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
  const isLarge = event.shiftKey && event.key.startsWith('Arrow');
  return step && isLarge ? { x: step.x * 10, y: step.y * 10 } : step;
}
