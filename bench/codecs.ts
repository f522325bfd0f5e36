import { builtInModels } from '../app/device/discovery/discoveryFixture';
import { createCodec } from '../app/device/link/createCodec';
import { tarnelStrip } from '../virtual/controllers/models';
import type { Measurement } from './Figure';
import { perSecond } from './perSecond';

const CODE = 80;
const KEY = 90;
/** As many bytes as a longer command has, so that a radio needs several packets for it. */
const args = Uint8Array.from({ length: 64 }, (_, index) => index);

/** Commands becoming the packets that carry them. */
export const measureCodecs: Measurement = async () => {
  const model = builtInModels.modelOf(tarnelStrip().model);
  const links = { 'Wi-Fi': 'lan', Bluetooth: 'bluetooth' } as const;
  return Object.entries(links).map(([name, kind]) => {
    const codec = createCodec(kind, model);
    return {
      what: `commands packed for ${name}`,
      value: perSecond(() => codec.encode(CODE, KEY, args)),
    };
  });
};
