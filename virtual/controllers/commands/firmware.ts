import { createHash } from 'node:crypto';
import { ByteReader } from '../../../app/base/ByteReader';
import { Refusal, type StreamedCommand } from '../ControllerFamily';
import type { VirtualController } from '../VirtualController';
import { textOf } from './systemCommands';

const DIGEST_LENGTH = 32;

/** Behind two zero bytes or the kind, the version and the size stands the image's digest. */
export const firmwareInBlocks: StreamedCommand = {
  lengthIn: (args) => new ByteReader(args.slice(4)).u32(),
  take: (controller, args, image) => install(controller, textOf(args.slice(8)), image),
};

export const firmwareAtOnce: StreamedCommand = {
  lengthIn: () => 0,
  take: (controller, args, image) =>
    install(controller, textOf(args.slice(0, DIGEST_LENGTH)), image),
};

function install(controller: VirtualController, digest: string, image: Uint8Array): undefined {
  const actual = createHash('md5').update(image).digest('hex');
  if (digest.length === DIGEST_LENGTH && digest !== actual) throw new Refusal('invalidSyntax');
  controller.memory.firmware = image;
}
