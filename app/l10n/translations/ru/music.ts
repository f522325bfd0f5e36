/*
 * Supplies the Russian texts for playing songs and for light effects that follow sound from a
 * microphone or the phone. Trouble with the microphone has separate wordings for a refused
 * permission, a missing device, a lost one and a page that is not secure, because each calls for a
 * different step by the user. Only the song total depends on plural forms.
 */
import type { music as english } from '../../en/music';
import { pluralRules } from '../../plural';

const plural = pluralRules('ru');

export const music: Partial<typeof english> = {
  adapter: 'Адаптер',
  addMusicFiles: 'Добавить музыку с телефона',
  allowMicrophoneHint: 'Разрешите этой странице микрофон и попробуйте ещё раз.',
  // «нужен» agrees with «микрофон», not with the app, so a name of any gender can open the
  // sentence.
  appNeedsMicrophonePermission: (appName) =>
    `${appName} нужен микрофон, чтобы эффекты следовали за звуками вокруг вас.`,
  audio: 'Аудио',
  chooseTracks: 'Выбрать песни',
  featureNotSupportedInCloudControl: 'Через облако эта функция не работает',
  frequency: 'Частота',
  inBuiltMicrophone: 'Встроенный микрофон',
  listLoop: 'Повтор списка',
  micAccessNotEnabled: 'Нет доступа к микрофону',
  // The name is one step of the settings path, so it should read as the phone lists it.
  micPermissionForRhythmEffects: (appName) =>
    `Чтобы эффекты следовали за звуком, разрешите микрофон: «Настройки > Приложения > ${appName} > Разрешения».`,
  microphoneLost: 'Микрофон отключился',
  microphoneMissing: 'Микрофон не найден',
  microphoneNeedsSecurePage: 'Браузеры разрешают микрофон только на защищённых страницах',
  musicIsSilent: 'Сейчас тихо',
  musicPlayer: 'Музыкальный плеер',
  myPlaylist: 'Мой плейлист',
  nextTrack: 'Следующая песня',
  openSecurePage: 'Открыть безопасно',
  pauseMusic: 'Пауза',
  phoneMicrophone: 'Микрофон телефона',
  playlistNeedsATrack: 'В плейлисте должна остаться хотя бы одна песня',
  playlistNotSaved: 'Не удалось сохранить плейлист',
  playMusic: 'Воспроизвести',
  previousTrack: 'Предыдущая песня',
  singleLoop: 'Повтор песни',
  // The whole phrase is repeated in each form: 1 gives «Всего 1 песня», 2 gives «Всего 2 песни», 5
  // gives «Всего 5 песен». A total of 21 returns to «песня», while 11 takes «песен».
  songsInTotal: (count) =>
    plural(count, {
      one: `Всего ${count} песня`,
      few: `Всего ${count} песни`,
      many: `Всего ${count} песен`,
      other: `Всего ${count} песни`,
    }),
  soundSource: 'Источник звука',
  soundTooSlow: 'Связь с этим светильником слишком медленная для звука с телефона',
  strip: 'Лента',
  trackNotPlayable: (name) => `Не удалось воспроизвести «${name}»`,
  unknownArtist: 'Неизвестный исполнитель',
  unknownTrack: 'Без названия',
  usingMicToTriggerMusicEffect: 'Музыкальными эффектами управляет микрофон',
};
