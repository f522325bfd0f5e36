/*
 * Holds the Italian texts for setting up mesh lights and for linking them to the zones of a
 * remote. The indicator texts describe three signals: pulsing during set-up, fast flashing for a
 * problem, and off when finished. Functions fill in light names, step numbers and zone targets.
 */
import type { mesh as english } from '../../en/mesh';

export const mesh: Partial<typeof english> = {
  indicatorBreathingProvisioning: 'La spia pulsa: configurazione in corso',
  indicatorFlashesRapidlyAbnormal: 'La spia lampeggia veloce: c’è un problema di configurazione',
  indicatorOffProvisioningCompleted: 'La spia si spegne: configurazione completata',
  longPressProvisioningButton: 'Tieni premuto il pulsante “Provisioning” per iniziare',
  meshKeysLost:
    'Le chiavi delle tue luci mesh non sono più leggibili. Ripristina una copia della cartella dei dati dell’app, oppure reimposta le luci e aggiungile di nuovo.',
  oneTouchProvisioningNotes:
    '1. Per la configurazione con un tasto la serie QMSAK richiede il firmware V2.3 o successivo, la serie QMSBK il V2.4 o successivo;\n2. La configurazione finisce da sola dopo 90 secondi. Se nelle vicinanze restano altri dispositivi, tieni premuto di nuovo il pulsante;\n3. Durante la configurazione gli altri dispositivi non si possono controllare. Premi il pulsante per terminarla.',
  oneTouchProvisioningZoneRemote: 'Configurazione con un tasto e telecomando delle zone',
  openRemoteControl: 'Apri il telecomando',
  provisioningGuide: 'Guida alla configurazione',
  rebind: 'Riassocia',
  remoteForgetsLight: 'Sceglila di nuovo per il telecomando',
  // Accompanies the heading remoteForgetsLight. Rejoining the network ends an earlier link to a
  // zone button, so the user has to choose the light again for the remote. The feminine wording
  // agrees with "luce".
  remoteForgetsLightHint: (name) =>
    `${name} è entrata di nuovo nella rete mesh. Se prima la accendeva un tasto di zona, ora non lo fa più.`,
  selectDeviceOrGroup: 'Scegli un dispositivo o un gruppo',
  // Adds no offset, so the first step must be passed as 1.
  stepNumber: (step) => `Passo ${step}`,
  unbind: 'Dissocia',
  // These lights did not get the message to leave the network, which is why the text asks for a
  // reset before someone else uses them.
  notToldToLeaveMesh: (names) =>
    `Non raggiungibili: ${names}. Ripristina la luce prima che la usi qualcun altro.`,
  goodToKnow: 'Buono a sapersi',
  noMeshLights: 'Nessuna luce nella tua rete mesh',
  noMeshLightsHint: 'Prima aggiungine una, poi una zona del telecomando potrà accenderla.',
  zoneIsFree: 'Libera',
  // For a zone with a target: zone 1 and "Cucina" give "Zona 1: Cucina". zoneIsFree and
  // zoneTargetUnknown cover a zone without one and a target not among the user's lights.
  zoneOf: ({ zone, target }) => `Zona ${zone}: ${target}`,
  zoneTargetUnknown: 'Non è tra le tue luci',
  zoneButtons: 'Tasti delle zone',
};
