/*
 * Three Spanish sentences built from a count, a limit and a device name.
 */
import type { Translation } from '../Translation';

/**
 * Typed as the whole Translation, not as a Partial, so a required entry left out is a type error.
 */
export const translation: Translation = {
  // The noun is always plural here, and the number gets no thousands separator.
  pixelCountLabel: (count) => `${count} píxeles`,
  totalPixelsCannotExceed: (max) => `El número total de píxeles no puede exceder ${max}.`,
  deviceNameNotFound: (name) => `Dispositivo ${name} no encontrado`,
};
