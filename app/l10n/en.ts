import { account } from './en/account';
import type { carLights } from './en/carLights';
import { channelLighting } from './en/channelLighting';
import { common } from './en/common';
import { controls } from './en/controls';
import { device } from './en/device';
import type { editor } from './en/editor';
import { effects } from './en/effects';
import { firmware } from './en/firmware';
import { guidance } from './en/guidance';
import { home } from './en/home';
import { matrix } from './en/matrix';
import type { mesh } from './en/mesh';
import { music } from './en/music';
import { provisioning } from './en/provisioning';
import { settings } from './en/settings';
import { shell } from './en/shell';
import { tarnel } from './en/tarnel';

/** The messages that any page may show. A key stands in one area only. */
export const en = {
  ...common,
  ...controls,
  ...shell,
  ...guidance,
  ...device,
  ...provisioning,
  ...account,
  ...home,
  ...effects,
  ...tarnel,
  ...channelLighting,
  ...matrix,
  ...music,
  ...firmware,
  ...settings,
};

export type Messages = typeof en;

/** With those that come with the pages that show them. */
export type AllMessages = Messages & typeof carLights & typeof editor & typeof mesh;
