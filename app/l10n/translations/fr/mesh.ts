/*
 * French wording for a Mesh network: setting lights up with a button, linking remote-control zones
 * and removing lights. Fixed strings explain the indicator and the procedure, while functions
 * insert a step, a zone or the names of lights. The notes on button setup are one string with
 * newline characters between the points, so the display has to keep line breaks.
 */
import type { mesh as english } from '../../en/mesh';

export const mesh: Partial<typeof english> = {
  indicatorBreathingProvisioning: 'Le voyant pulse : configuration en cours',
  indicatorFlashesRapidlyAbnormal: 'Le voyant clignote vite : la configuration a un problème',
  indicatorOffProvisioningCompleted: 'Le voyant s’éteint : configuration terminée',
  longPressProvisioningButton: 'Maintenez le bouton « Provisioning » pour lancer la configuration',
  meshKeysLost:
    'Les clés de vos lumières Mesh ne sont plus lisibles. Restaurez une copie du dossier de données de l’app, ou réinitialisez les lumières et ajoutez-les à nouveau.',
  oneTouchProvisioningNotes:
    '1. La série QMSAK demande le firmware V2.3 ou plus récent, et la série QMSBK le V2.4 ou plus récent, pour la configuration par bouton ;\n2. La configuration s’arrête d’elle-même après 90 secondes. S’il reste des appareils à proximité, maintenez de nouveau le bouton ;\n3. Pendant la configuration, les autres appareils ne répondent pas. Appuyez sur le bouton pour l’arrêter.',
  oneTouchProvisioningZoneRemote: 'Configuration par bouton et télécommande des zones',
  openRemoteControl: 'Ouvrir la télécommande',
  provisioningGuide: 'Guide de configuration',
  rebind: 'Réassocier',
  remoteForgetsLight: 'Choisissez-la à nouveau pour votre télécommande',
  // Rejoining the network may break an earlier link between a zone button and the light, so the
  // hint says that the button no longer works and the title asks for a new choice.
  remoteForgetsLightHint: (name) =>
    `${name} a rejoint à nouveau le réseau Mesh. Si un bouton de zone l’allumait avant, ce n’est plus le cas.`,
  selectDeviceOrGroup: 'Choisir un appareil ou un groupe',
  stepNumber: (step) => `Étape ${step}`,
  unbind: 'Dissocier',
  // These lights were out of reach and didn't get the message to leave, which is why the text asks
  // for a reset before somebody else uses them.
  notToldToLeaveMesh: (names) =>
    `Injoignable : ${names}. Réinitialisez la lumière avant que quelqu’un d’autre l’utilise.`,
  goodToKnow: 'Bon à savoir',
  noMeshLights: 'Aucune lumière dans votre réseau Mesh',
  noMeshLightsHint: 'Ajoutez-en une d’abord, et une zone de la télécommande pourra l’allumer.',
  zoneIsFree: 'Libre',
  // Zone 2 with target "Salon" gives "Zone 2 : Salon"; named fields keep the two values from being
  // swapped.
  zoneOf: ({ zone, target }) => `Zone ${zone} : ${target}`,
  zoneTargetUnknown: 'Pas parmi vos lumières',
  zoneButtons: 'Boutons de zone',
};
