import type { Drawings } from './Drawing';
import { Easel, type Order, type Problem } from './Easel';

/** What goes to the drawings' side: orders for pictures, and news that all drawings look at. */
export type Letter<News> = { order: Order } | { news: News };

/** Stands where the pictures are drawn, and does what the letters say. */
export function reader<News>(
  drawings: Drawings,
  hear: (news: News) => void,
  tell: (problem: Problem) => void,
) {
  const easel = new Easel(drawings, tell);
  return (letter: Letter<News>) => {
    if ('order' in letter) easel.take(letter.order);
    else hear(letter.news);
  };
}
