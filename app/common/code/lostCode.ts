/** What the bundler says when `import()` doesn't get a piece of code. */
const LOST = 'vite:preloadError';

/** For code that comes without `import()` of the page, as that of workers does. */
export const tellOfLostCode = () => dispatchEvent(new Event(LOST));

/** What goes wrong later, in a worker that runs, comes as an `ErrorEvent`: no new start would mend that. */
export function tellOfLostWorker(worker: Worker): void {
  worker.addEventListener('error', (event) => {
    if (!(event instanceof ErrorEvent)) tellOfLostCode();
  });
}

export const onLostCode = (listener: () => void) => addEventListener(LOST, listener);
