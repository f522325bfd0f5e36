/*
 * Adds a settings row for what hangs on a wall light, which opens a sheet with one slider for
 * strips and one for adapters. Both sliders read the same chain from the light's record and write
 * to the light, so the row and the sheet show what is recorded there.
 */
import { observer } from 'mobx-react-lite';
import { LayersIcon } from '../../common/icon/icons';
import { SheetTitle } from '../../common/sheet/SheetTitle';
import { showRoundedBottomSheet } from '../../common/sheet/showSheet';
import { SliderRow } from '../../common/slider/SliderRow';
import { messages } from '../../l10n/messages';
import type { Light } from '../../light/Light';
import type { SettingsRow } from '../../light/settings/SettingsRow';
import { ChainPart } from './ChainPart';
import { type Chain, chainOf, hasWallLights, mostParts, withinRoom } from './wallLightChain';

/** What hangs on a wall light. Its effects run through all of it. */
export const wallLightRow: SettingsRow = {
  key: 'wallLight',
  icon: LayersIcon,
  title: 'stripsAndAdapters',
  isShown: hasWallLights,
  isForGroups: true,
  // A chain of 21 strips and 3 adapters reads "21 + 3".
  value(light) {
    const { strips, adapters } = chainOf(light);
    return `${strips} + ${adapters}`;
  },
  open: (light) => void showRoundedBottomSheet(() => <ChainSheet light={light} />),
};

const ChainSheet = observer(({ light }: { light: Light }) => {
  const chain = chainOf(light);
  // `maximum` is the same whatever the other part counts; `limit` is asked with the whole chain.
  const row = (part: keyof Chain, label: string) => (
    <ChainPart part={part}>
      <SliderRow
        label={label}
        minimum={0}
        maximum={mostParts[part]}
        value={chain[part]}
        limit={(count) => withinRoom(chain, part, count)}
        stepButtons={{ less: messages.fewerOf(label), more: messages.moreOf(label) }}
        reportOnRelease={light.isSlow}
        onChange={(count) => {
          // Both counts go out together, the untouched one as last recorded.
          const { strips, adapters }: Chain = { ...chain, [part]: count };
          void light.change((device) => device.configWallLight(strips, adapters));
        }}
      />
    </ChainPart>
  );
  return (
    <>
      <SheetTitle>{messages.stripsAndAdapters}</SheetTitle>
      {row('strips', messages.strip)}
      {row('adapters', messages.adapter)}
    </>
  );
});
