import type { Translation } from '../translations';

export const translation: Translation = {
  pixelCountLabel: (count) => `${count} píxeles`,
  totalPixelsCannotExceed: (max) => `El número total de píxeles no puede exceder ${max}.`,
  deviceNameNotFound: (name) => `Dispositivo ${name} no encontrado`,
};
