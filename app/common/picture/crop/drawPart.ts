import type { PicturePart } from './PictureCrop';

/** Fills a canvas with a part of a picture. */
export function drawPart(
  canvas: HTMLCanvasElement,
  picture: ImageBitmap,
  { left, top, width, height }: PicturePart,
): void {
  const context = canvas.getContext('2d');
  if (!context) return;
  context.imageSmoothingQuality = 'high';
  context.clearRect(0, 0, canvas.width, canvas.height);
  context.drawImage(picture, left, top, width, height, 0, 0, canvas.width, canvas.height);
}
