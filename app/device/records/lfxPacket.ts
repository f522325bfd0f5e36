/*
 * Lines up the settings of a port, its current effect and, if wanted, the user's own effects as
 * one list of bytes. Nothing in the packet names its fields, so their order is the format.
 */
import { ByteWriter } from '../../base/ByteWriter';
import { BLACK } from '../../base/color';
import { opaqueColor } from '../../base/layout';
import { LfxDirection, LfxLoopMode, LfxMode, SoundSourceType } from '../enumerations';
import { diyGradientLayout, diyLfxLayout, gradientStopLayout } from './Lfx';
import type { LightsConfigData } from './LightsConfigData';

/**
 * The whole light state of a port as one packet: what `resetLfx` carries and the effect engine
 * previews. The user's own effects can stay out of it, since the controller keeps them.
 */
export function encodeLfxPacket(lights: LightsConfigData, includeDiy = true): number[] {
  const { lfx } = lights;
  // Brightness is a fraction spread over 0 to 255: 0.5 gives 127.5, rounded to 128.
  const writer = new ByteWriter()
    .u8(Number(lights.isLightOn))
    .u8(LfxLoopMode.codeOf(lights.lfxLoopMode))
    .lowByte(lights.lfxDurationInLoop)
    .u8(LfxMode.codeOf(lfx.modeType))
    .lowByte(lfx.modeId)
    .u8(Number(lfx.isPlaying))
    .lowByte(Math.round(lfx.brightness * 255))
    .u8(SoundSourceType.codeOf(lights.soundSourceType))
    .lowByte(lfx.rhythmSensitivity)
    .lowByte(Math.round(lfx.whiteLightBrightness * 255));
  for (const color of [lfx.solidColor, lfx.color, lfx.secondary, lfx.tertiaryColor]) {
    // A missing color is written as black, so that the bytes behind it keep their places.
    opaqueColor.write(writer, color ?? BLACK);
  }
  const gradient = lfx.gradient ?? [];
  // The count comes first; without a gradient it is a single 0.
  writer.u8(gradient.length);
  for (const stop of gradient) gradientStopLayout.write(writer, stop);
  writer.lowByte(lfx.speed).lowByte(lfx.pixelCount).u8(LfxDirection.codeOf(lfx.direction));
  if (includeDiy) {
    diyLfxLayout.write(writer, lfx.diy);
    diyGradientLayout.write(writer, lfx.diyGradientLfx);
  } else {
    // Four zero bytes fill the place of both effects, a zero number and a zero count for each.
    writer.u32(0);
  }
  return writer
    .lowByte(lfx.solidWhiteBri)
    .lowByte(lfx.solidColdWhiteBri)
    .lowByte(lfx.whiteBri)
    .lowByte(lfx.coldWhiteBri)
    .u8(Number(lights.isWhiteLightCoexistWithRGB))
    .toList();
}
