import { createHash } from 'node:crypto';
import { ByteReader } from '../../../app/base/ByteReader';
import { install } from '../../firmware/install';
import type { ControllerCore } from '../ControllerCore';
import { Refusal, type StreamedCommand } from '../ControllerFamily';
import { textOf } from './systemCommands';

const DIGEST_LENGTH = 32;

/** Behind a zero byte and the kind stand the version, the size and the image's digest. */
export const firmwareInBlocks: StreamedCommand = {
  lengthIn: (args) => new ByteReader(args.slice(4)).u32(),
  take: (controller, args, image) =>
    check(controller, textOf(args.slice(8)), image, args.slice(2, 4)),
};

export const firmwareAtOnce: StreamedCommand = {
  lengthIn: () => 0,
  take: (controller, args, image) =>
    check(controller, textOf(args.slice(0, DIGEST_LENGTH)), image, args.slice(DIGEST_LENGTH)),
};

/** An image that has suffered on its way leaves the controller with the firmware that it has. */
function check(
  controller: ControllerCore,
  digest: string,
  image: Uint8Array,
  version: readonly number[],
): undefined {
  const actual = createHash('md5').update(image).digest('hex');
  if (digest !== actual) throw new Refusal('invalidSyntax');
  install(controller, image, new ByteReader(version).u16());
}
