/*
 * Indonesian texts for the app's frame: its name, network trouble and the nearby-devices
 * permission.
 */
import type { shell as english } from '../../en/shell';

export const shell: Partial<typeof english> = {
  // The name is a step in the system settings path, so it must match what the phone lists there.
  allowNearbyDevicesPermission: (appName) =>
    `Izinkan perangkat di sekitar di “Pengaturan > Aplikasi > ${appName} > Izin”.`,
  appName: 'Corvalo',
  nearbyDevicesAccessNotEnabled: 'Akses perangkat di sekitar belum aktif',
  networkUnavailableLimited: 'Tidak ada jaringan. Beberapa fitur terbatas.',
  requestFailed: 'Permintaan gagal',
  requestFailedCheckNetwork: 'Permintaan gagal. Periksa jaringan Anda.',
};
