/*
 * Turkish texts that guide the user through the app: the introduction, a lost or refused
 * connection to its host, storage trouble, empty pages and Bluetooth access. The wording has the
 * app running on a computer and opened on phones, which is why some hints send the user to the
 * computer and others to the phone. A title and its hint are separate keys, such as hostLost and
 * hostLostHint, and have to be changed together.
 */
import type { guidance as english } from '../../en/guidance';

/**
 * Two Bluetooth failures are kept apart by where the setting lives: bluetoothOfComputerStaysOff
 * points to the computer's settings and bluetoothStaysOff to the phone's.
 */
export const guidance: Partial<typeof english> = {
  introTouchTitle: 'Işık parmaklarınızın ucunda',
  introTouchText: 'Bir renk seçin, oda parmağınızı izlesin.',
  introMusicTitle: 'Sizinle hareket eden efektler',
  introMusicText: 'Müziğinizin ritminde dalgalar, kıvılcımlar ve ateş.',
  introHomeTitle: 'Bütün eviniz tek bir yerde',
  introHomeText:
    'Şeritler, paneller ve lambalar: aynı türden olanları gruplayın ve birlikte değiştirin.',

  // The app and its host
  hostLost: 'Uygulamanın bağlantısı koptu',
  hostLostHint: 'Kendiliğinden yeniden bağlanır. Işıklarınız olduğu gibi kalır.',
  otherWindowTookOver: 'Corvalo başka bir pencerede açıldı',
  otherWindowTookOverHint: 'Her telefonda ışıklarınızı aynı anda tek bir pencere yönetir.',
  useHere: 'Burada kullan',
  tooManyPhones: 'Corvalo çok fazla telefonda açık',
  tooManyPhonesHint: 'Birinde kapatın, burada kendiliğinden açılır.',
  startFailed: 'Corvalo henüz başlayamıyor',
  startFailedHint: 'Bilgisayarınızda programının çalıştığını kontrol edip yeniden deneyin.',
  storedDataDamaged:
    'Uygulamanın sakladığı verilerin bir kısmı bozulmuş ve kaybolmuş. Gerisi duruyor.',
  settingNotKept: 'Bir şey saklanamadı ve unutulabilir. Bilgisayarınızda yer kaldı mı?',
  // The text says the rest of the app is running, so it suits a partial start; startFailed is the
  // one for an app that cannot start yet.
  startedIncomplete: (parts) =>
    `Şu bölümler başlatılamadı: ${parts}. Uygulamanın gerisi çalışıyor.`,
  pageCannotBeOpened: 'Bu sayfa açılamıyor',
  computerWithoutNetworkHint: 'Önce Corvalo’nun çalıştığı bilgisayarı ağınıza bağlayın.',
  noNetworkHint: 'Telefonunuzu ışıklarınızla aynı Wi-Fi ağına bağlayın.',
  nothingHereYet: 'Burada henüz bir şey yok',
  nothingFound: 'Hiçbir şey bulunamadı',
  didNotWork: 'Olmadı. Lütfen yeniden deneyin.',
  moveByKeyHint: 'Taşımak için Shift tuşunu basılı tutup ok tuşlarına basın',
  // The position is shown as given, with nothing added: 3 of 8 gives 'Yeni yeri: 3 / 8'. A caller
  // that counts from 0 has to add 1 first.
  movedTo: ({ position, count }) => `Yeni yeri: ${position} / ${count}`,
  couldNotLoad: 'Yüklenemedi',
  opensInBrowserOnly: 'Bu sayfa yalnızca tarayıcıda açılır',
  openInBrowser: 'Tarayıcıda aç',

  // Devices
  newLightWithoutPage: (name) =>
    `${name} eklendi. Henüz kendi sayfası yok, ama buradan açıp kapatabilirsiniz.`,
  // Gives the same advice as newLightWithoutPage, but without saying that the light was just
  // added.
  lightWithoutPage: (name) =>
    `${name}: Henüz kendi sayfası yok, ama buradan açıp kapatabilirsiniz.`,
  noDevicesHint: 'Denetleyicinizi açın ve buradan ekleyin.',
  bluetoothOff: 'Bluetooth kapalı',
  bluetoothOffHint: 'Bazı ışıklar yalnızca onunla bulunabilir.',
  allowAccess: 'Erişime izin ver',
  allowBluetoothOfComputer:
    'Corvalo’nun çalıştığı bilgisayarın ayarlarından Bluetooth kullanmasına izin verin.',
  bluetoothOfComputerStaysOff:
    'Bluetooth açılamadı. Corvalo’nun çalıştığı bilgisayarın ayarlarından deneyin.',
  bluetoothStaysOff: 'Bluetooth açılamadı. Telefonunuzun ayarlarından deneyin.',
  // The names close the message with no full stop after them.
  changeNotReceived: (names) => `Son değişiklik ulaşmadı: ${names}`,
};
