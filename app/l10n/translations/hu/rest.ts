/*
 * Supplies Hungarian templates for pixel counts, steps, links and a few actions; each one inserts
 * its argument unchanged.
 */
import type { RestTexts } from '../../en/rest';

export const rest: Partial<RestTexts> = {
  pixelCountLabel: (count) => `${count} pixel`,
  totalPixelsCannotExceed: (max) => `A pixelek teljes száma nem haladhatja meg a ${max} értéket.`,
  applyTo: (name) => `Alkalmazás ${name}-ra`,
  exitTheName: (name) => `Kilépés a ${name}-ból?`,
  stepNumber: (step) => `${step}. lépés`,
  linkToName: (name) => `Link a(z) ${name} oldalra`,
};
