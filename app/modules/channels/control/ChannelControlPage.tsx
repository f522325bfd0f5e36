/*
 * Shows the trigger editor if the target names a trigger, trigger 0 included, and otherwise the
 * light of the channels.
 */
import type { ChannelControlProps } from '../pages';
import { ChannelLight } from './ChannelLight';
import { TriggerLight } from './TriggerLight';

export const ChannelControlPage = (props: ChannelControlProps) =>
  props.light.target.at?.trigger === undefined ? (
    <ChannelLight {...props} />
  ) : (
    <TriggerLight {...props} />
  );
