/*
 * Supplies the Bulgarian wording for the music player, its playlist and the effects that follow
 * sound from a microphone. Several entries explain why sound is missing: no permission, no
 * microphone, a lost one, a page that isn't secure, or a link that is too slow. Only the song
 * total depends on plural rules; the other functions just insert a name.
 */
import type { music as english } from '../../en/music';
import { pluralRules } from '../../plural';

/**
 * Built once when the module loads. The code must match the language of the texts, because it
 * decides which plural forms are asked for.
 */
const plural = pluralRules('bg');

export const music: Partial<typeof english> = {
  adapter: 'Адаптер',
  addMusicFiles: 'Добавяне на музика от телефона',
  allowMicrophoneHint: 'Разрешете микрофона за тази страница и опитайте отново.',
  appNeedsMicrophonePermission: (appName) =>
    `${appName} се нуждае от микрофона, за да следват ефектите звуците около вас.`,
  audio: 'Аудио',
  chooseTracks: 'Избор на песни',
  featureNotSupportedInCloudControl: 'Тази функция не работи през облака',
  frequency: 'Честота',
  inBuiltMicrophone: 'Вграден микрофон',
  listLoop: 'Повтаряне на списъка',
  micAccessNotEnabled: 'Няма достъп до микрофона',
  micPermissionForRhythmEffects: (appName) =>
    `За да следват ефектите звука, разрешете микрофона: „Настройки > Приложения > ${appName} > Разрешения“.`,
  microphoneLost: 'Връзката с микрофона прекъсна',
  microphoneMissing: 'Не е намерен микрофон',
  microphoneNeedsSecurePage: 'Браузърите разрешават микрофона само на защитени страници',
  musicIsSilent: 'В момента е тихо',
  musicPlayer: 'Музикален плейър',
  myPlaylist: 'Моят плейлист',
  nextTrack: 'Следваща песен',
  openSecurePage: 'Защитено отваряне',
  pauseMusic: 'Пауза',
  phoneMicrophone: 'Микрофон на телефона',
  playlistNeedsATrack: 'В плейлиста трябва да остане поне една песен',
  playlistNotSaved: 'Плейлистът не беше запазен',
  playMusic: 'Пускане',
  previousTrack: 'Предишна песен',
  singleLoop: 'Повтаряне на песента',
  // Bulgarian has two forms: 1 gives 'Общо 1 песен', while 0 or 12 takes `other`, as in 'Общо 12
  // песни'. The digit can be fixed in `one` because that form covers 1 alone.
  songsInTotal: (count) => plural(count, { one: 'Общо 1 песен', other: `Общо ${count} песни` }),
  soundSource: 'Източник на звука',
  soundTooSlow: 'Връзката с тази светлина е твърде бавна за звука от телефона ви',
  strip: 'Лента',
  trackNotPlayable: (name) => `„${name}“ не може да се пусне`,
  unknownArtist: 'Неизвестен изпълнител',
  unknownTrack: 'Неизвестно заглавие',
  usingMicToTriggerMusicEffect: 'Микрофонът управлява музикалните ефекти',
};
