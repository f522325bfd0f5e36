/*
 * Shows the one panel that is open for the chosen layer, with its cancel and done. `pagesOf` turns
 * the open panel into pages whose controls write to the editor at once; cancel and done go to
 * `LayerChoice`, which takes the changes back or keeps them. The panel is keyed by its kind, so
 * switching to another kind mounts it afresh.
 */
import { observer } from 'mobx-react-lite';
import type { LedSize } from '../../../base/leds';
import { OptionSelector } from '../../../common/choice/OptionSelector';
import {
  AnimationIcon,
  CustomEffectIcon,
  GradientIcon,
  SpeedIcon,
} from '../../../common/icon/icons';
import { percentText } from '../../../common/slider/percentText';
import { SliderRow } from '../../../common/slider/SliderRow';
import { messages, type TextKey } from '../../../l10n/messages';
import type { LayerBlendMode } from '../../../panel/documents/EffectDocument';
import { ParameterRow } from '../parameters/ParameterRow';
import { parameterPages } from '../parameters/parameterPages';
import { type ToolPage, ToolPanel } from '../ToolPanel';
import { AnimationStrip } from './AnimationStrip';
import type { LayerChoice, LayerPanel } from './LayerChoice';

/**
 * The order here is the order of the options. `satisfies` makes the compiler refuse a blend mode
 * without a text.
 */
const blendModes = {
  normal: 'normal',
  multiply: 'multiply',
  difference: 'difference',
  subtract: 'subtract',
  divide: 'divide',
} as const satisfies Record<LayerBlendMode, TextKey>;

const titles: Readonly<Record<LayerPanel, TextKey>> = {
  animation: 'animation',
  blend: 'blend',
  speed: 'speed',
  settings: 'adjust',
};

interface LayerPanelsProps {
  layers: LayerChoice;
  panel: LedSize;
}

/** What is being changed about the chosen layer. */
export const LayerPanels = observer(({ layers, panel }: LayerPanelsProps) => (
  <ToolPanel
    key={layers.panel}
    label={messages[titles[layers.panel ?? 'settings']]}
    pages={pagesOf(layers, panel)}
    onCancel={() => layers.cancel()}
    onDone={() => layers.done()}
  />
));

/**
 * Without a layer, as after an undo that took it away, there are no pages.
 */
function pagesOf(layers: LayerChoice, panel: LedSize): readonly ToolPage[] {
  const { layer, index, editor } = layers;
  if (!layer) return [];
  const { animation, blend } = layer;
  // Sliders and parameter rows report each step through `onDrag`; `onDragEnd` tells the history
  // that the gesture is over. The index is that of the layer at this render.
  const drag = {
    onDrag: (settings: object) => editor.dragSettings(index, settings),
    onDragEnd: () => editor.history.endDrag(),
  };
  // For panels with a single page, which needs no label of its own.
  const one = (icon: ToolPage['icon'], content: ToolPage['content']) => [
    { icon, label: '', content },
  ];
  switch (layers.panel) {
    case 'animation':
      return one(AnimationIcon, <AnimationStrip layers={layers} />);
    case 'blend':
      // A mode is picked in one tap, so it goes through `changeLayer` with no drag to end.
      return one(
        GradientIcon,
        <OptionSelector
          label={messages.blend}
          layout="list"
          value={blend}
          options={(Object.keys(blendModes) as LayerBlendMode[]).map((value) => ({
            value,
            label: messages[blendModes[value]],
          }))}
          onChange={(mode) => editor.changeLayer(index, { blend: mode })}
        />,
      );
    // The slider stops at 0.01, so a speed of zero can't be chosen here.
    case 'speed':
      return one(
        SpeedIcon,
        <SliderRow
          label={messages.speed}
          value={animation.parameters.speed}
          minimum={0.01}
          formatValue={percentText}
          onChange={(speed) => drag.onDrag({ speed })}
          onChangeEnd={drag.onDragEnd}
        />,
      );
    // Takes `settings`. The pages depend on the animation and on the size of the panel.
    default: {
      const pages = parameterPages(animation, panel).map(({ icon, label, rows }) => ({
        icon,
        label: messages[label],
        content: rows.map((row, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the rows of a page are always the same
          <ParameterRow key={place} row={row} {...drag} />
        )),
      }));
      // An animation without parameters still gets one page, with an icon and no content.
      return pages.length > 0 ? pages : one(CustomEffectIcon, null);
    }
  }
}
