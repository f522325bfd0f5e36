/** Until what changes now has been drawn. */
const STILL_MS = 100;

/** For a change that people have seen already: by the phone's own gesture, their finger has slid the page away. */
export function standStill(): void {
  const { dataset } = document.documentElement;
  dataset.still = '';
  setTimeout(() => delete dataset.still, STILL_MS);
}
