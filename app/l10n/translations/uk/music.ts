/*
 * Supplies the Ukrainian texts for music effects, covering the microphone as a sound source, the
 * player and its playlist. The microphone texts separate missing permission, a missing or lost
 * microphone and a page that is not secure, because each needs a different remedy. Only the song
 * total depends on a plural form.
 */
import type { music as english } from '../../en/music';
import { pluralRules } from '../../plural';

/**
 * Built once on import and reused, so songsInTotal need not set up the language rules on each
 * call.
 */
const plural = pluralRules('uk');

export const music: Partial<typeof english> = {
  adapter: 'Адаптер',
  addMusicFiles: 'Додати музику з телефона',
  allowMicrophoneHint: 'Дозвольте цій сторінці мікрофон і спробуйте ще раз.',
  // Explains why the permission is wanted; micPermissionForRhythmEffects tells where to grant it.
  appNeedsMicrophonePermission: (appName) =>
    `${appName} потребує мікрофона, щоб світлові ефекти реагували на звуки навколо вас.`,
  audio: 'Аудіо',
  chooseTracks: 'Виберіть пісні',
  featureNotSupportedInCloudControl: 'Ця функція не працює через хмару',
  frequency: 'Частота',
  inBuiltMicrophone: 'Вбудований мікрофон',
  listLoop: 'Повторювати список',
  micAccessNotEnabled: 'Немає доступу до мікрофона',
  // The path leads through the phone's settings, where appName must read as it does in the list of
  // apps.
  micPermissionForRhythmEffects: (appName) =>
    `Щоб ефекти реагували на звук, дозвольте мікрофон у меню «Налаштування > Застосунки > ${appName} > Дозволи».`,
  microphoneLost: 'Мікрофон від’єднано',
  microphoneMissing: 'Мікрофон не знайдено',
  microphoneNeedsSecurePage: 'Браузери дозволяють мікрофон лише на захищених сторінках',
  musicIsSilent: 'Зараз тихо',
  musicPlayer: 'Музичний плеєр',
  myPlaylist: 'Мій плейлист',
  nextTrack: 'Наступна пісня',
  openSecurePage: 'Відкрити безпечно',
  pauseMusic: 'Пауза',
  phoneMicrophone: 'Мікрофон телефона',
  playlistNeedsATrack: 'У плейлисті має залишитися хоча б одна пісня',
  playlistNotSaved: 'Не вдалося зберегти плейлист',
  playMusic: 'Відтворити',
  previousTrack: 'Попередня пісня',
  singleLoop: 'Повторювати пісню',
  // "Усього" stays the same while the noun changes: 1 gives "1 пісня", 3 gives "3 пісні", and 0 or
  // 5 gives "пісень".
  songsInTotal: (count) =>
    plural(count, {
      one: `Усього ${count} пісня`,
      few: `Усього ${count} пісні`,
      many: `Усього ${count} пісень`,
      other: `Усього ${count} пісень`,
    }),
  soundSource: 'Джерело звуку',
  soundTooSlow: 'З’єднання з цим світильником заповільне для звуку з телефона',
  strip: 'Стрічка',
  // Quotation marks set the title off, as a song name may itself be several words long.
  trackNotPlayable: (name) => `Не вдається відтворити «${name}»`,
  unknownArtist: 'Невідомий виконавець',
  unknownTrack: 'Невідома назва',
  usingMicToTriggerMusicEffect: 'Музичними ефектами керує мікрофон',
};
