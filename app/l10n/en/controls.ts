/** What screen readers say of the shared controls. */
export const controls = {
  addColor: 'Add color',
  colorCode: 'Color code',
  colorTemperature: 'Color temperature',
  digitOf: ({ place, count }: { place: number; count: number }) => `Digit ${place} of ${count}`,
  hidePassword: 'Hide password',
  pictureUnavailable: 'Picture unavailable',
};
