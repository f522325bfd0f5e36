import { account } from './en/account';
import { carLights } from './en/carLights';
import { channelLighting } from './en/channelLighting';
import { common } from './en/common';
import { controls } from './en/controls';
import { device } from './en/device';
import { editor } from './en/editor';
import { effects } from './en/effects';
import { firmware } from './en/firmware';
import { guidance } from './en/guidance';
import { home } from './en/home';
import { matrix } from './en/matrix';
import { mesh } from './en/mesh';
import { music } from './en/music';
import { provisioning } from './en/provisioning';
import { settings } from './en/settings';
import { shell } from './en/shell';
import { tarnel } from './en/tarnel';

/** Every message of the app. A key stands in one area only. */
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
  ...editor,
  ...carLights,
  ...mesh,
  ...music,
  ...firmware,
  ...settings,
};

export type Messages = typeof en;
