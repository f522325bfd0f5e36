/** Files of the app's own data folder. Paths are relative to it, "/"-separated, and never leave it. */
export interface Files {
  read(path: string): Promise<Uint8Array | undefined>;
  /** Replaces the file as a whole, so that a crash leaves the old or the new one. */
  write(path: string, data: Uint8Array): Promise<void>;
  remove(path: string): Promise<void>;
  /**
   * Replaces a folder with the files of a zip archive from outside. Links, folders in it and names
   * that lead elsewhere are left out; one that is too large is refused.
   */
  unpack(folder: string, archive: Uint8Array): Promise<void>;
  /** Puts a file or folder in the place of another one. */
  move(from: string, to: string): Promise<void>;
  /** Names in a folder; none when it does not exist. */
  list(folder: string): Promise<string[]>;
}
