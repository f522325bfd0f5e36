/** Mesh provisioning and remote controls. */
export const mesh = {
  indicatorBreathingProvisioning: 'Indicator light breathing - provisioning in progress',
  indicatorFlashesRapidlyAbnormal:
    'If indicator light flashes rapidly, it indicates abnormal provisioning',
  indicatorOffProvisioningCompleted: 'Indicator light turns off - provisioning completed',
  longPressProvisioningButton: 'Long press the "Provisioning" button to start provisioning',
  oneTouchProvisioningNotes:
    '1. QMSAK series requires firmware V2.3 or above, and QMSBK series requires firmware V2.4 or above to support the "One-touch Provisioning" function;\n2. Provisioning automatically ends after 90 seconds. If there are still unprovisioned devices nearby, you can long press the button again to continue provisioning;\n3. During the provisioning process, other devices cannot be controlled. You can press the provisioning button again to end provisioning.',
  oneTouchProvisioningZoneRemote: 'One-touch provisioning and remote control of zones',
  provisioningGuide: 'Provisioning Guide',
  rebind: 'Rebind',
  selectDeviceOrGroup: 'Select a device or a group',
  // Shows the number as given, so steps counted from zero need 1 added by the caller, or the first
  // would read "Step 0".
  stepNumber: (step: number) => `Step ${step}`,
  unbind: 'Unbind',
  // These lights were out of reach and so weren't told to leave the mesh, which is why the text
  // asks for a reset before they change hands. The names come in as one joined string.
  notToldToLeaveMesh: (names: string) =>
    `${names} couldn’t be reached. Reset the light before somebody else uses it.`,
  meshKeysLost:
    'The keys of your mesh lights can’t be read any more. Put back a copy of the app’s data folder, or reset the lights and add them again.',
  openRemoteControl: 'Open remote',
  remoteForgetsLight: 'Choose it for your remote control again',
  // Explains the heading remoteForgetsLight: joining the mesh anew ends what a zone button did for
  // this light before, so it has to be chosen for the remote again.
  remoteForgetsLightHint: (name: string) =>
    `${name} has joined the mesh anew. If a zone button switched it before, it no longer does.`,
  goodToKnow: 'Good to know',
  noMeshLights: 'No lights in your mesh network',
  noMeshLightsHint: 'Add one first, and its zone can switch it.',
  zoneIsFree: 'Free',
  // The target can be any finished text, so zoneIsFree or zoneTargetUnknown can fill the gap where
  // there is no name to show: zone 2 with the first of them reads "Zone 2: Free".
  zoneOf: ({ zone, target }: { zone: number; target: string }) => `Zone ${zone}: ${target}`,
  zoneTargetUnknown: 'Not among your lights',
  zoneButtons: 'Zone Buttons',
};
