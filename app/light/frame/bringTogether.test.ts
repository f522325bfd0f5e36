/*
 * Checks what bringTogether and keepTogether do to the members of a group, with virtual lights
 * reached over bluetooth. Changes to the virtual lights are made before groupOf connects them and
 * wraps them in one Light; afterwards the tests look at the virtual lights themselves, so they see
 * what has really arrived. bringTogether returns nothing to wait for, which is why results are
 * polled. The tests run concurrently, so each builds its own lights and takes expect from its own
 * context.
 */
import { expect, test } from 'vitest';
import { firstPort } from '../../../virtual/controllers/commands/ports';
import {
  melkarPair,
  pcStrip,
  pirrelLight,
  sceneStrip,
  sennikLight,
  tarnelStrip,
} from '../../../virtual/controllers/models';
import type { VirtualController } from '../../../virtual/controllers/VirtualController';
import { BLUE, GREEN, RED } from '../../base/color';
import { familyOf } from '../../device/families/familyOf';
import type { Lfx } from '../../device/records/Lfx';
import { defaultLightsConfig } from '../../device/records/LightsConfigData';
import { DeviceGroup } from '../../device/session/DeviceGroup';
import { toLightingRow } from '../../device/session/lightingRow';
import { home } from '../../device/session/sessionFixture';
import { Lifetime } from '../../shell/Lifetime';
import { effectsTab } from '../effects/effectsTab';
import type { Light } from '../Light';
import { lightOf } from '../lightOf';
import { ownEffectsTab } from '../ownEffects/ownEffectsTab';
import { bringTogether } from './bringTogether';
import { keepTogether } from './keepTogether';
import { TabsModel } from './TabsModel';

/**
 * The group is built only after all members have connected, since bringTogether by default
 * addresses just the connected ones. The model comes from the first member; without any lights the
 * test fails here.
 */
async function groupOf(...lights: VirtualController[]) {
  const house = home();
  const members = [];
  for (const light of lights) members.push(await house.find(light, { over: ['bluetooth'] }));
  for (const member of members) await member.connect();
  const { model } = members[0]?.device ?? expect.fail();
  const group = new DeviceGroup({ kind: 'plain', uuid: '', name: 'Walls', model, members });
  return lightOf({ kind: 'group', group });
}

/**
 * Lays the given fields over the default lfx and packs them for the model of the light.
 * bringTogether puts the lfx of such a row over the current state, so a field left out here may
 * count as its default, not as what the light shows.
 */
const kept = ({ model }: Light, lfx: Partial<Lfx>) => {
  const lights = defaultLightsConfig();
  return toLightingRow({ ...lights, lfx: { ...lights.lfx, ...lfx } }, model);
};

const shownBy = ({ config }: VirtualController) =>
  [...config.ports.values()].map(({ lfx }) => [lfx.modeType, lfx.modeId, lfx.speed]);

test.concurrent('a group goes on channel by channel with what it showed, also on a new member', async ({
  expect,
}) => {
  const pairs = [melkarPair(), melkarPair()] as const;
  const light = await groupOf(...pairs);
  const first = kept(light, { modeType: 'rhythm', modeId: 103, speed: 4 });
  const second = kept(light, { modeType: 'solidColor', speed: 6 });
  // The keys are the port numbers of the channels. bringTogether calls itself once for each
  // channel and looks up the row under that channel's number: for ports 2 it finds the second row,
  // so solidColor with speed 6 belongs on the second port of both pairs.
  bringTogether(light, {
    kept: new Map([
      [1, first],
      [2, second],
    ]),
  });
  for (const pair of pairs) {
    await expect
      .poll(() => shownBy(pair))
      .toEqual([
        ['rhythm', 103, 4],
        ['solidColor', 1, 6],
      ]);
  }
});

test.concurrent('lamps that go on with an effect of the user’s own keep their own colors for it', async ({
  expect,
}) => {
  const lamps = [pirrelLight(), pirrelLight()] as const;
  const own = (color: number) => [{ pixelCount: 1, position: undefined, color }];
  for (const [index, { config }] of lamps.entries()) {
    Object.assign(config.ports.get(1)?.lfx.diy ?? expect.fail(), {
      segments: own([GREEN, BLUE][index] ?? 0),
    });
  }
  const light = await groupOf(...lamps);
  // Were the RED of this row sent along, both lamps would turn red. They have to stay GREEN and
  // BLUE and take over only the mode, diy with modeId 2.
  const diy = { modeId: 2, segments: own(RED) };
  bringTogether(light, { kept: new Map([[1, kept(light, { modeType: 'diy', modeId: 2, diy })]]) });
  for (const [index, { config }] of lamps.entries()) {
    const lfx = () => config.ports.get(1)?.lfx;
    // The mode has to arrive first. The lamps have their own colors from the start, so looking at
    // the segments any earlier would prove nothing.
    await expect.poll(lfx).toMatchObject({ modeType: 'diy', modeId: 2 });
    expect(lfx()?.diy.segments).toMatchObject(own([GREEN, BLUE][index] ?? 0));
  }
});

