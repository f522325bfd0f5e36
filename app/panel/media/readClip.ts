import type { LedSize } from '../../base/leds';
import type { TellProgress } from '../../base/Workshop';
import type { Clip } from './Clip';
import { type FrameLimits, readAnimation } from './readAnimation';

export interface ClipOrder {
  readonly file: Blob;
  readonly kind: 'gif' | 'video';
  readonly panel: LedSize;
  /** Of a GIF; a video gets as many frames as have room. */
  readonly limits: FrameLimits;
}

/** Takes seconds: it is a job for a worker. Videos that only a page can play come back with a reason. */
export async function readClip(
  { file, kind, panel, limits }: ClipOrder,
  tell: TellProgress,
): Promise<Clip | { codec: string | undefined }> {
  if (kind === 'gif') return readAnimation(file, panel, limits, tell);
  // Loaded on demand: this code knows many kinds of files.
  const { readVideo } = await import('./readVideo');
  return readVideo(file, panel, tell);
}
