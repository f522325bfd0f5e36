import { optionalInteger, text } from '../columns';
import type { TableDefinition } from '../TableDefinition';

/** A usage event that waits for its upload, readable only for the cloud. */
export interface QueuedUsageEvent {
  trackId: string;
  sealedEvent: string;
  sealedKey: string;
  retryCount?: number;
}

export const usageEventTable: TableDefinition<QueuedUsageEvent> = {
  name: 'tav_el',
  since: 21,
  columns: {
    trackId: text('tid', { constraint: 'NOT NULL' }),
    sealedEvent: text('eld', { constraint: 'NOT NULL' }),
    sealedKey: text('ec', { constraint: 'NOT NULL' }),
    retryCount: optionalInteger('rtct'),
  },
};
