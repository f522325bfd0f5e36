/** What screen readers say of the shared controls. */
export const controls = {
  addColor: 'Add color',
  colorCode: 'Color code',
  colorTemperature: 'Color temperature',
  hidePassword: 'Hide password',
  pictureUnavailable: 'Picture unavailable',
};
