import { runInAction } from 'mobx';
import { ByteWriter } from '../../base/ByteWriter';
import { TavikParseException } from '../command/DeviceExceptions';
import type { ByteSource, TransferProgress } from '../link/pieces';
import { textBytes } from '../operations/bytes';
import { lfxOfPort } from '../operations/lightsConfig';
import type { DeviceController } from './DeviceController';

const TIMEOUT_MS = 30_000;
const RECORDING_HEADER_LENGTH = 32;

/** An effect that the app has drawn frame by frame for the controller to keep or to show. */
export interface RenderedEffect {
  data: ByteSource;
  length: number;
}

interface TransferOptions {
  /** For each piece of the data. */
  timeoutMs?: number;
  onProgress?: TransferProgress | undefined;
  /** Called for each piece with the time that the controller took to answer it. */
  onAnswer?: (waitedMs: number) => void;
}

/** Stores the effect as a scene and plays it. Gives the number that the controller chose. */
export async function addRecScene(
  controller: DeviceController,
  effect: RenderedEffect,
  { timeoutMs = TIMEOUT_MS, onProgress }: TransferOptions = {},
): Promise<number> {
  const [id] = await sendEffect(controller, 'addRecScene', effect, { timeoutMs, onProgress });
  if (!id) throw new TavikParseException('The controller has given no number for the scene');
  runInAction(() => {
    Object.assign(lfxOfPort(controller.device.config), { modeType: 'recScene', modeId: id });
  });
  return id;
}

/**
 * Has the controller show the effect without keeping it. While one effect is being sent, only the newest of the
 * others waits. The time-out is for each piece.
 */
export async function previewRecScene(
  controller: DeviceController,
  effect: RenderedEffect,
  options: TransferOptions & { timeoutMs: number },
): Promise<void> {
  await sendEffect(controller, 'previewRecScene', effect, options);
}

function sendEffect(
  controller: DeviceController,
  command: 'addRecScene' | 'previewRecScene',
  { data, length }: RenderedEffect,
  options: TransferOptions & { timeoutMs: number },
): Promise<Uint8Array> {
  const now = Math.floor(Date.now() / 1000);
  return controller.transfer({
    command,
    args: new ByteWriter().u16(0).u32(now).u32(length).toList(),
    data,
    totalLength: length,
    ...options,
    topic: command === 'previewRecScene' ? command : undefined,
  });
}

/** A scene for controllers that play what is sent to their ports. */
export interface SceneRecording {
  /** The number of the slot that the scene takes. */
  id: number;
  name: string;
  orderKey: number;
  frameCount: number;
  /** By output port. */
  pixelCounts: readonly number[];
  data: ByteSource;
}

export async function sendRecordedScene(
  controller: DeviceController,
  { id, name, orderKey, frameCount, pixelCounts, data }: SceneRecording,
  onProgress?: TransferProgress,
): Promise<void> {
  const text = textBytes(name);
  const pixels = pixelCounts.reduce((sum, count) => sum + count, 0);
  await controller.transfer({
    command: 'addRecScene',
    args: new ByteWriter().u8(id).u8(text.length).bytes(text).u32(orderKey).toList(),
    data,
    totalLength: pixels * 3 * frameCount + RECORDING_HEADER_LENGTH,
    withKey: false,
    withCrc: true,
    timeoutMs: TIMEOUT_MS,
    onProgress,
  });
}
