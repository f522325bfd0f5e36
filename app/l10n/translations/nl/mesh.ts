/*
 * Supplies the Dutch wording for setting up mesh lights and tying them to the zones of a remote
 * control. Fixed texts are plain strings; entries that need a name, a step or a zone are functions
 * that build a fresh string on each call and keep no state. The type import is gone at run time
 * and only lets the compiler hold keys and parameters against the English texts.
 */
import type { mesh as english } from '../../en/mesh';

export const mesh: Partial<typeof english> = {
  indicatorBreathingProvisioning: 'Lampje ademt: bezig met instellen',
  indicatorFlashesRapidlyAbnormal: 'Lampje knippert snel: er gaat iets mis bij het instellen',
  indicatorOffProvisioningCompleted: 'Lampje gaat uit: klaar met instellen',
  longPressProvisioningButton: 'Houd de knop ‘Provisioning’ ingedrukt om te beginnen',
  meshKeysLost:
    'De sleutels van je mesh-lampen zijn niet meer te lezen. Zet een kopie van de gegevensmap van de app terug, of reset de lampen en voeg ze opnieuw toe.',
  oneTouchProvisioningNotes:
    '1. Voor instellen met één knop heeft de QMSAK-serie firmware V2.3 of nieuwer nodig, de QMSBK-serie V2.4 of nieuwer;\n2. Het instellen stopt vanzelf na 90 seconden. Zijn er dan nog apparaten in de buurt over, houd de knop dan opnieuw ingedrukt;\n3. Tijdens het instellen zijn andere apparaten niet te bedienen. Druk op de knop om te stoppen.',
  oneTouchProvisioningZoneRemote: 'Instellen met één knop en zones op afstand bedienen',
  openRemoteControl: 'Afstandsbediening openen',
  provisioningGuide: 'Uitleg over instellen',
  rebind: 'Opnieuw koppelen',
  remoteForgetsLight: 'Kies hem opnieuw voor je afstandsbediening',
  // The name opens the sentence and is shown exactly as passed in, with no capital added.
  remoteForgetsLightHint: (name) =>
    `${name} is opnieuw bij het mesh-netwerk gekomen. Als een zoneknop hem eerst schakelde, doet die dat nu niet meer.`,
  selectDeviceOrGroup: 'Kies een apparaat of groep',
  stepNumber: (step) => `Stap ${step}`,
  unbind: 'Ontkoppelen',
  // Adds no separators of its own, so several names have to arrive as readable text, such as
  // 'Keuken, Gang'.
  notToldToLeaveMesh: (names) =>
    `Niet bereikbaar: ${names}. Reset de lamp voordat iemand anders die gebruikt.`,
  goodToKnow: 'Goed om te weten',
  noMeshLights: 'Geen lampen in je mesh-netwerk',
  noMeshLightsHint: 'Voeg er eerst een toe, dan kan een zone hem schakelen.',
  zoneIsFree: 'Vrij',
  // Both values come in one object, so callers cannot swap them by position: zone 2 with target
  // 'Keuken' reads 'Zone 2: Keuken'.
  zoneOf: ({ zone, target }) => `Zone ${zone}: ${target}`,
  zoneTargetUnknown: 'Niet een van jouw lampen',
  zoneButtons: 'Zoneknoppen',
};
