/*
 * Romanian texts for pairing Mesh lights and assigning them to the zone buttons of a remote
 * control. Fixed strings explain the indicator and the pairing steps, and functions add a light,
 * step or zone. The one-touch notes give the 90-second limit and the firmware versions as plain
 * text, so they must be edited if the devices' behaviour changes.
 */
import type { mesh as english } from '../../en/mesh';

export const mesh: Partial<typeof english> = {
  indicatorBreathingProvisioning: 'Indicatorul pulsează: asociere în curs',
  indicatorFlashesRapidlyAbnormal: 'Dacă indicatorul clipește repede, ceva nu merge la asociere',
  indicatorOffProvisioningCompleted: 'Indicatorul se stinge: asociere încheiată',
  longPressProvisioningButton: 'Ține apăsat butonul „Provisioning” ca să începi asocierea',
  meshKeysLost:
    'Cheile luminilor tale Mesh nu mai pot fi citite. Pune la loc o copie a folderului de date al aplicației sau resetează luminile și adaugă-le din nou.',
  oneTouchProvisioningNotes:
    '1. Asocierea cu o singură atingere cere firmware V2.3 sau mai nou la seria QMSAK și V2.4 sau mai nou la seria QMSBK;\n2. Asocierea se încheie singură după 90 de secunde. Dacă în apropiere mai sunt dispozitive neasociate, ține apăsat butonul din nou ca să continui;\n3. În timpul asocierii nu se pot controla alte dispozitive. Apasă din nou butonul ca să o închei.',
  oneTouchProvisioningZoneRemote: 'Asociere cu o singură atingere și control pe zone',
  openRemoteControl: 'Deschide telecomanda',
  provisioningGuide: 'Ghid de asociere',
  rebind: 'Schimbă',
  remoteForgetsLight: 'Alege-o din nou pentru telecomandă',
  // Feminine "o" stands for "lumina", so it fits whatever name is passed.
  remoteForgetsLightHint: (name) =>
    `${name} a intrat din nou în rețeaua Mesh. Dacă înainte o aprindea un buton de zonă, acum nu o mai face.`,
  selectDeviceOrGroup: 'Alege un dispozitiv sau un grup',
  // Prints the number as given, so the first step has to be passed as 1.
  stepNumber: (step) => `Pasul ${step}`,
  unbind: 'Dezasociază',
  // The verb is singular after the colon, even when names holds several lights.
  notToldToLeaveMesh: (names) =>
    `${names}: nu răspunde. Resetează lumina înainte să o folosească altcineva.`,
  goodToKnow: 'Bine de știut',
  noMeshLights: 'Nicio lumină în rețeaua ta Mesh',
  noMeshLightsHint: 'Adaugă întâi una și o zonă a telecomenzii o va putea porni.',
  zoneIsFree: 'Liberă',
  // Zone 2 with target "Bandă" reads "Zona 2: Bandă".
  zoneOf: ({ zone, target }) => `Zona ${zone}: ${target}`,
  zoneTargetUnknown: 'Nu este printre luminile tale',
  zoneButtons: 'Butoane de zonă',
};
