import { logError } from '../../base/log';
import { tellOfLostCode } from '../code/lostCode';
import { changeFrom } from './changes';
import type { Drawings } from './Drawing';
import type { Order, Picture, Problem } from './Easel';
import type { Letter } from './reader';

export interface StudioParts<Known extends Drawings, News> {
  startWorker(): Worker;
  /** For browsers that can't hand over a canvas: the page itself draws there. */
  load(): Promise<{ drawings: Known; hear(news: News): void }>;
}

/** Where live pictures are drawn: beside the page, so that they never keep a finger waiting. */
export class Studio<Known extends Drawings = Drawings, News = never> {
  readonly #parts: StudioParts<Known, News>;
  #send: ((letter: Letter<News>, transfer: Transferable[]) => void) | undefined;
  #ids = 0;

  constructor(parts: StudioParts<Known, News>) {
    this.#parts = parts;
  }

  /**
   * Gives what takes the orders for a new canvas, which nobody else can draw on. Only what has
   * changed since the last order is handed over.
   */
  add(element: HTMLCanvasElement): (picture: Picture | undefined) => void {
    this.#ids += 1;
    const id = this.#ids;
    let canvas: Order['canvas'] = element;
    this.#send ??= canHandOver(element) ? this.#toWorker() : this.#toPage();
    const send = this.#send;
    if (canHandOver(element)) canvas = element.transferControlToOffscreen();
    let ordered: Picture | undefined;
    return (picture) => {
      const change = changeFrom(ordered, picture);
      if (picture && !change) return;
      ordered = picture;
      const transfer = canvas instanceof HTMLCanvasElement || !canvas ? [] : [canvas];
      send(
        { order: { id, ...(picture && change && { change }), ...(canvas && { canvas }) } },
        transfer,
      );
      canvas = undefined;
    };
  }

  /** Before there is any picture, news is dropped. */
  tell(news: News): void {
    this.#send?.({ news }, []);
  }

  #toWorker() {
    const worker = this.#parts.startWorker();
    worker.onmessage = ({ data }) => hearProblem(data);
    return (letter: Letter<News>, transfer: Transferable[]) => worker.postMessage(letter, transfer);
  }

  #toPage() {
    const ready = Promise.all([this.#parts.load(), import('./reader')]).then(
      ([{ drawings, hear }, { reader }]) => reader(drawings, hear, hearProblem),
    );
    return (letter: Letter<News>) => void ready.then((read) => read(letter));
  }
}

function hearProblem({ text, isLostCode }: Problem): void {
  logError('Studio', text);
  if (isLostCode) tellOfLostCode();
}

const canHandOver = (canvas: HTMLCanvasElement) => 'transferControlToOffscreen' in canvas;
