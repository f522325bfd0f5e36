/** What screen readers say of the shared controls. */
export const controls = {
  addColor: 'Add color',
  colorCode: 'Color code',
  ownColorsHint: 'Tap a place, then pick the color to keep there.',
  colorTemperature: 'Color temperature',
  cyan: 'Cyan',
  hidePassword: 'Hide password',
  orange: 'Orange',
  pictureUnavailable: 'Picture unavailable',
  pink: 'Pink',
  purple: 'Purple',
};
