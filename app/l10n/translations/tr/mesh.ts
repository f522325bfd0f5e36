/*
 * Turkish texts for one-touch mesh setup and for the zone buttons of a remote. The setup texts
 * explain what the indicator shows and which button to hold; the zone texts say what a zone
 * switches, or that it is free. A separate message covers mesh keys that can no longer be read,
 * where the ways out are a copy of the data folder or a reset of the lights.
 */
import type { mesh as english } from '../../en/mesh';

export const mesh: Partial<typeof english> = {
  indicatorBreathingProvisioning: 'Gösterge yavaşça yanıp sönüyor: kurulum sürüyor',
  indicatorFlashesRapidlyAbnormal: 'Gösterge hızla yanıp sönüyor: kurulumda bir sorun var',
  indicatorOffProvisioningCompleted: 'Gösterge söndü: kurulum tamamlandı',
  longPressProvisioningButton: 'Kurulumu başlatmak için “Provisioning” düğmesini basılı tutun',
  meshKeysLost:
    'Mesh ışıklarınızın anahtarları artık okunamıyor. Uygulamanın veri klasörünün bir kopyasını geri yükleyin ya da ışıkları sıfırlayıp yeniden ekleyin.',
  oneTouchProvisioningNotes:
    '1. Tek dokunuşla kurulum için QMSAK serisinde V2.3 veya üstü, QMSBK serisinde V2.4 veya üstü cihaz yazılımı gerekir;\n2. Kurulum 90 saniye sonra kendiliğinden biter. Yakında kurulmamış cihaz kaldıysa düğmeyi yeniden basılı tutun;\n3. Kurulum sırasında diğer cihazlar kontrol edilemez. Kurulumu bitirmek için düğmeye yeniden basabilirsiniz.',
  oneTouchProvisioningZoneRemote: 'Tek dokunuşla kurulum ve bölgeleri kumandayla yönetme',
  openRemoteControl: 'Kumandayı aç',
  provisioningGuide: 'Kurulum kılavuzu',
  rebind: 'Yeniden eşle',
  remoteForgetsLight: 'Kumandanız için yeniden seçin',
  remoteForgetsLightHint: (name) =>
    `${name} mesh ağına yeniden katıldı. Önceden bir bölge düğmesi onu açıp kapatıyorsa artık kapatmaz.`,
  selectDeviceOrGroup: 'Cihaz veya grup seçin',
  // A number with a dot is an ordinal in Turkish, so 3 gives '3. adım', the third step.
  stepNumber: (step) => `${step}. adım`,
  unbind: 'Eşlemeyi kaldır',
  notToldToLeaveMesh: (names) =>
    `Ulaşılamadı: ${names}. Başkası kullanmadan önce ışığı sıfırlayın.`,
  goodToKnow: 'Bilmekte fayda var',
  noMeshLights: 'Mesh ağınızda ışık yok',
  noMeshLightsHint: 'Önce bir ışık ekleyin, sonra kumandanın bir bölgesi onu açıp kapatabilir.',
  zoneIsFree: 'Boş',
  // Zone 2 and target Salon give 'Bölge 2: Salon'.
  zoneOf: ({ zone, target }) => `Bölge ${zone}: ${target}`,
  zoneTargetUnknown: 'Işıklarınız arasında değil',
  zoneButtons: 'Bölge düğmeleri',
};
