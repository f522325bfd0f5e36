/*
 * Contains the Spanish wording for pairing lights into the mesh network and for linking them to
 * the zones of a remote. The indicator texts each match one behavior of the lamp, breathing,
 * flashing fast or going out. The one-touch notes keep firmware minimums and the 90-second limit
 * inside a single string with line breaks, so new values have to be typed in there.
 */
import type { mesh as english } from '../../en/mesh';

export const mesh: Partial<typeof english> = {
  indicatorBreathingProvisioning: 'El indicador respira: emparejamiento en curso',
  indicatorFlashesRapidlyAbnormal:
    'Si el indicador parpadea rápido, algo falla en el emparejamiento',
  indicatorOffProvisioningCompleted: 'El indicador se apaga: emparejamiento terminado',
  longPressProvisioningButton:
    'Mantén pulsado el botón “Provisioning” para empezar el emparejamiento',
  meshKeysLost:
    'Ya no se pueden leer las claves de tus luces Mesh. Restaura una copia de la carpeta de datos de la app, o restablece las luces y añádelas de nuevo.',
  oneTouchProvisioningNotes:
    '1. El emparejamiento con un toque requiere el firmware V2.3 o posterior en la serie QMSAK y V2.4 o posterior en la serie QMSBK;\n2. El emparejamiento termina solo a los 90 segundos. Si quedan dispositivos cerca sin emparejar, mantén pulsado el botón otra vez para continuar;\n3. Durante el emparejamiento no se pueden controlar otros dispositivos. Pulsa el botón de nuevo para terminarlo.',
  oneTouchProvisioningZoneRemote: 'Emparejamiento con un toque y control por zonas',
  openRemoteControl: 'Abrir el mando',
  provisioningGuide: 'Guía de emparejamiento',
  rebind: 'Cambiar',
  remoteForgetsLight: 'Elígela de nuevo para tu mando',
  // Warns that a zone button that used to switch this light no longer does so after it rejoined,
  // which is why remoteForgetsLight asks for it to be chosen again.
  remoteForgetsLightHint: (name) =>
    `${name} ha vuelto a unirse a la red Mesh. Si antes la encendía un botón de zona, ya no lo hará.`,
  selectDeviceOrGroup: 'Elige un dispositivo o un grupo',
  // No 1 is added, so a zero-based step would be shown as «Paso 0».
  stepNumber: (step) => `Paso ${step}`,
  unbind: 'Desvincular',
  // The names are followed by a full stop, so the list should come without one.
  notToldToLeaveMesh: (names) =>
    `Sin respuesta de ${names}. Restablece la luz antes de que la use otra persona.`,
  goodToKnow: 'Conviene saber',
  noMeshLights: 'No hay luces en tu red Mesh',
  noMeshLightsHint: 'Añade una primero y una zona del mando podrá encenderla.',
  zoneIsFree: 'Libre',
  // Zone 3 with the target «Cocina» gives «Zona 3: Cocina»; a status text such as «Libre» fits in
  // the same place.
  zoneOf: ({ zone, target }) => `Zona ${zone}: ${target}`,
  zoneTargetUnknown: 'No está entre tus luces',
  zoneButtons: 'Botones de zona',
};
