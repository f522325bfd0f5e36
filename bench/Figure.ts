/** One line of the table that `npm run bench` prints. */
export interface Figure {
  what: string;
  value: string;
  /** What it should be, where that was settled. */
  aim?: string;
}

/** Measures one part of the system. */
export type Measurement = () => Promise<Figure[]>;
