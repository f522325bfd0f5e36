export const mediaProblems = [
  'unreadable',
  'noGif',
  'noVideo',
  'fileTooLarge',
  'pictureTooLarge',
  'tooLong',
  'tooManyPixels',
  'frameCount',
] as const;

/** Why nothing was made of a file. */
export type MediaProblem = (typeof mediaProblems)[number];

/** Workers hand over no more of an error than what it says. */
export class MediaException extends Error {
  constructor(problem: MediaProblem) {
    super(problem);
    this.name = 'MediaException';
  }
}

export const problemIn = (error: unknown): MediaProblem =>
  mediaProblems.find((problem) => error instanceof Error && error.message === problem) ??
  'unreadable';
