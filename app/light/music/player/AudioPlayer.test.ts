/*
 * Drives an AudioPlayer with a silent playback that records what was loaded, and sends it the
 * events of a real one. The helper open() waits until the first track is loaded, so the lists of
 * loaded tracks below begin with it. Where the player goes on by itself after an event, there is
 * nothing to await and the test polls.
 */
import { reaction } from 'mobx';
import { expect, onTestFinished, test, vi } from 'vitest';
import { Lifetime } from '../../../shell/Lifetime';
import { SilentSound } from '../soundFixture';
import type { Track } from '../tracks/Track';
import { AudioPlayer } from './AudioPlayer';
import { timeText } from './timeText';

const track = (name: string): Track => ({ uri: name, name, durationMs: 60_000, type: 1 });
const [a, b, c] = ['a', 'b', 'c'].map(track) as [Track, Track, Track];

async function open(tracks: readonly Track[] = [a, b, c]) {
  const sound = new SilentSound();
  // The track named broken is the one whose content differs; the test of a track that can't be
  // played relies on it.
  const read = async ({ uri }: Track) => new Blob([uri === 'broken' ? '' : uri]);
  const lifetime = new Lifetime();
  const player = new AudioPlayer(tracks, { sound, read, onSpectrum: () => undefined, lifetime });
  await expect.poll(() => player.state).not.toBe('loading');
  return { player, playback: sound.playback, lifetime };
}

test('it is ready at once, and plays when the user wants it', async () => {
  const { player, playback } = await open();
  expect(player.state).toBe('prepared');
  expect(playback.loaded).toEqual(['a']);
  // Not the 60,000 ms that the track itself states: the player doesn't take the length from the
  // list.
  expect(player.durationMs).toBe(90_000);
});

test.each([
  ['next', 'sequential', ['b', 'c', 'a']],
  ['previous', 'sequential', ['c', 'b', 'a']],
  ['next', 'single', ['b', 'c', 'a']],
] as const)('%s goes round when the loop is %s', async (step, loopMode, expected) => {
  const { player, playback } = await open();
  player.setLoopMode(loopMode);
  // Three steps through three tracks end at the first one again, which shows the wrap at either
  // end.
  for (const _ of expected) await player[step]();
  // Leaves out the track that open() had loaded. In single mode the steps still change the track;
  // only the playback itself repeats.
  expect(playback.loaded.slice(1)).toEqual(expected);
  expect(player.isPlaying).toBe(true);
  expect(playback.isLooping).toBe(loopMode === 'single');
});

test('after the last track comes the first, and any track where they are mixed', async () => {
  const { player, playback } = await open();
  await player.playAt(2);
  const stopped = vi.fn();
  onTestFinished(reaction(() => player.isWanted, stopped));
  playback.events.emit('completed');
  await expect.poll(() => player.track).toBe(a);
  // Were isWanted false for a moment between two songs, the light would be released and another
  // phone could take it.
  expect(stopped).not.toHaveBeenCalled();
  // Close to the upper end of the range, so that the choice falls on the last track.
  vi.spyOn(Math, 'random').mockReturnValue(0.99);
  player.setLoopMode('random');
  await player.previous();
  expect(player.track).toBe(c);
});

test('of tracks that are chosen quickly, only the last one plays', async () => {
  const { player, playback } = await open();
  await Promise.all([player.playAt(1), player.playAt(2)]);
  // The second call overtakes the first while its track is still being read, so b isn't loaded at
  // all.
  expect(playback.loaded).toEqual(['a', 'c']);
  expect(player.isPlaying).toBe(true);
});

test('a phone that lets only taps begin a sound hears of it within the tap', async () => {
  const { player, playback } = await open();
  // Not awaited on purpose: browsers tie the permission to the tap, so the claim must happen
  // before playAt first waits for anything.
  void player.playAt(1);
  expect(playback.isClaimed).toBe(true);
});

test('who stops before the first sound comes hears none', async () => {
  const { player, playback } = await open();
  let isStarting = false;
  // These replacements only note whether a start is under way. A pause that reached the playback
  // only once sound was heard would leave isStarting true.
  playback.play = async () => {
    isStarting = true;
  };
  playback.pause = () => {
    isStarting = false;
  };
  await player.play();
  expect(isStarting).toBe(true);
  player.pause();
  expect(isStarting).toBe(false);
});

test('a phone that won’t play without a tap waits for one, and keeps no light from others', async () => {
  const { player, playback } = await open();
  // Browsers reject play() with this error when no tap allowed it. Only the first call fails, so
  // the second can show that the player recovers.
  vi.spyOn(playback, 'play').mockRejectedValueOnce(new DOMException('', 'NotAllowedError'));
  await player.play();
  expect([player.isWanted, player.isPlaying]).toEqual([false, false]);
  await player.play();
  expect(player.isPlaying).toBe(true);
});

test('a track that is still being read when the page is left is let go', async () => {
  const { player, playback, lifetime } = await open();
  const loading = player.playAt(1);
  // Ends while the read is pending, so its result arrives too late and must not be loaded.
  lifetime.end();
  await loading;
  expect(playback.loaded).toEqual(['a']);
});

test('what can’t be played is named, and the next track plays', async () => {
  const { player } = await open([a, track('broken'), c]);
  await player.next();
  expect(player.failed?.name).toBe('broken');
  // The player stops at the broken track; it takes another next() to reach c, which also clears
  // the failure.
  expect(player.isPlaying).toBe(false);
  await player.next();
  expect(player.failed).toBeUndefined();
  expect(player.track).toBe(c);
});

test('a song that breaks off in the middle is named, and can be tried again', async () => {
  const { player, playback } = await open();
  await player.play();
  playback.events.emit('failed');
  expect([player.failed, player.isPlaying, player.isWanted]).toEqual([a, false, false]);
  await player.play();
  expect([player.failed, player.isPlaying]).toEqual([undefined, true]);
});

test('another list leaves the track alone that plays from it', async () => {
  const { player, playback } = await open();
  await player.playAt(2);
  // The playing track moves from index 2 to 1, so it must be found again by what it is, not by its
  // place.
  player.setTracks([b, c]);
  expect([player.track, player.isPlaying]).toEqual([c, true]);
  // Now c is missing from the list, so the player loads a track that is in it.
  player.setTracks([a]);
  await expect.poll(() => playback.loaded.at(-1)).toBe('a');
  // With no tracks, a step back must not lead to -1 or to a remainder of a division by zero.
  player.setTracks([]);
  await player.previous();
  expect(player.playlist.index).toBe(0);
});

test('the position is asked for while it plays, by one clock', async () => {
  const { player, playback } = await open();
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  // Two calls at once must share one timer, or pausing could leave the other running.
  await Promise.all([player.play(), player.play()]);
  playback.positionMs = 25_000;
  await vi.advanceTimersByTimeAsync(500);
  // 90,000 less 25,000 ms leaves 65 seconds, shown as 01:05.
  expect(timeText(player.durationMs - player.positionMs)).toBe('01:05');
  expect(vi.getTimerCount()).toBe(1);
  player.pause();
  expect(vi.getTimerCount()).toBe(0);
});
