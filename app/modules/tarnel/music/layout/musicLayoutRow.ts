/*
 * Describes the settings row that shows the present music layout and leads to its page.
 */
import { MusicIcon } from '../../../../common/icon/icons';
import { messages } from '../../../../l10n/messages';
import type { SettingsRow } from '../../../../light/settings/SettingsRow';
import { musicLayout } from '../../pages';
import { hasMusicLayout, musicConfigOf } from '../musicConfigOf';

/** Whether the light shows music on a strip or on a matrix. */
export const musicLayoutRow = {
  key: 'musicLayout',
  icon: MusicIcon,
  title: 'musicLayout',
  isShown: hasMusicLayout,
  value(light) {
    const music = musicConfigOf(light);
    // A light without a config also reads as a strip. A matrix shows its size, such as 16 × 8.
    if (music?.kind !== 'matrix') return messages.strip;
    return `${music.matrixSize.width} × ${music.matrixSize.height}`;
  },
  page: musicLayout,
} satisfies SettingsRow;
