/** A controller and its pixels. */
export const device = {
  noWifiAvailable: 'No Wi-Fi available',
  offline: 'Offline',
  pixelCount: 'Pixel count',
  pixels: 'Pixels',
  reconnecting: 'Reconnecting…',
  segment: 'Segment',
};
