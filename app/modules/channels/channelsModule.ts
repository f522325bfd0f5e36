/*
 * Ties the channel pages to their components. Each component is imported only when its route
 * loads, so registering the module doesn't pull in the pages.
 */
import type { PagesModule } from '../../shell/AppModule';
import { route } from '../../shell/pages/route';
import { channelControl, channelSettings, channelsSettings } from './pages';

/** Lights by channel: those of a pair of walls, or of a car. */
export const channelsModule: PagesModule = {
  name: 'channels',
  routes: [
    route(channelsSettings, {
      load: async () => (await import('./home/ChannelsSettingsPage')).ChannelsSettingsPage,
    }),
    route(channelControl, {
      // Tested against undefined because triggers count from 0, and the first one must rise too.
      rises: ({ light }) => light.target.at?.trigger !== undefined,
      load: async () => (await import('./control/ChannelControlPage')).ChannelControlPage,
    }),
    route(channelSettings, {
      load: async () => (await import('./control/ChannelSettingsPage')).ChannelSettingsPage,
    }),
  ],
};
