/*
 * Turkish texts for finding a light, adding it, proving that the user has it at hand, and setting
 * up its pixel type and colour order. Some search hints speak of the phone, others of the computer
 * the app runs on, depending on which of them has to be near the light. Password texts cover
 * entering, resetting and waiting after too many wrong tries. Names, counts and seconds come in as
 * arguments, and nothing is remembered between calls.
 */
import type { adding as english } from '../../en/adding';

/**
 * The hint on strip letters tells the user which answer to choose: D or DIN means pixels with
 * their own colour, while R, G, B or W means a strip that lights as one piece.
 */
export const adding: Partial<typeof english> = {
  addingDevice: 'Cihaz ekleniyor…',
  // After a colon the name needs no Turkish case ending, which would have to suit the sounds of
  // each name.
  addLight: (name) => `Ekle: ${name}`,
  allGroupDevicesOffline: 'Gruptaki tüm cihazlar çevrimdışı',
  btController: 'BT denetleyici',
  channelsOfPixelHint:
    'Tek renk görünmesi gerekirken renkler şerit boyunca akıyorsa diğer sayıyı seçin.',
  colorOrderHint:
    'Işığınız renkleri sırayla gösterir. Hangisini gördüğünüzü söyleyin, tüm renkler doğru olsun.',
  configurationComplete: 'Kurulum tamamlandı',
  configurationFailed: 'Kurulum başarısız oldu!',
  configureTheDevice: 'Cihazı kurun',
  configuring: 'Kuruluyor…',
  connectingToDevice: (deviceName) => `${deviceName} ile bağlanıyor ...`,
  connectionFailed: 'Bağlantı kurulamadı!',
  connectTheDevice: 'Cihazı bağlayın',
  deviceAddedSuccessfully: 'Cihaz eklendi, hemen deneyin!',
  deviceCategory: 'Cihaz türü',
  deviceConnected: 'Cihaz bağlandı',
  deviceModelNotSupportedYet: 'Bu cihaz modeli henüz desteklenmiyor!',
  deviceNameNotFound: (name) => `${name} bulunamadı`,
  deviceNotFoundEnsureRestarted: 'Cihaz bulunamadı. Yeniden başlatıldığından emin olun!',
  devicePasswordHint: 'Kontrol etmek için şifresini girin.',
  ledKit: 'LED seti',
  lightAdded: (name) => `${name} eklendi`,
  lightTypeHint:
    'Şeridinizdeki harflere bakın. D veya DIN: her birinin kendi rengi olan pikselleri vardır. R, G, B veya W: tek parça yanar.',
  manually: 'Elle',
  modelNameHint: 'Adı denetleyicinin etiketinde yazar.',
  newDevicePasswordHint: 'Bu ışığı kontrol etmek isteyen herkes bu dört rakamı girmelidir.',
  noDevicesNearComputerHint:
    'Denetleyiciyi, Corvalo’nun çalıştığı bilgisayarın yakınında açın ve yeniden arayın.',
  noNearbyDevicesFound: 'Yakında cihaz bulunamadı',
  noNearbyDevicesHint: 'Denetleyiciyi açın, telefonu ona yaklaştırın ve yeniden arayın.',
  passwordNeedsBluetooth: 'Şifresi yalnızca Bluetooth ile değiştirilebilir.',
  passwordResetTimedOut: 'Şifre sıfırlama süresi doldu. Lütfen yeniden deneyin!',
  pressAndHoldPowerButtonToResetPassword:
    'Şifreyi sıfırlamak için güç düğmesini 3 saniye, gösterge yanıp sönmeyi bırakıp sürekli yanana kadar basılı tutun.',
  // A Turkish noun stays singular after a number, so one sentence does for 1 and for 3: 'Seçili 3
  // cihaz kaldırılsın mı?'
  removeSelectedDevices: (count) => `Seçili ${count} cihaz kaldırılsın mı?`,
  removeThisDevice: 'Bu cihaz kaldırılsın mı?',
  searchAgain: 'Yeniden ara',
  searchComplete: 'Arama tamamlandı!',
  searchingHint: 'Işıklarınızın elektriği olmalı. Telefonu yakınlarında tutun.',
  searchingNearComputerHint:
    'Işıklarınızın elektriği olmalı ve Corvalo’nun çalıştığı bilgisayara yakın durmalı.',
  searchingName: (name) => `${name} aranıyor…`,
  searchingNearbyDevices: 'Cihazlar aranıyor…',
  searchModels: 'Model ara',
  setUpLight: 'Işığınızı kuralım',
  setUpLightHint:
    'Birkaç kısa adımda doğru renklerde yanar. Işığı görebileceğiniz bir yerde durun.',
  timeoutExitAndTryAgain: 'Süre doldu. Çıkıp yeniden deneyin!',
  // The seconds are fixed in the returned string, so a running countdown has to call this again
  // for each new value.
  tryAgainIn: (seconds) => `Çok fazla yanlış deneme. ${seconds} saniye sonra yeniden deneyin.`,
  validationSucceeded: 'Doğrulandı',
  verificationFailed: 'Doğrulanamadı!',
  // The text points to a button below it by name, so buttonName must be the label shown there. The
  // restart has to happen once and within the time given.
  verifyDevicePossessionByRestart: (buttonName) =>
    `Bunun için cihazın yanınızda olduğunun doğrulanması gerekir. Aşağıdaki “${buttonName}” düğmesine dokunun ve cihazı verilen süre içinde bir kez yeniden başlatın.`,
  verifying: 'Doğrulanıyor…',
  verifyTheDevice: 'Cihazı doğrulayın',
  waitForDevicePasswordReset: 'Cihaz şifresinin sıfırlanması bekleniyor…',
  wifiController: 'Wi-Fi denetleyici',
};
