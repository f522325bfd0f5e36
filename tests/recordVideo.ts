import { readFile } from 'node:fs/promises';
import { resolve } from 'node:path';
import type * as Mediabunny from 'mediabunny';
import type { Page } from 'playwright-core';

const TOOL = resolve('node_modules', 'mediabunny', 'dist', 'bundles', 'mediabunny.min.cjs');
const FRAMES_PER_SECOND = 30;

/**
 * A video of a canvas, whose left half is red and whose right half gets blue half-way: who looks only now
 * and then sees both pictures. It is written frame by frame: what the browser itself records lacks what a
 * busy machine was too slow for.
 */
export async function recordVideo(page: Page, kind: 'WebM' | 'MP4' = 'WebM'): Promise<Uint8Array> {
  await page.evaluate(`${await readFile(TOOL, 'utf8')}\nwindow.Mediabunny = Mediabunny;`);
  const order = { framesPerSecond: FRAMES_PER_SECOND, kind };
  const bytes = await page.evaluate(async ({ framesPerSecond, kind }) => {
    const { BufferTarget, CanvasSource, Mp4OutputFormat, Output, WebMOutputFormat } = (
      window as unknown as { Mediabunny: typeof Mediabunny }
    ).Mediabunny;
    const canvas = new OffscreenCanvas(320, 160);
    const context = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D;
    const target = new BufferTarget();
    const format =
      kind === 'MP4'
        ? new Mp4OutputFormat({ fastStart: 'in-memory' })
        : // Like a phone's recording, it doesn't say how long it is.
          new WebMOutputFormat({ appendOnly: true });
    const output = new Output({ format, target });
    const frames = new CanvasSource(canvas, {
      codec: kind === 'MP4' ? 'vp9' : 'vp8',
      bitrate: 1_000_000,
    });
    output.addVideoTrack(frames);
    await output.start();
    for (let frame = 0; frame < 45; frame += 1) {
      context.fillStyle = '#f00';
      context.fillRect(0, 0, 160, 160);
      context.fillStyle = frame < 22 ? '#000' : '#00f';
      context.fillRect(160, 0, 160, 160);
      await frames.add(frame / framesPerSecond, 1 / framesPerSecond);
    }
    await output.finalize();
    return [...new Uint8Array(target.buffer as ArrayBuffer)];
  }, order);
  return Uint8Array.from(bytes);
}
