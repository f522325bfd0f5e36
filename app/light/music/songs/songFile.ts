import { SAMPLE_RATE } from './instruments';
import { renderSong } from './renderSong';
import { songs } from './songs';
import { wavFile } from './wavFile';

const files = new Map<string, Blob>();

/** A song that comes with the app, as a file. The file is made when the song is first wanted. */
export async function songFile(uri: string): Promise<Blob> {
  const song = songs[uri.split('/').at(-1) ?? ''];
  if (!song) throw new Error(`No song ${uri}`);
  const file = files.get(uri) ?? wavFile(await renderSong(song()), SAMPLE_RATE);
  files.set(uri, file);
  return file;
}
