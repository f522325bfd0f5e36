/*
 * Shows the home page of a node with a tab for its scenes and one for its playlists. The page
 * opens one library for the light, reads it again when the page comes back into sight, and gives a
 * borrowed light back when it is left. The lists of the tabs hold only placeholders, as the real
 * entries are in the node.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { AnimationIcon, PlaylistIcon } from '../../common/icon/icons';
import type { EffectList } from '../../device/families/FamilyDescription';
import type { DevicePageProps } from '../../light/DevicePageProps';
import { LightActions } from '../../light/frame/LightActions';
import { LightPage } from '../../light/frame/LightPage';
import type { LightTab } from '../../light/frame/LightTab';
import { giveBackWhenLeft } from '../../panel/output/borrowedLight';
import { useModel } from '../../shell/pages/useModel';
import { usePage } from '../../shell/pages/usePage';
import { whileShown } from '../../shell/pages/whileShown';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { artNetCover } from './artNet/ArtNetStatus';
import { ModeButton } from './artNet/operatingMode';
import { openLibrary } from './library/NodeLibrary';
import { PlaylistsView } from './library/PlaylistsView';
import { ScenesView } from './library/ScenesView';
import { quilletSettings } from './pages';

/** Stands for all scenes or playlists, which only the node knows. */
const listOf = (mode: 'recScene' | 'playlist'): EffectList => ({
  page: 'effects',
  side: 'color',
  controls: ['brightness', 'speed'],
  canLoop: false,
  effects: [
    { mode, number: 0, name: mode, directions: [], unused: [], canPause: false, colors: [] },
  ],
});

/**
 * Made once, so `lists` gives the same array at each call.
 */
const scenes = [listOf('recScene')];
const playlists = [listOf('playlist')];

const tabs: readonly LightTab[] = [
  {
    key: 'scenes',
    label: 'scenes',
    icon: AnimationIcon,
    lists: () => scenes,
    content: ScenesView,
  },
  {
    key: 'playlists',
    label: 'playlist',
    icon: PlaylistIcon,
    lists: () => playlists,
    content: PlaylistsView,
  },
];

export const QuilletHomePage = observer(({ light }: DevicePageProps) => {
  const page = usePage();
  const { controller } = light;
  const library = useModel((lifetime) => openLibrary(light, lifetime));
  // What `giveBackWhenLeft` returns is the cleanup, run when the page goes or the controller
  // changes. A light without a controller has nothing to give back.
  useEffect(
    () => controller && giveBackWhenLeft(controller, services.get(PlatformService).locks),
    [controller],
  );
  useEffect(() => {
    // The library reads the node when it is made. After a reload, the page may come into sight much later.
    let isRead = page.onTop;
    // If the page is on top from the start, its first showing finds `isRead` true and spares a
    // second reading; each later one loads. If it starts out of sight, the first showing loads
    // already.
    return whileShown(page, () => {
      // Something may have been recorded meanwhile.
      if (!isRead) void library?.load();
      isRead = false;
      return () => undefined;
    });
  }, [page, library]);
  return (
    <LightPage
      light={light}
      tabs={tabs}
      actions={
        <>
          <ModeButton light={light} />
          <LightActions light={light} settings={quilletSettings} />
        </>
      }
      cover={artNetCover(light)}
    />
  );
});
