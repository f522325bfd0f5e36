/** An error that may bring words for the user, such as those that the cloud refuses with. */
export class WordedException extends Error {
  readonly words: string | undefined;

  constructor(message: string, words?: string) {
    super(message);
    this.words = words;
  }
}
