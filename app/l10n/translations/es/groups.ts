/*
 * Supplies the Spanish wording for building, naming, changing and deleting groups of lights.
 * Functions insert model names, light names and numbers; just deleteSelectedGroups picks its words
 * through the plural helper. singleOption begins with two spaces that belong to its value.
 */
import type { groups as english } from '../../en/groups';
import { pluralRules } from '../../plural';

/**
 * Created once per module load, with the Spanish rules fixed for later calls.
 */
const plural = pluralRules('es');

export const groups: Partial<typeof english> = {
  chooseAtLeast: (fewest) => `Elige al menos ${fewest}`,
  // Limits of 2 and 8 read «Elige de 2 a 8»; nothing here checks that fewest is the smaller.
  chooseBetween: ({ fewest, most }) => `Elige de ${fewest} a ${most}`,
  chooseDevicesOf: (modelName) => `Elige dispositivos ${modelName}`,
  couldNotJoin: (names) =>
    `Sin respuesta de ${names}. Puedes añadir lo que falta al grupo más tarde.`,
  createAgain: 'Crear de nuevo',
  // Both forms are evaluated first and plural returns one. The singular names no number, so it
  // fits a count of 1; a count of 4 gives «¿Eliminar los 4 grupos seleccionados?».
  deleteSelectedGroups: (count) =>
    plural(count, {
      one: '¿Eliminar el grupo seleccionado?',
      other: `¿Eliminar los ${count} grupos seleccionados?`,
    }),
  devicesFailedToAdd: (count) => `No se pudieron añadir: ${count}`,
  // Both numbers follow colons, so neither needs a singular: 3 and 1 give «Listo. En el grupo: 3;
  // con error: 1.» The first number reads as the lights that did join, not as the total tried.
  devicesGroupedResult: ({ count, failed }) =>
    `Listo. En el grupo: ${count}; con error: ${failed}.`,
  enterGroupName: 'Escribe el nombre del grupo',
  failedToCreateDeviceGroup: 'No se pudo crear el grupo de dispositivos.',
  groupDeletedElsewhere:
    'Este grupo se eliminó en otro teléfono. ¿Crearlo de nuevo con las luces elegidas?',
  groupNameCannotBeBlank: '¡El grupo necesita un nombre!',
  hideOffline: 'Ocultar desconectados',
  // Warns that the lights named still follow the group until they can be reached, then asks for
  // consent, so it belongs in a dialog that can be declined.
  leavesGroupLater: (names) =>
    `Sin respuesta de ${names}. Hasta que vuelva la conexión, seguirá los cambios del grupo. ¿Quitar de todos modos?`,
  noDevicesOf: (modelName) => `No hay dispositivos ${modelName}`,
  noModelsSupportGrouping: 'No hay modelos que se puedan agrupar',
  removeDeviceFromGroupConfirm: (deviceName) =>
    `¿Quitar «${deviceName}» del grupo de dispositivos?`,
  secondLightMissing: 'Falta una segunda luz',
  secondLightMissingHint: 'Un grupo tiene al menos dos luces del mismo modelo.',
  selectDeviceType: 'Elige un tipo de dispositivo',
  setNameForNewGroup: 'Ponle nombre al nuevo grupo',
  singleOption: '  (solo uno)',
};
