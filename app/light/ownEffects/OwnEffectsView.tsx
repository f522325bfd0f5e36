/*
 * Draws the page on which people make up effects, with one model behind all of its parts. The
 * chosen kind decides whether favorites, a white or a drawing of colors is shown. Taps and drags
 * go to the model or to its current drawing, and the observers draw again when what they read has
 * changed. Which tools appear follows from the drawing, because each kind of drawing allows
 * different changes.
 */
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { mixColors, WHITE } from '../../base/color';
import { IconLabelButton } from '../../common/button/IconLabelButton';
import { SegmentedSwitch } from '../../common/choice/SegmentedSwitch';
import { AddIcon, DeleteIcon, FavoriteIcon, GradientIcon } from '../../common/icon/icons';
import { messages } from '../../l10n/messages';
import { useModel } from '../../shell/pages/useModel';
import { FavoriteMark } from '../favorites/FavoriteMark';
import { FavoritesView } from '../favorites/FavoritesView';
import { slotsOf } from '../favorites/favoriteList';
import type { LightTabProps } from '../frame/LightTab';
import type { TabsModel } from '../frame/TabsModel';
import { FirstUseHint } from '../hints/FirstUseHint';
import { ColorsChip } from '../presets/ColorsChip';
import { GradientPresets } from '../presets/GradientPresets';
import { PresetPicker } from '../presets/PresetPicker';
import { PresetsModel } from '../presets/PresetsModel';
import { ScenePresetsStore } from '../presets/ScenePresetsStore';
import { addColor, editColor, offerColorActions, removeColor } from './colorSheets';
import { OwnEffectsModel } from './OwnEffectsModel';
import styles from './OwnEffectsView.module.css';
import { Palette } from './Palette';
import type { PresetGradient } from './PresetGradient';
import { UNLIT_STRIP } from './paintStrip';
import { plainDrawing } from './plainDrawing';
import { ScaleHandle } from './ScaleHandle';
import { StripPicture } from './StripPicture';
import { StylePicker } from './StylePicker';

/** What people make up themselves. */
export const OwnEffectsView = observer(({ tabs, tab }: LightTabProps) => {
  // The gradients at hand are looked up by the light's model identifier, not by the single light.
  const model = useModel(
    () => new OwnEffectsModel(tabs, tab, new GradientPresets(tabs.light.model.identifier)),
  );
  const kinds = useRef<HTMLDivElement>(null);
  // With a single kind there is no switch, but the heading is still needed for the favorite mark
  // if the light has slots.
  const hasHeading = model.kinds.length > 1 || slotsOf(tabs.light) !== undefined;
  // Looks for the label only when called, since the switch may not be drawn yet. The last label
  // belongs to the favorites only if they are the last kind, so the mark gets this target just in
  // that case.
  const findFavorites = () => kinds.current?.querySelector('label:last-of-type') ?? null;
  return (
    <div className={styles.page}>
      {hasHeading && (
        <div className={styles.heading}>
          <div ref={kinds} className={styles.kinds}>
            <KindSwitch model={model} />
          </div>
          {model.kind !== 'favorites' && (
            <FavoriteMark
              tabs={tabs}
              effect={model.style}
              {...(model.kinds.at(-1)?.name === 'favorites' && { target: findFavorites })}
            />
          )}
        </div>
      )}
      <Kind model={model} />
    </div>
  );
});

const KindSwitch = observer(({ model }: { model: OwnEffectsModel }) => {
  const { kinds, kind } = model;
  // A switch with one choice would do nothing. The heading can still be there for the favorite
  // mark.
  if (kinds.length < 2) return null;
  return (
    <SegmentedSwitch
      label={messages.mode}
      value={kind}
      isWide
      segments={kinds.map(({ name }) => ({
        value: name,
        label: messages[name],
        ...(name === 'favorites' && { icon: FavoriteIcon, hasNews: model.tabs.hasNewFavorite }),
      }))}
      onChange={(name) => model.chooseKind(name)}
    />
  );
});

/**
 * Solid colors and gradients share one view, because the model picks the drawing by the current
 * style. A light without a list counts as solid colors and ends up there as well.
 */
