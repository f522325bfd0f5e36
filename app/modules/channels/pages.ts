import type { Light } from '../../light/Light';
import { page } from '../../shell/pages/page';

export const channelsSettings = page<{ light: Light }>('/melkar/settings');

export interface ChannelControlProps {
  /** The part of the controller's light. */
  light: Light;
  name: string;
}

/** Some of the channels, set as one, or what they show at the signal of a vehicle. */
export const channelControl = page<ChannelControlProps>('/melkar/control');

export const channelSettings = page<{ light: Light }>('/melkar/control/settings');
