import { compareStructural, reaction, runInAction, when } from 'mobx';
import { fromBase64, toBase64 } from '../../base/base64';
import { decode, encode } from '../../base/layout';
import { logWarn } from '../../base/log';
import { preference } from '../../shell/preferences';
import { familyOf } from '../families/familyOf';
import { assumedConfig } from '../families/reports';
import type { Device } from '../records/Device';
import { defaultDiyGradient, diyGradientLayout } from '../records/Lfx';
import { besideRecord } from '../records/ReportedConfig';
import { pendingChanges } from './SentChanges';

/** So that dragging a slider stores the look once, at the end. */
const SETTLED_MS = 2000;

/**
 * Remembers what a light showed when this phone last spoke with it, from now on and for as long as the app runs. Lights
 * on the local network tell their look again at once, others only when somebody opens them: until then, they look as
 * they did.
 */
export function followLook(device: Device): void {
  const stored = preference(`light:last_look:${device.code}`, 'string', '');
  const last = stored.get();
  if (last && !device.isConfigKnown) {
    try {
      recallLook(device, fromBase64(last));
    } catch (error) {
      logWarn('LastLooks', `${device.code} left out: ${error}`);
    }
  }
  reaction(
    () => lookOf(device),
    (look) => {
      if (look !== undefined && look !== stored.get()) stored.keep(look || undefined);
    },
    { delay: SETTLED_MS, fireImmediately: true },
  );
  when(
    () => device.isConfigKnown,
    () => followGradient(device),
  );
}

/**
 * Older strips keep the gradient that somebody has drawn, but don't tell it. If the phone forgot the gradient,
 * changing one of its colors would cost all others.
 */
function followGradient({ code, model, config }: Device): void {
  const [lights] = config.ports.values();
  if (!lights || familyOf(model).ownEffects?.gradient !== 'apart') return;
  const { lfx } = lights;
  const stored = preference(`light:own_gradient:${code}`, 'string', '');
  const isUntold = compareStructural(lfx.diyGradientLfx, defaultDiyGradient());
  if (isUntold && stored.get()) {
    try {
      const diyGradientLfx = decode(diyGradientLayout, fromBase64(stored.get()));
      pendingChanges.learn(new Map([[lfx, { diyGradientLfx }]]), performance.now());
    } catch (error) {
      logWarn('LastLooks', `gradient of ${code} left out: ${error}`);
    }
  }
  reaction(
    () => toBase64(Uint8Array.from(encode(diyGradientLayout, lfx.diyGradientLfx))),
    (drawn) => stored.keep(drawn),
    { delay: SETTLED_MS },
  );
}

/** Has a light's record show a remembered look. The look of a group doesn't say how each of its members is driven. */
export function recallLook(device: Device, look: Uint8Array, whose?: 'ofGroup'): void {
  const { model, config } = device;
  const { ports } = familyOf(model).report.read(look, { model });
  if (ports.size === 0) throw new Error('It tells of no lights');
  if (whose === 'ofGroup') {
    for (const [port, { lightsDriverType, ...lights }] of ports) ports.set(port, lights);
  }
  runInAction(() => {
    pendingChanges.learn(besideRecord(config, { ports }, false), performance.now());
    device.isLookKnown = true;
  });
}

/**
 * The light's look, in the form of its report: only the lights, since all else may be secret. Empty for a light on
 * the local network, which tells its look itself.
 */
export function lookOf({ model, config, isConfigKnown, linkKind }: Device): string | undefined {
  if (!isConfigKnown) return undefined;
  if (linkKind === 'lan') return '';
  const { ports, compoundDevice } = config;
  const shown = { ...assumedConfig({ model }), ports, compoundDevice };
  return toBase64(familyOf(model).report.write(shown));
}
