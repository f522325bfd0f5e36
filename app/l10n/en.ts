/*
 * Merges the English texts of the app's areas into one flat object, from which the type of the
 * whole set is derived. Spreads run in order, so if two of them hold the same key, the later one
 * wins without an error.
 */
import { account } from './en/account';
import { adding } from './en/adding';
import { carLights } from './en/carLights';
import { channelLighting } from './en/channelLighting';
import { editor } from './en/editor';
import { effects } from './en/effects';
import { firmware } from './en/firmware';
import { groups } from './en/groups';
import { matrix } from './en/matrix';
import { me } from './en/me';
import { mesh } from './en/mesh';
import { music } from './en/music';
import { provisioning } from './en/provisioning';
import { settings } from './en/settings';
import { tarnel } from './en/tarnel';
import { enFirst } from './enFirst';

/** Every message of the app. A key stands in one area only. */
export const en = {
  ...enFirst,
  ...account,
  ...adding,
  ...carLights,
  ...channelLighting,
  ...editor,
  ...effects,
  ...firmware,
  ...groups,
  ...matrix,
  ...me,
  ...mesh,
  ...music,
  ...provisioning,
  ...settings,
  ...tarnel,
};

/**
 * Taken from the object itself, so a new key changes the type at once. Plain texts count as
 * string, while texts with gaps keep their parameters.
 */
export type Messages = typeof en;
