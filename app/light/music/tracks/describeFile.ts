import { parseBlob } from 'music-metadata';
import { logWarn } from '../../../base/log';
import type { NewTrack } from './TrackFiles';

/** What a file tells of itself; its name stands in for its title. Nothing if it is no music. */
export async function describeFile(file: File): Promise<NewTrack | undefined> {
  const tags = await parseBlob(file, { duration: true, skipCovers: true }).catch((error) => {
    logWarn('describeFile', `${file.type}: ${error}`);
    return undefined;
  });
  if (!tags && !/^(audio|video)\//.test(file.type)) return undefined;
  const { title, artist } = tags?.common ?? {};
  return {
    name: title?.trim() || file.name.replace(/\.[^.]+$/, ''),
    durationMs: Math.round((tags?.format.duration ?? 0) * 1000),
    ...(artist && { artist }),
  };
}
