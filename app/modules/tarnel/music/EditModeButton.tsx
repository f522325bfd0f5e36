/*
 * Shows an edit button for music modes that people can make up, and opens the page for a matrix or
 * a strip, whichever the light's music config names. While the phone is active, it also offers to
 * ask for the layout of the pixels.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { IconButton } from '../../../common/button/IconButton';
import { EditIcon } from '../../../common/icon/icons';
import { messages } from '../../../l10n/messages';
import { switchLoop } from '../../../light/effects/switchLoop';
import type { MusicExtraProps } from '../../../light/music/MusicView';
import { NavigatorService } from '../../../shell/Navigator';
import { services } from '../../../shell/services';
import { matrixMusic, stripMusic } from '../pages';
import { offerMusicLayout } from './layout/offerMusicLayout';
import { hasOwnModes, musicConfigOf } from './musicConfigOf';

/** Leads to what the chosen mode does with music, where people can make it up. */
export const EditModeButton = observer(({ effects, music }: MusicExtraProps) => {
  const { light, phone } = music;
  const isOwn = effects.list?.hasEditor === true && hasOwnModes(light);
  // The offer gives back a function that clears its timer, so a question still pending is dropped
  // when the phone turns inactive or the light changes. The hook has to stay above the early
  // return, since React needs the same hooks in each rendering.
  useEffect(() => {
    if (phone.isActive && isOwn) return offerMusicLayout(light);
    return undefined;
  }, [phone.isActive, isOwn, light]);
  const config = musicConfigOf(light);
  const isMatrix = config?.kind === 'matrix';
  // A light without a config counts as a strip; a matrix without any modes gets no button.
  if (!isOwn || (isMatrix && config.matrixModes.length === 0)) return null;

  async function edit() {
    // What is edited has to stay to be seen.
    if (effects.isLooping) void switchLoop(light, 'single');
    const page = isMatrix ? matrixMusic : stripMusic;
    const navigator = services.get(NavigatorService);
    await phone.openBeside(() => navigator.open(page, { light, mode: effects.place }));
  }

  return (
    <IconButton label={messages.editMusicMode} isFilled onPress={() => void edit()}>
      <EditIcon />
    </IconButton>
  );
});