const Kind = observer(({ model }: { model: OwnEffectsModel }) => {
  if (model.kind === 'favorites') return <FavoritesView tabs={model.tabs} />;
  return model.kind === 'white' ? <White tabs={model.tabs} /> : <Drawn model={model} />;
});

/** At the lowest brightness, people still see which white it is. */
const LEAST_WHITE = 0.3;

const White = observer(({ tabs }: { tabs: TabsModel }) => {
  const presets = useModel(() => new PresetsModel(tabs, new ScenePresetsStore(), true));
  const { whiteLightBrightness } = tabs.light.state.lfx;
  // Brightness from 0 to 1 is squeezed into 0.3 to 1: 0 gives 0.3, 0.5 gives 0.65 and 1 gives 1.
  const seen = LEAST_WHITE + (1 - LEAST_WHITE) * whiteLightBrightness;
  // Until a preset is current, plain white is drawn. The picker is left out for lights whose
  // driver has no ww part, while the picture stays.
  return (
    <>
      <div className={styles.card} data-scheme="dark">
        <StripPicture
          drawing={plainDrawing(mixColors(UNLIT_STRIP, presets.current[0] ?? WHITE, seen))}
        />
      </div>
      {tabs.light.state.lightsDriverType.ww !== 'none' && <PresetPicker model={presets} />}
    </>
  );
});

/**
 * The palette and the picture use the model's selected index, which is kept within the colors
 * there are, so a color removed elsewhere can't leave them pointing at nothing. The drawing is
 * read again at each change of color, because a new style may have replaced it. Comparing it with
 * the segments works by identity: the model hands out the same object each time.
 */
const Drawn = observer(({ model }: { model: OwnEffectsModel }) => (
  <>
    <div className={styles.card} data-scheme="dark">
      <FirstUseHint
        hint={{ model: model.tabs.light.model.identifier }}
        text={messages.dragColors}
        isDisabled={!model.canMoveColors}
      >
        <StripPicture
          drawing={model.drawing}
          selected={model.selected}
          onSelect={(index) => model.select(index)}
          onHold={() => void offerColorActions(model)}
        />
      </FirstUseHint>
      {model.drawing === model.segments && <ScaleHandle drawing={model.segments} />}
    </div>
    <Palette
      color={model.color}
      onChange={(color) => model.drawing.setColor(model.selected, color)}
      onMore={() => void editColor(model)}
    />
    <Tools model={model} />
  </>
));

const Tools = observer(({ model }: { model: OwnEffectsModel }) => {
  // There is no open drawing when the current one has a fixed number of colors, as the preset
  // gradient does; adding and deleting then disappear.
  const { open, segments, gradient, drawing } = model;

  // The blend button reads the segments, whose pieces mean something here only while they are the
  // current drawing. It is off for the first color, which has none before it to blend from, and a
  // color that blends already can always be turned back.
  return (
    <div className={styles.tools}>
      <StylePicker model={model} />
      {drawing === gradient && <Gradients gradient={gradient} />}
      {drawing === segments && (
        <IconLabelButton
          icon={GradientIcon}
          label={messages.gradient}
          aria-pressed={model.isBlend}
          isDisabled={!model.canBlend}
          onPress={() => segments.setBlend(model.selected, !model.isBlend)}
        />
      )}
      {open && (
        <>
          <IconLabelButton
            icon={AddIcon}
            label={messages.add}
            onPress={() => void addColor(model)}
          />
          <IconLabelButton
            icon={DeleteIcon}
            label={messages.delete}
            onPress={() => void removeColor(model)}
          />
        </>
      )}
    </div>
  );
});

/** The gradients at hand. Changes while one of them is chosen are kept there. */
const Gradients = observer(({ gradient }: { gradient: PresetGradient }) => (
  // biome-ignore lint/a11y/useSemanticElements: a fieldset brings a frame and a legend
  <div role="group" aria-label={messages.gradient} className={styles.gradients}>
    {gradient.presets.gradients.map((stops, index) => (
      <ColorsChip
        // biome-ignore lint/suspicious/noArrayIndexKey: a gradient is its place
        key={index}
        label={`${messages.gradient} ${index + 1}`}
        colors={stops.map(({ color }) => color)}
        isGradient
        isSelected={index === gradient.edited}
        onPress={() => gradient.choose(index)}
      />
    ))}
  </div>
));
