import { AccountApiService } from '../../cloud/AccountApi';
import { AccountStoreService } from '../../cloud/AccountStore';
import { answerOf } from '../../cloud/CloudResponse';
import { pickFile } from '../../common/file/pickFile';
import { PhoneCameraIcon, PictureIcon } from '../../common/icon/icons';
import { showActionSheet } from '../../common/sheet/showActionSheet';
import { withBusy } from '../../common/waiting/withBusy';
import { messages } from '../../l10n/messages';
import { services } from '../../shell/services';
import { showPictureCrop } from './showPictureCrop';

/** Lets the user take or choose a picture of themselves, and cut it. */
export const changePicture = (): Promise<void> =>
  showActionSheet(
    [
      { icon: PictureIcon, label: messages.browseGallery, onSelect: () => replaceBy('gallery') },
      { icon: PhoneCameraIcon, label: messages.useCamera, onSelect: () => replaceBy('camera') },
    ],
    { label: messages.avatar },
  );

async function replaceBy(source: 'gallery' | 'camera'): Promise<void> {
  const file = await pickFile({ accept: 'image/*', fromCamera: source === 'camera' });
  if (!file) return;
  // Those of good cameras take a phone seconds.
  const read = await withBusy(() => createImageBitmap(file), {
    failure: messages.pictureNotReadable,
  });
  if (!read.done) return;
  const picture = read.value;
  try {
    const cut = await showPictureCrop(picture);
    if (cut) await upload(cut);
  } finally {
    picture.close();
  }
}

async function upload(picture: Uint8Array): Promise<void> {
  const account = services.get(AccountStoreService);
  const uid = account.signedInUid;
  if (uid === undefined) return;
  const uploaded = await withBusy(
    () => answerOf(services.get(AccountApiService).updateAvatar(picture, 'picture.png')),
    { failure: messages.requestFailed, success: messages.saved },
  );
  if (uploaded.done) await account.updateProfile({ uid, avatar: uploaded.value });
}
