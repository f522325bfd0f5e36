import type { AnyTable } from './TableDefinition';
import {
  channelGroupTable,
  channelTable,
  customColorTable,
  lightingTable,
  sceneTable,
  triggerTable,
  tutorialTable,
} from './tables/channels';
import {
  categoryTable,
  deviceGroupLinkTable,
  deviceTable,
  favoriteEffectNameTable,
  groupTable,
  modelTable,
  wifiTable,
} from './tables/devices';
import {
  deviceDefaultLayoutTable,
  layoutDiagramTable,
  recentEffectTable,
  trackTable,
} from './tables/media';
import { usageEventTable } from './tables/usageEvents';

/** Every table of the database file. A change of a table raises `SCHEMA_VERSION`. */
export const schema: readonly AnyTable[] = [
  deviceTable,
  groupTable,
  deviceGroupLinkTable,
  wifiTable,
  modelTable,
  categoryTable,
  favoriteEffectNameTable,
  usageEventTable,
  channelTable,
  channelGroupTable,
  lightingTable,
  sceneTable,
  customColorTable,
  triggerTable,
  tutorialTable,
  layoutDiagramTable,
  deviceDefaultLayoutTable,
  recentEffectTable,
  trackTable,
];
