import type { FirmwareJob } from '../../../platform/FirmwareWriter';
import { radioLoaderOf } from '../../loaders';
import { RADIO_HEADER_LENGTH, SMALLEST_MTU } from '../../protocol';
import type { TransferProgress } from '../pieces';
import type { BleTransport } from '../transports/BleTransport';
import { blockLoaderProfile, type GattProfile, segmentLoaderProfile } from '../transports/gatt';
import { readHexImage, UnreadableImageException } from './hexImage';
import { type LoaderKeys, loaderKey } from './LoaderKeys';
import { exchanges, unlockLoader } from './unlockLoader';
import { writeInBlocks } from './writeInBlocks';
import { endLoader, writeSegments } from './writeSegments';

type Image = Pick<FirmwareJob, 'mcuType' | 'version' | 'image'>;

/** How an image gets into a controller. */
export interface WritingPlan {
  profile: GattProfile;
  /** `restarted`: the controller comes back as its loader, and wants another link. */
  write(link: BleTransport, onProgress: TransferProgress): Promise<'written' | 'restarted'>;
}

/** Loaders count the segments in one byte. */
const MOST_SEGMENTS = 255;

/**
 * Finds out whether the image is whole and nothing is missing for writing it. A controller has no way back from its
 * loader, so nothing is said to the controller before that.
 */
export function planWriting({ mcuType, version, image }: Image, keys: LoaderKeys): WritingPlan {
  const loader = radioLoaderOf(mcuType);
  if (!loader) throw new Error(`Processors of type ${mcuType} take nothing over the radio`);
  if (loader.kind === 'blocks') {
    if (image.length === 0) throw new UnreadableImageException('The firmware is empty');
    const unlockSequence = loaderKey(keys, 'unlockSequence');
    return {
      profile: blockLoaderProfile,
      async write(link, onProgress) {
        const packetLength = packetLengthOf(link);
        await writeInBlocks(link, { version, image, unlockSequence, packetLength }, onProgress);
        return 'written';
      },
    };
  }
  const key = loader.key && loaderKey(keys, loader.key);
  const segments = readHexImage(image);
  if (segments.length > MOST_SEGMENTS) {
    throw new UnreadableImageException('The firmware has too many segments');
  }
  let wasLoader = false;
  return {
    profile: segmentLoaderProfile,
    async write(link, onProgress) {
      if (!link.takesImage) {
        // Only with all of its firmware does a controller leave its loader.
        if (wasLoader) return 'written';
        await unlockLoader(link, exchanges.light, key);
        return 'restarted';
      }
      wasLoader = true;
      await unlockLoader(link, exchanges.loader, key);
      const packetLength = packetLengthOf(link);
      await writeSegments(link, { segments, hasKey: key !== undefined, packetLength }, onProgress);
      await endLoader(link);
      return 'written';
    },
  };
}

function packetLengthOf({ mtu = SMALLEST_MTU }: BleTransport): number {
  return mtu - RADIO_HEADER_LENGTH;
}
