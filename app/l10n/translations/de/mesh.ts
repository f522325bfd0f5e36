/*
 * Holds the German texts for setting up lights in a mesh network and for assigning them to the
 * zone buttons of a remote control. The notes on one-touch setup are one string with newline
 * characters between the numbered points, so they need a display that keeps line breaks.
 */
import type { mesh as english } from '../../en/mesh';

export const mesh: Partial<typeof english> = {
  indicatorBreathingProvisioning: 'Anzeige pulsiert: Die Einrichtung läuft',
  indicatorFlashesRapidlyAbnormal: 'Anzeige blinkt schnell: Bei der Einrichtung stimmt etwas nicht',
  indicatorOffProvisioningCompleted: 'Anzeige geht aus: Die Einrichtung ist fertig',
  longPressProvisioningButton:
    'Halt die Taste „Provisioning“ gedrückt, um die Einrichtung zu starten',
  meshKeysLost:
    'Die Schlüssel deiner Mesh-Lichter sind nicht mehr lesbar. Spiel eine Kopie des Datenordners der App zurück, oder setz die Lichter zurück und füg sie neu hinzu.',
  oneTouchProvisioningNotes:
    '1. Die Serie QMSAK braucht für die Einrichtung auf Tastendruck Firmware V2.3 oder neuer, die Serie QMSBK V2.4 oder neuer;\n2. Die Einrichtung endet nach 90 Sekunden von selbst. Fehlen dann noch Geräte in der Nähe, halt die Taste noch einmal gedrückt;\n3. Während der Einrichtung lassen sich andere Geräte nicht steuern. Mit der Taste kannst du sie vorzeitig beenden.',
  oneTouchProvisioningZoneRemote: 'Einrichten auf Tastendruck und Zonen fernsteuern',
  openRemoteControl: 'Fernbedienung öffnen',
  provisioningGuide: 'Anleitung zur Einrichtung',
  rebind: 'Neu zuordnen',
  remoteForgetsLight: 'Wähl es für deine Fernbedienung neu aus',
  // Explains why a zone button has stopped working for this light: it has joined the mesh network
  // anew, so the user must choose it for the remote again.
  remoteForgetsLightHint: (name) =>
    `${name} ist dem Mesh-Netz neu beigetreten. Hat eine Zonentaste es vorher geschaltet, tut sie es nicht mehr.`,
  selectDeviceOrGroup: 'Gerät oder Gruppe wählen',
  stepNumber: (step) => `Schritt ${step}`,
  unbind: 'Zuordnung lösen',
  // These lights couldn't be reached and so weren't told to leave, which is why the text asks for
  // a reset before someone else uses them.
  notToldToLeaveMesh: (names) =>
    `Nicht erreichbar: ${names}. Setz das Licht zurück, bevor es jemand anders benutzt.`,
  goodToKnow: 'Gut zu wissen',
  noMeshLights: 'Keine Lichter in deinem Mesh-Netz',
  noMeshLightsHint: 'Füg zuerst eins hinzu, dann kann eine Zone es schalten.',
  zoneIsFree: 'Frei',
  // zoneIsFree and zoneTargetUnknown also fit as the target: zone 2 with "Frei" gives "Zone 2:
  // Frei".
  zoneOf: ({ zone, target }) => `Zone ${zone}: ${target}`,
  zoneTargetUnknown: 'Keins deiner Lichter',
  zoneButtons: 'Zonentasten',
};
