/*
 * Supplies the Polish wording for playing music, choosing where the sound comes from and
 * explaining why a microphone or track cannot be used. Names go straight into the sentence, and
 * only the number of tracks passes through the plural helper. The helper is set up when the module
 * loads and shared by later calls.
 */
import type { music as english } from '../../en/music';
import { pluralRules } from '../../plural';

/**
 * The code must be that of the language written below, since it decides which of the four forms is
 * picked.
 */
const plural = pluralRules('pl');

export const music: Partial<typeof english> = {
  adapter: 'Adapter',
  addMusicFiles: 'Dodaj muzykę z tego telefonu',
  allowMicrophoneHint: 'Zezwól tej stronie na mikrofon i spróbuj ponownie.',
  appNeedsMicrophonePermission: (appName) =>
    `${appName} potrzebuje mikrofonu, aby efekty świetlne reagowały na dźwięki wokół ciebie.`,
  audio: 'Dźwięk',
  chooseTracks: 'Wybierz utwory',
  featureNotSupportedInCloudControl: 'Ta funkcja nie działa przez chmurę',
  frequency: 'Częstotliwość',
  inBuiltMicrophone: 'Wbudowany mikrofon',
  listLoop: 'Powtarzaj listę',
  micAccessNotEnabled: 'Brak dostępu do mikrofonu',
  // The menu names are those of a phone set to Polish, and the user follows them step by step; the
  // app's name is passed in so that it matches the entry in that list.
  micPermissionForRhythmEffects: (appName) =>
    `Aby efekty podążały za dźwiękiem z mikrofonu, zezwól na mikrofon w „Ustawienia > Aplikacje > ${appName} > Uprawnienia”.`,
  microphoneLost: 'Mikrofon został odłączony',
  microphoneMissing: 'Nie znaleziono mikrofonu',
  microphoneNeedsSecurePage: 'Przeglądarki pozwalają na mikrofon tylko na bezpiecznych stronach',
  musicIsSilent: 'Teraz jest cicho',
  musicPlayer: 'Odtwarzacz muzyki',
  myPlaylist: 'Moja playlista',
  nextTrack: 'Następny utwór',
  openSecurePage: 'Otwórz bezpiecznie',
  pauseMusic: 'Pauza',
  phoneMicrophone: 'Mikrofon telefonu',
  playlistNeedsATrack: 'Na playliście musi zostać co najmniej jeden utwór',
  playlistNotSaved: 'Nie udało się zapisać playlisty',
  playMusic: 'Odtwórz',
  previousTrack: 'Poprzedni utwór',
  singleLoop: 'Powtarzaj utwór',
  // The noun follows the number: 2 gives 'Razem 2 utwory', 5 gives 'Razem 5 utworów' and 22 goes
  // back to 'utwory'. An empty list reads 'Razem 0 utworów'.
  songsInTotal: (count) =>
    plural(count, {
      one: 'Razem 1 utwór',
      few: `Razem ${count} utwory`,
      many: `Razem ${count} utworów`,
      other: `Razem ${count} utworów`,
    }),
  soundSource: 'Źródło dźwięku',
  soundTooSlow: 'Połączenie z tym światłem jest za wolne na dźwięk z telefonu',
  strip: 'Taśma',
  // Polish quotation marks set the title apart, so one made of several words still reads as a
  // single name.
  trackNotPlayable: (name) => `Nie można odtworzyć „${name}”`,
  unknownArtist: 'Nieznany wykonawca',
  unknownTrack: 'Nieznany tytuł',
  usingMicToTriggerMusicEffect: 'Mikrofon steruje efektami muzycznymi',
};
