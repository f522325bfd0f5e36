/*
 * Ties one board to an edit history, whose callback swaps the board, reports the new one and
 * returns the former.
 */
import { makeAutoObservable, observableRef } from 'mobx';
import type { GraffitiBoard } from '../../panel/animations/graffiti';
import { EditHistory } from '../EditHistory';

/** One drawing with undo of its own. */
export class DrawingModel {
  board: GraffitiBoard;
  readonly history: EditHistory<GraffitiBoard>;

  constructor(board: GraffitiBoard, onDrawn?: (drawn: GraffitiBoard) => void) {
    this.board = board;
    this.history = new EditHistory((next) => {
      const before = this.board;
      this.board = next;
      onDrawn?.(next);
      return before;
    });
    // Boards are replaced as a whole, so watching the reference is enough.
    makeAutoObservable(this, { board: observableRef, history: false });
  }
}
