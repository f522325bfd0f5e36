/** How a controller listens to lighting desks. */
export interface ArtNetConfig {
  startUniverse: number;
  channelsPerUniverse: number;
  portUniverseCounts: number[];
}
