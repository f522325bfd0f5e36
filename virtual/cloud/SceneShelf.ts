/*
 * Packs pictures into archives, offers them by image number and hands them out by the MD5 digest
 * of the archive, which serves both as the end of the download address and as the checksum.
 */
import { createHash } from 'node:crypto';
import { type ArchivedFile, archiveOf } from './archive';

interface Shelved {
  version: number;
  digest: string;
  archive: Uint8Array;
}

/** Pictures of places that the maker gives out for the lights that are shown in them. */
export class SceneShelf {
  /**
   * One entry for each image number: a new release replaces the earlier one, whose digest then
   * finds nothing.
   */
  readonly #pictures = new Map<number, Shelved>();

  release(imageId: number, version: number, files: readonly ArchivedFile[]): void {
    const archive = archiveOf(files);
    const digest = createHash('md5').update(archive).digest('hex');
    this.#pictures.set(imageId, { version, digest, archive });
  }

  offer(imageId: number, address: string) {
    const picture = this.#pictures.get(imageId);
    if (!picture) return undefined;
    const { version, digest } = picture;
    return { imageId, version, thumb: '', file: `${address}${digest}`, checksum: digest };
  }

  file(digest: string): Uint8Array | undefined {
    return [...this.#pictures.values()].find((each) => each.digest === digest)?.archive;
  }
}
