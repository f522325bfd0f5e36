import type { mesh as english } from '../../en/mesh';

export const mesh: Partial<typeof english> = {
  indicatorBreathingProvisioning: 'La spia pulsa: configurazione in corso',
  indicatorFlashesRapidlyAbnormal: 'La spia lampeggia veloce: c’è un problema di configurazione',
  indicatorOffProvisioningCompleted: 'La spia si spegne: configurazione completata',
  longPressProvisioningButton: 'Tieni premuto il pulsante “Provisioning” per iniziare',
  oneTouchProvisioningNotes:
    '1. Per la configurazione con un tasto la serie QMSAK richiede il firmware V2.3 o successivo, la serie QMSBK il V2.4 o successivo;\n2. La configurazione finisce da sola dopo 90 secondi. Se nelle vicinanze restano altri dispositivi, tieni premuto di nuovo il pulsante;\n3. Durante la configurazione gli altri dispositivi non si possono controllare. Premi il pulsante per terminarla.',
  oneTouchProvisioningZoneRemote: 'Configurazione con un tasto e telecomando delle zone',
  provisioningGuide: 'Guida alla configurazione',
  rebind: 'Riassocia',
  selectDeviceOrGroup: 'Scegli un dispositivo o un gruppo',
  stepNumber: (step) => `Passo ${step}`,
  unbind: 'Dissocia',
  notToldToLeaveMesh: (names) =>
    `Non raggiungibili: ${names}. Ripristina la luce prima che la usi qualcun altro.`,
  goodToKnow: 'Buono a sapersi',
  noMeshLights: 'Nessuna luce nella tua rete mesh',
  noMeshLightsHint: 'Prima aggiungine una, poi la sua zona potrà accenderla.',
  remoteIsAway: 'Premi un tasto qualsiasi del telecomando, così ascolta.',
  zoneIsFree: 'Libera',
  zoneOf: ({ zone, target }) => `Zona ${zone}: ${target}`,
  zoneTargetUnknown: 'Non è tra le tue luci',
  zoneButtons: 'Tasti delle zone',
};
