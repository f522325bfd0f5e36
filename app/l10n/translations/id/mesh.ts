/*
 * Holds the Indonesian texts for joining lights to a Mesh network and for assigning a remote's
 * zones to them. Step-by-step notes are single strings with their line breaks inside, and the
 * functions insert a light, a step or a zone into a sentence. The English table serves purely as a
 * compile-time type.
 */
import type { mesh as english } from '../../en/mesh';

export const mesh: Partial<typeof english> = {
  indicatorBreathingProvisioning: 'Indikator redup-terang: sedang menyambungkan',
  indicatorFlashesRapidlyAbnormal: 'Jika indikator berkedip cepat, ada masalah saat menyambungkan',
  indicatorOffProvisioningCompleted: 'Indikator mati: selesai menyambungkan',
  longPressProvisioningButton: 'Tekan lama tombol “Provisioning” untuk mulai menyambungkan',
  meshKeysLost:
    'Kunci lampu Mesh Anda tidak bisa dibaca lagi. Kembalikan salinan folder data aplikasi, atau reset lampu dan tambahkan lagi.',
  oneTouchProvisioningNotes:
    '1. Penyambungan satu sentuhan butuh firmware V2.3 atau lebih baru untuk seri QMSAK, dan V2.4 atau lebih baru untuk seri QMSBK;\n2. Penyambungan berakhir sendiri setelah 90 detik. Jika masih ada perangkat di sekitar yang belum tersambung, tekan lama tombolnya lagi untuk melanjutkan;\n3. Selama penyambungan, perangkat lain tidak bisa dikontrol. Tekan tombolnya lagi untuk mengakhiri.',
  oneTouchProvisioningZoneRemote: 'Penyambungan satu sentuhan dan kontrol zona',
  openRemoteControl: 'Buka remote',
  provisioningGuide: 'Panduan penyambungan',
  rebind: 'Ganti',
  remoteForgetsLight: 'Pilih lagi untuk remote Anda',
  // Explains the fixed heading remoteForgetsLight: after the light has rejoined the network, a
  // zone button that used to switch it on no longer does.
  remoteForgetsLightHint: (name) =>
    `${name} bergabung ulang ke jaringan Mesh. Jika sebelumnya dinyalakan oleh tombol zona, sekarang tidak lagi.`,
  selectDeviceOrGroup: 'Pilih perangkat atau grup',
  // Prints the step as given, so callers count from one; a zero-based index would show "Langkah
  // 0".
  stepNumber: (step) => `Langkah ${step}`,
  unbind: 'Lepas tautan',
  // The names go in as one piece of text, so making a readable list of several is the caller's
  // job.
  notToldToLeaveMesh: (names) =>
    `${names} tidak bisa dihubungi. Reset lampu sebelum dipakai orang lain.`,
  goodToKnow: 'Perlu diketahui',
  noMeshLights: 'Tidak ada lampu di jaringan Mesh Anda',
  noMeshLightsHint: 'Tambahkan satu dulu, lalu sebuah zona di remote bisa menyalakannya.',
  zoneIsFree: 'Kosong',
  // Takes one object, so the fields can come in any order: zone 2 with target "Dapur" gives "Zona
  // 2: Dapur".
  zoneOf: ({ zone, target }) => `Zona ${zone}: ${target}`,
  zoneTargetUnknown: 'Tidak ada di antara lampu Anda',
  zoneButtons: 'Tombol zona',
};
