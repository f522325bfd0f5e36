/** Lies in the browser itself: who puts back an older copy of the app's data folder doesn't change it. */
export interface BrowserNumber {
  get(): number;
  set(value: number): void;
}

/** Browsers that keep nothing tell 0. */
export const browserNumber = (name: string): BrowserNumber => ({
  get: () => {
    try {
      return Number(localStorage.getItem(name)) || 0;
    } catch {
      return 0;
    }
  },
  set: (value) => {
    try {
      localStorage.setItem(name, String(value));
    } catch {
      // The storage is full, or belongs to a window that is to leave no trace.
    }
  },
});
