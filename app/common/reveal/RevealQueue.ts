/** Which way the list is scrolled: new items appear at that end. */
type Direction = 'toEnd' | 'toStart';

/** Says whether there was still something to start. */
type Start = () => boolean;

interface Tasks {
  readonly direction: Direction;
  readonly starts: Start[];
  interval: number;
  timer?: ReturnType<typeof setTimeout> | undefined;
}

/** Less movement than this is a finger that rests. */
const TURN_PIXELS = 2.5;

/** Starts the reveals of a list's items one interval apart, so that they come one after another. */
export class RevealQueue {
  readonly #interval: number;
  #pending: Tasks;
  #isFirst = true;
  #position = 0;

  /** Milliseconds between two starts. */
  constructor(interval: number) {
    this.#interval = interval;
    this.#pending = { direction: 'toEnd', starts: [], interval };
  }

  /** The list's very first item starts at once. */
  enqueueReveal(start: Start): void {
    this.#pending.starts.push(start);
    this.#process(this.#pending, this.#isFirst ? 0 : this.#interval);
    this.#isFirst = false;
  }

  /** Positions beyond the list's ends, where it bounces, say nothing. */
  onListScrolled(position: number, extent: number): void {
    if (position < 0 || position > extent) return;
    const moved = position - this.#position;
    if (Math.abs(moved) <= TURN_PIXELS) return;
    this.#position = position;
    this.#changeDirection(moved > 0 ? 'toEnd' : 'toStart');
  }

  /** What still waits has been passed by: it comes ten times faster, in the order it had. */
  #changeDirection(direction: Direction): void {
    const passed = this.#pending;
    if (direction === passed.direction) return;
    this.#pending = { direction, starts: [], interval: this.#interval };
    passed.interval /= 10;
    clearTimeout(passed.timer);
    passed.timer = undefined;
    this.#process(passed, passed.interval);
  }

  #process(tasks: Tasks, delay: number): void {
    if (tasks.timer !== undefined) return;
    tasks.timer = setTimeout(() => {
      tasks.timer = undefined;
      const next = () => (tasks.direction === 'toEnd' ? tasks.starts.shift() : tasks.starts.pop());
      let start = next();
      while (start && !start()) start = next();
      if (start) this.#process(tasks, tasks.interval);
    }, delay);
  }
}
