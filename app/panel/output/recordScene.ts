import { ByteWriter } from '../../base/ByteWriter';
import { TimeoutException } from '../../base/waiting';
import type { RecordedScene } from '../../device/operations/DeviceOperations';
import { recordingKeyMasks } from '../../device/protocol';
import type { DeviceController } from '../../device/session/DeviceController';
import { sendRecordedScene } from '../../device/session/recordedScenes';
import { FRAMES_PER_SECOND, framesOfRounds } from '../animations/Kind';
import { ledCountOf, portCellMap } from '../layouts/cells';
import type { LayoutDiagram } from '../layouts/LayoutDiagram';
import type { FrameRenderer } from './FrameRenderer';
import { BYTES_OF_LED, ledCounts, PORT_COUNT, portColors } from './portColors';

export const LONGEST_RECORDING_NAME = 12;

/** The light counts them in two bytes. */
export const MOST_FRAMES = 0xffff;

/** Frames that a light plays in a second; the app shows fewer. */
export const RECORDED_RATE = 30;

/** The light needs this much for itself. */
const SPARE_KB = 1024;

const LAST_SCENE_ID = 254;

/** Tells a page why it can't be recorded. */
export class RecordingException extends Error {
  override name = 'RecordingException';
  readonly reason: 'tooLong' | 'noSpace' | 'tooMany' | 'noLeds';

  constructor(reason: RecordingException['reason']) {
    super(`Can't be recorded: ${reason}`);
    this.reason = reason;
  }
}

export interface Recording {
  name: string;
  diagram: LayoutDiagram;
  renderer: FrameRenderer;
  frameCount: number;
}

/** How many frames a recording needs to last as long as so many on the page. A single one stands still. */
export const recordedFrames = (shown: number): number =>
  shown === 1 ? 1 : framesOfRounds((shown * RECORDED_RATE) / FRAMES_PER_SECOND);

/** How much room it takes in the light. */
export const recordingKb = (diagram: LayoutDiagram, frameCount: number): number =>
  (ledCountOf(diagram) * BYTES_OF_LED * frameCount) / 1024;

/** Throws when the light can't take it, before anything is drawn. */
export async function checkRecording(
  { operations }: DeviceController,
  { diagram, frameCount }: Pick<Recording, 'diagram' | 'frameCount'>,
): Promise<void> {
  if (ledCounts(diagram).every((count) => count === 0)) throw new RecordingException('noLeds');
  if (frameCount > MOST_FRAMES) throw new RecordingException('tooLong');
  const { kbsOfAvailableCapacity } = await operations.getStorageInfo();
  if (kbsOfAvailableCapacity - recordingKb(diagram, frameCount) < SPARE_KB) {
    throw new RecordingException('noSpace');
  }
}

/**
 * Records a document into a light, which then plays it by itself. It is drawn while it is sent, one frame
 * at a time; `onFrame` hears how many are done.
 */
export async function recordScene(
  controller: DeviceController,
  { name, diagram, renderer, frameCount }: Recording,
  onFrame?: (done: number) => void,
): Promise<RecordedScene> {
  const { operations } = controller;
  await checkRecording(controller, { diagram, frameCount });
  // Other phones record, too: a number that looks free in an older list would replace one of their scenes.
  const scene: RecordedScene = {
    id: await freeSceneId(operations, await operations.getRecSceneList()),
    name,
    orderKey: Math.floor(Date.now() / 1000),
    frameCount,
    frameRate: RECORDED_RATE,
    pixelCounts: ledCounts(diagram),
  };
  const send = () =>
    sendRecordedScene(controller, {
      ...scene,
      data: recordingBytes(scene, diagram, renderer, onFrame),
    });
  try {
    await send();
  } catch (error) {
    if (!(error instanceof TimeoutException)) throw error;
    // Some frames got lost, or only the answer that all have come.
    const scenes = await operations.getRecSceneList();
    const stored = scenes.find(({ id }) => id === scene.id);
    if (stored?.orderKey !== scene.orderKey) {
      if (stored) scene.id = await freeSceneId(operations, scenes);
      await send();
    }
  }
  await operations.setLfxMode('recScene', scene.id);
  return scene;
}

/** Playlists go on naming scenes that were deleted: under such a number, they would play the new one. */
async function freeSceneId(
  operations: DeviceController['operations'],
  scenes: readonly RecordedScene[],
): Promise<number> {
  const playlists = await operations.getPlaylistList();
  const used = new Set([
    ...scenes.map(({ id }) => id),
    ...playlists.flatMap(({ sceneIds }) => sceneIds),
  ]);
  for (let id = 1; id <= LAST_SCENE_ID; id += 1) if (!used.has(id)) return id;
  throw new RecordingException('tooMany');
}

async function* recordingBytes(
  { frameCount, frameRate, pixelCounts }: RecordedScene,
  diagram: LayoutDiagram,
  renderer: FrameRenderer,
  onFrame: ((done: number) => void) | undefined,
): AsyncGenerator<Uint8Array> {
  const keys = crypto.getRandomValues(new Uint8Array(3));
  const header = new ByteWriter()
    .bytes([0xa6, 0xa0, 0x98, 0x8a, 0x88, 0, 0, 2])
    .bytes(keys.map((key, index) => key ^ (recordingKeyMasks[index] as number)))
    .u16(frameCount)
    .u8(frameRate)
    .u8(6);
  for (const count of pixelCounts) header.u16(count);
  yield header.u8(0).toBytes();

  const cells = portCellMap(diagram);
  const wire = Array.from({ length: PORT_COUNT }, (_, port) => cells.get(port) ?? []).flat();
  const pixels = new Uint8Array(diagram.width * diagram.height * BYTES_OF_LED);
  for (let frame = 0; frame < frameCount; frame += 1) {
    await renderer.draw(frame, pixels);
    onFrame?.(frame + 1);
    yield hidden(portColors(pixels, wire), keys);
  }
}

/** Each color is chained to those before it in the same LED. */
function hidden(colors: Uint8Array, [first = 0, second = 0, third = 0]: Uint8Array): Uint8Array {
  for (let at = 0; at < colors.length; at += BYTES_OF_LED) {
    const red = colors[at] as number;
    const green = colors[at + 1] as number;
    const blue = colors[at + 2] as number;
    colors[at] = red ^ first;
    colors[at + 1] = green ^ second ^ red;
    colors[at + 2] = blue ^ red ^ green ^ third;
  }
  return colors;
}
