import { ByteWriter } from '../../../app/base/ByteWriter';
import { blueOf, greenOf, redOf } from '../../../app/base/color';
import { verificationAnswer } from '../../../app/device/protocol';
import type { LightsConfigData } from '../../../app/device/records/LightsConfigData';
import { colorOrderNumber } from '../../wire/colorOrders';
import { ChannelFraming, type ChannelWire } from '../ChannelFraming';
import type { ControllerFamily } from '../ControllerFamily';
import { firstPort } from '../commands/ports';

/** What stands for a plain color among the numbers of the effects. */
const SOLID_COLOR = 190;

const WIRE: ChannelWire = {
  marker: 0xa0,
  verify: 96,
  getReport: 112,
  proofMarker: [96, 14],
  reportMarker: 'SC',
};

/** Controllers of a single light that were there before all others. */
export const sennik: ControllerFamily = {
  numbers: { verify: WIRE.verify, getCompositionData: WIRE.getReport, turnOnOff: 98 },
  commands: {
    verify: (_, challenge) => [verificationAnswer(challenge)],
    getCompositionData: (controller) => sennik.report(controller),
    turnOnOff: (controller, [on]) => {
      firstPort(controller).isLightOn = on === 1;
    },
  },
  streams: {},
  acknowledgesBlocks: false,
  report: (controller) => report(firstPort(controller)),
  advertisementVersion: 0,
  openFraming: (packetSize) => new ChannelFraming(WIRE, packetSize),
};

function report({ isLightOn, colorChannelOrder, lfx }: LightsConfigData): number[] {
  const { solidColor } = lfx;
  return new ByteWriter()
    .u8(Number(isLightOn))
    .u8(0)
    .u8(lfx.modeType === 'solidColor' ? SOLID_COLOR : lfx.modeId)
    .u8(colorOrderNumber(colorChannelOrder))
    .u8(Math.round(lfx.brightness * 255))
    .u8(lfx.speed)
    .u8(lfx.pixelCount)
    .bytes([redOf(solidColor), greenOf(solidColor), blueOf(solidColor)])
    .u8(0)
    .u8(lfx.rhythmSensitivity)
    .u8(0)
    .u8(0)
    .toList();
}
