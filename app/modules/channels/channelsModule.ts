import type { AppModule } from '../../shell/AppModule';
import { route } from '../../shell/pages/route';
import { channelControl, channelSettings, channelsHome, channelsSettings } from './pages';

/** Lights by channel: those of a pair of walls, or of a car. */
export const channelsModule: AppModule = {
  name: 'channels',
  routes: [
    route(channelsHome, {
      theme: 'tarnel',
      load: async () => (await import('./home/ChannelsHomePage')).ChannelsHomePage,
    }),
    route(channelsSettings, {
      theme: 'tarnel',
      load: async () => (await import('./home/ChannelsSettingsPage')).ChannelsSettingsPage,
    }),
    route(channelControl, {
      theme: 'tarnel',
      rises: ({ light }) => light.target.at?.trigger !== undefined,
      load: async () => (await import('./control/ChannelControlPage')).ChannelControlPage,
    }),
    route(channelSettings, {
      theme: 'tarnel',
      load: async () => (await import('./control/ChannelSettingsPage')).ChannelSettingsPage,
    }),
  ],
};
