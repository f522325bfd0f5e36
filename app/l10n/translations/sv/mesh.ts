/*
 * Swedish texts for adding mesh lights with one button and for tying lights or groups to the zones
 * of a remote. The indicator texts tell the stages apart by how it behaves: pulsing while setup
 * runs, fast flashing on trouble, dark when done. The functions place names, steps and zones in
 * the sentences and keep no state.
 */
import type { mesh as english } from '../../en/mesh';

/**
 * The word Provisioning stays in English inside its quotes because it names the button the user
 * has to find.
 */
export const mesh: Partial<typeof english> = {
  indicatorBreathingProvisioning: 'Indikatorn pulserar: inställning pågår',
  indicatorFlashesRapidlyAbnormal: 'Indikatorn blinkar snabbt: något är fel med inställningen',
  indicatorOffProvisioningCompleted: 'Indikatorn slocknar: inställningen är klar',
  longPressProvisioningButton: 'Håll knappen ”Provisioning” intryckt för att börja',
  meshKeysLost:
    'Nycklarna till dina meshlampor går inte längre att läsa. Lägg tillbaka en kopia av appens datamapp, eller återställ lamporna och lägg till dem igen.',
  oneTouchProvisioningNotes:
    '1. För inställning med en knapp behöver QMSAK-serien firmware V2.3 eller senare och QMSBK-serien V2.4 eller senare;\n2. Inställningen slutar av sig själv efter 90 sekunder. Finns det fler enheter i närheten, håll knappen intryckt igen;\n3. Under inställningen går det inte att styra andra enheter. Tryck på knappen för att avsluta.',
  oneTouchProvisioningZoneRemote: 'Inställning med en knapp och fjärrstyrning av zoner',
  openRemoteControl: 'Öppna fjärrkontrollen',
  provisioningGuide: 'Guide till inställning',
  rebind: 'Koppla om',
  remoteForgetsLight: 'Välj den igen för din fjärrkontroll',
  remoteForgetsLightHint: (name) =>
    `${name} har anslutit till meshnätet på nytt. Om en zonknapp styrde den förut gör den inte det längre.`,
  selectDeviceOrGroup: 'Välj en enhet eller grupp',
  stepNumber: (step) => `Steg ${step}`,
  unbind: 'Koppla bort',
  // The names go in as they come, so several need their separators already in place: 'Kök, Hall'
  // gives 'Kunde inte nås: Kök, Hall.'
  notToldToLeaveMesh: (names) =>
    `Kunde inte nås: ${names}. Återställ lampan innan någon annan använder den.`,
  goodToKnow: 'Bra att veta',
  noMeshLights: 'Inga lampor i ditt meshnät',
  noMeshLightsHint: 'Lägg till en först, så kan en zon tända och släcka den.',
  zoneIsFree: 'Ledig',
  // Takes one object, so the values are matched by name and not by position: zone 2 and target Kök
  // give 'Zon 2: Kök'.
  zoneOf: ({ zone, target }) => `Zon ${zone}: ${target}`,
  zoneTargetUnknown: 'Inte bland dina lampor',
  zoneButtons: 'Zonknappar',
};
