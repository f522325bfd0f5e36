/*
 * Replaces the picture of the account. An action sheet asks for the source; the chosen file is
 * checked, decoded, cropped, drawn as a small PNG and uploaded, and the answer of the cloud goes
 * to shareProfile. Giving up at the file or the crop ends the run with the account unchanged.
 */
import { AccountApiService } from '../../cloud/AccountApi';
import { AccountStoreService } from '../../cloud/AccountStore';
import { answerOf } from '../../cloud/CloudResponse';
import { pickFile } from '../../common/file/pickFile';
import { PhoneCameraIcon, PictureIcon } from '../../common/icon/icons';
import { drawPart } from '../../common/picture/crop/drawPart';
import type { PicturePart } from '../../common/picture/crop/PictureCrop';
import { showPictureCrop } from '../../common/picture/crop/showPictureCrop';
import { showActionSheet } from '../../common/sheet/showActionSheet';
import { withBusy } from '../../common/waiting/withBusy';
import { messages } from '../../l10n/messages';
import { checkFile } from '../../panel/media/checkFile';
import { readPicture } from '../../panel/media/readPicture';
import { services } from '../../shell/services';
import { shareProfile } from './shareProfile';

/** Accounts show pictures small. */
const PICTURE_SIZE = 100;

/** Lets the user take or choose a picture of themselves, and cut it. */
export const changePicture = (): Promise<void> =>
  showActionSheet(
    [
      { icon: PictureIcon, label: messages.browseGallery, onSelect: () => replaceBy('gallery') },
      { icon: PhoneCameraIcon, label: messages.useCamera, onSelect: () => replaceBy('camera') },
    ],
    { label: messages.avatar },
  );

/**
 * Owns the decoded picture from reading to upload, and closes it on the way out.
 */
async function replaceBy(source: 'gallery' | 'camera'): Promise<void> {
  const file = await pickFile({ accept: 'image/*', fromCamera: source === 'camera' });
  if (!file) return;
  // Pictures of good cameras take a phone seconds.
  const read = await withBusy(
    async () => {
      // Comes first, so that a file refused here is never decoded.
      await checkFile(file, 'picture');
      return readPicture(file);
    },
    { failure: messages.pictureNotReadable },
  );
  if (!read.done) return;
  const picture = read.value;
  // A bitmap holds its pixels until it is closed. The finally block frees them after an upload,
  // when the user cancels the crop and when a step throws.
  try {
    const part = await showPictureCrop(picture, { title: messages.avatar, isRound: true });
    if (part) await upload(await cut(picture, part));
  } finally {
    picture.close();
  }
}

async function cut(picture: ImageBitmap, part: PicturePart): Promise<Uint8Array> {
  const canvas = document.createElement('canvas');
  // Setting the size of a canvas clears it, so this has to come before the drawing.
  canvas.width = PICTURE_SIZE;
  canvas.height = PICTURE_SIZE;
  drawPart(canvas, picture, part);
  // The canvas answers through a callback, with null if it can't make the file. The promise lets
  // the caller wait for it, and null becomes an error below.
  const file = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/png'));
  if (!file) throw new Error('The picture could not be written');
  return new Uint8Array(await file.arrayBuffer());
}

async function upload(picture: Uint8Array): Promise<void> {
  // Read only after the cropping: if the user has been signed out by then, nothing is sent.
  const uid = services.get(AccountStoreService).signedInUid;
  if (uid === undefined) return;
  const uploaded = await withBusy(
    () => answerOf(services.get(AccountApiService).updateAvatar(picture, 'picture.png')),
    { failure: messages.requestFailed, success: messages.saved, canGiveUp: 'waiting' },
  );
  // The avatar is the value the cloud answered with, not the bytes sent, so it can be shared only
  // after the upload.
  if (uploaded.done) await shareProfile({ uid, avatar: uploaded.value });
}
