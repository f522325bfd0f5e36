import { expect, onTestFinished, test } from 'vitest';
import { tarnelStrip } from '../../../virtual/controllers/models';
import { home } from '../../device/session/sessionFixture';
import { Lifetime } from '../../shell/Lifetime';
import { lightOf } from '../lightOf';
import { PowerSwitch } from './PowerSwitch';

test.each(['lan', 'bluetooth'] as const)(
  'a light that was away over %s hears first that somebody has switched it on',
  async (way) => {
    const strip = tarnelStrip();
    for (const port of strip.config.ports.values()) port.isLightOn = false;
    const controller = await home().find(strip, { over: [way] });
    await controller.connect();
    const lifetime = new Lifetime();
    onTestFinished(() => lifetime.end());
    const light = lightOf({ kind: 'single', controller });
    const power = new PowerSwitch(light, lifetime);

    await controller.disconnect();
    await power.switchTo(false);
    await power.switchTo(true);
    expect(power.isWaiting).toBe(true);
    const before = strip.received.length;
    await controller.connect({ isUnlocked: true });
    expect(power.isWaiting).toBe(false);
    expect(light.isOn).toBe(true);
    await expect.poll(() => strip.isOn).toBe(true);
    const heard = strip.received.slice(before).map(({ command }) => command);
    const told = heard.filter((command) => /turn|Composition/.test(String(command)));
    expect(told.slice(0, 2)).toEqual(['turnOnOff', 'getCompositionData']);
  },
);
