/** What screen readers say of the shared controls. */
export const controls = {
  colorCode: 'Color code',
  colorTemperature: 'Color temperature',
  cyan: 'Cyan',
  hidePassword: 'Hide password',
  orange: 'Orange',
  pictureUnavailable: 'Picture unavailable',
  pink: 'Pink',
  purple: 'Purple',
};
