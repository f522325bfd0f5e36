/** What the bundler says when `import()` doesn't get a piece of code. */
const LOST = 'vite:preloadError';

/** For code that comes without `import()`, as that of workers does. */
export const tellOfLostCode = () => dispatchEvent(new Event(LOST));

export const onLostCode = (listener: () => void) => addEventListener(LOST, listener);