test.concurrent('lights of a group hear equally well, also those of the first generation', async ({
  expect,
}) => {
  for (const make of [pirrelLight, tarnelStrip]) {
    const lights = [make(), make()] as const;
    // Sensitivity has a call of its own in bringTogether, made whenever it differs, whatever the
    // generation of the light.
    firstPort(lights[0]).lfx.rhythmSensitivity = 1;
    bringTogether(await groupOf(...lights));
    await expect.poll(() => firstPort(lights[1]).lfx.rhythmSensitivity).toBe(1);
  }
});

test.concurrent('a group of which one light shines doesn’t go dark when it is opened', async ({
  expect,
}) => {
  const strips = [tarnelStrip(), tarnelStrip()] as const;
  // With the first strip dark, simply following it would put out the second one as well. Both have
  // to end up on.
  firstPort(strips[0]).isLightOn = false;
  const stop = keepTogether(await groupOf(...strips));
  await expect.poll(() => strips.map(({ isOn }) => isOn)).toEqual([true, true]);
  stop();
});

test.concurrent('whoever opens a group leaves a strip to the computer that paints it', async ({
  expect,
}) => {
  const strips = [pcStrip(), pcStrip()] as const;
  firstPort(strips[0]).lfx.speed = 3;
  strips[1].config.operationMode = 'pc';
  bringTogether(await groupOf(...strips));
  // Once the speed has changed from outside, the second strip has surely heard from the group.
  // Only then does it mean something that its operationMode is still pc.
  await expect.poll(() => firstPort(strips[1]).lfx.speed).toBe(3);
  expect(strips.map(({ config }) => config.operationMode)).toEqual(['regular', 'pc']);
});

test.concurrent('lights that found their effects by themselves go on with that', async ({
  expect,
}) => {
  const lamps = [sennikLight({ model: 11 }), sennikLight({ model: 11 })] as const;
  const light = await groupOf(...lamps);
  // The default is evaluated only if the family has no autoEffect. The test then fails at once
  // instead of comparing with undefined.
  const { autoEffect: modeId = expect.fail() } = familyOf(light.model);
  bringTogether(light, { kept: new Map([[1, kept(light, { modeType: 'regular', modeId })]]) });
  for (const { config } of lamps) {
    await expect.poll(() => config.ports.get(1)?.lfx.modeId).toBe(modeId);
  }
});

test.concurrent('strips whose effects have several colors get all of them', async ({ expect }) => {
  const strips = [sceneStrip(), sceneStrip()] as const;
  // The gradient runs from GREEN at position 0 (255 * 0) to the second color at 255 (255 * 1).
  // bringTogether has separate calls for the three colors and for a gradient, so both are
  // compared.
  const colors = {
    color: GREEN,
    secondary: 0xff0000ff,
    tertiaryColor: 0xffff0000,
    gradientId: 255,
    gradient: [GREEN, 0xff0000ff].map((color, index) => ({ position: 255 * index, color })),
  };
  Object.assign(strips[0].config.ports.get(1)?.lfx ?? expect.fail(), colors);
  bringTogether(await groupOf(...strips));
  await expect.poll(() => strips[1].config.ports.get(1)?.lfx).toMatchObject(colors);
});

test.concurrent('a favorite says nothing to other lights: they play what it stands for, each in its own style', async ({
  expect,
  onTestFinished,
}) => {
  const strips = [tarnelStrip(), tarnelStrip(), tarnelStrip()] as const;
  // The same favId 21 means diy 3 on the first strip, diyGradient 5 on the second and nothing on
  // the third. Sending the number 21 around would therefore give three different results.
  const slots = [
    [{ favId: 21, lfxMode: { modeType: 'diy', modeId: 3 } }],
    [{ favId: 21, lfxMode: { modeType: 'diyGradient', modeId: 5 } }],
    [],
  ] as const;
  for (const [index, { config }] of strips.entries()) {
    (config.ports.get(1) ?? expect.fail()).favLfxModeIds = structuredClone([
      ...(slots[index] ?? []),
    ]);
  }
  Object.assign(firstPort(strips[0]).lfx, { modeType: 'favorite', modeId: 21, speed: 3 });
  const light = await groupOf(...strips);
  bringTogether(light);
  const played = () => strips.map(({ config }) => config.ports.get(1)?.lfx);
  // The first strip already plays what the group should, so its favorite stays. The others get diy
  // with the speed 3, but modeId 1 instead of 3, because how own colors move is up to each light.
  await expect.poll(played).toMatchObject([
    { modeType: 'favorite', modeId: 21 },
    { modeType: 'diy', modeId: 1, speed: 3 },
    { modeType: 'diy', modeId: 1, speed: 3 },
  ]);
  const lifetime = new Lifetime();
  onTestFinished(() => lifetime.end());
  const tabs = new TabsModel(light, [effectsTab, ownEffectsTab], lifetime);
  // The tabs, too, go by the diy 3 behind the favorite and not by its number 21.
  expect([tabs.selected, tabs.played?.number]).toEqual([1, 3]);
});
