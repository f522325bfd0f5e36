/*
 * Holds the Hungarian wording for the mesh network: setting lights up with one button, reading the
 * indicator light, and tying the zones of a remote control to lights or groups. The notes on
 * one-touch setup are a single string with newlines between their numbered points, so the display
 * has to preserve them.
 */
import type { mesh as english } from '../../en/mesh';

export const mesh: Partial<typeof english> = {
  indicatorBreathingProvisioning: 'A jelzőfény lassan pulzál: a beállítás folyamatban van',
  indicatorFlashesRapidlyAbnormal: 'A jelzőfény gyorsan villog: hiba történt a beállításkor',
  indicatorOffProvisioningCompleted: 'A jelzőfény kialszik: a beállítás kész',
  longPressProvisioningButton: 'A beállítás indításához tartsd nyomva a „Provisioning” gombot',
  meshKeysLost:
    'A mesh-lámpáid kulcsai már nem olvashatók. Állítsd vissza az alkalmazás adatmappájának egy másolatát, vagy állítsd alaphelyzetbe a lámpákat, és add hozzá őket újra.',
  oneTouchProvisioningNotes:
    '1. Az egygombos beállításhoz a QMSAK sorozatnál V2.3 vagy újabb, a QMSBK sorozatnál V2.4 vagy újabb firmware kell;\n2. A beállítás 90 másodperc után magától véget ér. Ha maradt még eszköz a közelben, tartsd újra nyomva a gombot;\n3. Beállítás közben más eszközök nem vezérelhetők. A gomb újbóli megnyomásával befejezheted.',
  oneTouchProvisioningZoneRemote: 'Egygombos beállítás és zónák távvezérlése',
  openRemoteControl: 'Távirányító megnyitása',
  provisioningGuide: 'Beállítási útmutató',
  rebind: 'Új hozzárendelés',
  remoteForgetsLight: 'Válaszd ki újra a távirányítódhoz',
  // Explains the title above it: a light that joined the mesh again no longer answers to the zone
  // button that used to switch it.
  remoteForgetsLightHint: (name) =>
    `${name} újra csatlakozott a mesh-hálózathoz. Ha eddig egy zónagomb kapcsolta, most már nem teszi.`,
  selectDeviceOrGroup: 'Eszköz vagy csoport kiválasztása',
  // A full stop after the digit makes an ordinal in Hungarian, so 2 gives "2. lépés", the second
  // step.
  stepNumber: (step) => `${step}. lépés`,
  unbind: 'Hozzárendelés törlése',
  notToldToLeaveMesh: (names) =>
    `Nem érhető el: ${names}. Állítsd alaphelyzetbe a lámpát, mielőtt más használná.`,
  goodToKnow: 'Jó tudni',
  noMeshLights: 'Nincs lámpa a mesh-hálózatodban',
  noMeshLightsHint: 'Először adj hozzá egyet, és a távirányító egyik zónája kapcsolni tudja.',
  zoneIsFree: 'Szabad',
  // Zone and target come in one object; zone 1 with target "Konyha" reads "1. zóna: Konyha". The
  // full stop belongs to the ordinal and doesn't end the sentence.
  zoneOf: ({ zone, target }) => `${zone}. zóna: ${target}`,
  zoneTargetUnknown: 'Nincs a lámpáid között',
  zoneButtons: 'Zónagombok',
};
