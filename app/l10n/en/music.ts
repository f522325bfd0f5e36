/** Microphones, the music player and its playlists. */
export const music = {
  adapter: 'Adapter',
  audio: 'Audio',
  duration: 'Duration',
  frequency: 'Frequency',
  inBuiltMicrophone: 'In-built microphone',
  lightBarInbuiltMicrophone: 'LightBar Inbuilt Microphone',
  listLoop: 'List Loop',
  mobileMicrophone: 'Mobile microphone',
  musicPlayer: 'Music player',
  myPlaylist: 'My playlist',
  phoneMicrophone: 'Phone Microphone',
  selectedCountCompact: (count: number) => `Selected(${count}) `,
  singleLoop: 'Single Loop',
  songsInTotal: (count: number) => `${count} songs in total`,
  strip: 'Strip',
  usingMicToTriggerMusicEffect: 'Using microphone to trigger music light effect',
};
