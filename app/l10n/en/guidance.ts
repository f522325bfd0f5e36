/**
 * What has happened and what to do next: empty lists, failures, things that end by themselves.
 * A title says what is the matter; the text whose name ends in "Hint" says what helps.
 */
export const guidance = {
  // The app and its host
  hostLost: 'The app lost its connection',
  hostLostHint: 'Reconnecting by itself. Your lights keep what they show.',
  otherWindowTookOver: 'Lights is open in another window',
  useHere: 'Use it here',
  pageCannotBeOpened: 'This page can’t be opened',
  tryAgain: 'Try again',
  didNotWork: 'That didn’t work. Please try again.',
  couldNotLoad: 'This couldn’t be loaded',

  // Devices
  deviceUnreachable: (name: string) => `${name} doesn’t answer`,
  deviceUnreachableHint: 'Check that it has power and is near enough, then try again.',
  notAppliedRestored: 'Not applied. The light is as it was before.',
};
