/*
 * Edits what a matrix does with music, in three parts below a moving preview: the pattern, the
 * color of the dots and the color of the columns. All of them share one MatrixMusicModel: the
 * controls call its setters, which send commands to the light, and the observers are drawn again
 * when the light's config changes. The column part alone has two forms, a single color or a
 * gradient with tools for its list of colors.
 */
import { observer } from 'mobx-react-lite';
import type { CSSProperties } from 'react';
import { type Argb, cssColor } from '../../../../base/color';
import { IconLabelButton } from '../../../../common/button/IconLabelButton';
import { CanvasView } from '../../../../common/canvas/CanvasView';
import { SegmentedSwitch } from '../../../../common/choice/SegmentedSwitch';
import { GradientStopStrip } from '../../../../common/color/GradientStopStrip';
import {
  AddIcon,
  DeleteIcon,
  DirectionIcon,
  HorizontalIcon,
  LeftIcon,
  RightIcon,
  VerticalIcon,
} from '../../../../common/icon/icons';
import { SolidColorType } from '../../../../device/enumerations';
import { messages } from '../../../../l10n/messages';
import type { PropertiesOf } from '../../../../shell/pages/page';
import { useModel } from '../../../../shell/pages/useModel';
import type { matrixMusic } from '../../pages';
import { ColorFields } from '../ColorFields';
import { ModePage } from '../ModePage';
import { musicConfigOf } from '../musicConfigOf';
import { PatternPicker } from '../PatternPicker';
import { FEWEST_COLORS, MatrixMusicModel, MOST_COLORS } from './MatrixMusicModel';
import styles from './MatrixMusicPage.module.css';
import { PatternPicture } from './PatternPicture';
import { paintColumns } from './paintColumns';
import { patternOf, patterns } from './patterns';

/** What a matrix does with music: columns of light that dance, with a dot above each. */
export const MatrixMusicPage = observer(({ light, mode }: PropertiesOf<typeof matrixMusic>) => {
  const model = useModel(() => new MatrixMusicModel(light, mode));
  const { mode: now, shownColors } = model;
  // ModePage remembers the part that is open by its index, so the parts must keep their order and
  // number while the page is shown. The setters' promises are dropped with void: a change that
  // fails shows only in that the values stay as they were. Slow lights have the sliders report on
  // release.
  return (
    <ModePage
      title={messages.matrixMusicSetting}
      preview={<Preview model={model} />}
      parts={[
        {
          name: messages.pattern,
          value: now.mode,
          content: (
            <PatternPicker
              count={patterns.length}
              columns={3}
              value={now.mode}
              onChange={(pattern) => void model.setPattern(pattern)}
              picture={(pattern) => (
                <span className={styles.pattern}>
                  <PatternPicture pattern={patternOf(pattern)} />
                </span>
              )}
            />
          ),
        },
        {
          name: messages.dotColor,
          value: <Sample colors={[now.color]} />,
          content: (
            <ColorFields
              color={now.color}
              reportOnRelease={light.isSlow}
              onChange={(color) => void model.setDotColor(color)}
            />
          ),
        },
        {
          name: messages.columnColor,
          value: <Sample colors={shownColors} isVertical={now.gradientAxis === 'vertical'} />,
          content: <ColumnColor model={model} />,
        },
      ]}
    />
  );
});

const Preview = observer(({ model }: { model: MatrixMusicModel }) => {
  const { mode, shownColors, light } = model;
  const { anchor, side } = patternOf(mode.mode);
  // Without a side this gives the right arrow, which is never drawn, as the markup below asks for
  // a side first.
  const Arrow = side === 'left' ? LeftIcon : RightIcon;
  // Read from the config directly, not through the model, which has defaults only for the mode.
  // Without a config the line with the size is left out.
  const size = musicConfigOf(light)?.matrixSize;
  return (
    <div className={styles.preview}>
      <CanvasView
        paint={paintColumns({
          colors: shownColors,
          axis: mode.gradientAxis,
          dotColor: mode.color,
          anchor,
        })}
        label={messages.preview}
        className={styles.columns}
      />
      {side && <Arrow aria-hidden="true" className={styles.arrow} data-anchor={anchor} />}
      {size && (
        <p className={styles.size}>
          {messages.matrix}: {size.width} × {size.height}
        </p>
      )}
    </div>
  );
});

/**
 * Colors may be empty, as shownColors is for dark columns.
 */
interface SampleProps {
  colors: readonly Argb[];
  isVertical?: boolean;
}

/** A little of some colors. */
function Sample({ colors, isVertical = false }: SampleProps) {
  // Opaque black stands in when there are no colors.
  const [first = 0xff000000] = colors;
  // A CSS gradient needs at least two colors, so a lone one is repeated: red alone becomes red,
  // red, and an empty list black, black. Two or more stay as they are.
  const blend = [first, ...colors.slice(1), ...(colors.length < 2 ? [first] : [])].map(cssColor);
  const way = isVertical ? 'bottom' : 'right';
  const background = `linear-gradient(to ${way}, ${blend.join(', ')})`;
  return <span className={styles.sample} style={{ background } as CSSProperties} />;
}

/**
 * Edits either the single column color or the selected color of the gradient, with the same
 * ColorFields for both.
 */
const ColumnColor = observer(({ model }: { model: MatrixMusicModel }) => {
  const { mode, light } = model;
  const isGradient = mode.colorType === 'gradient';
  // The key gives ColorFields a fresh start whenever another color is selected or the type
  // changes. Without it, the mixture remembered for one color could pass to another that looks the
  // same, such as a second white with a different hue behind it. If the gradient has no colors,
  // secondColor is shown in place of the missing one, and the first change then goes into the list
  // as its first color.
  return (
    <>
      <SegmentedSwitch
        label={messages.columnColor}
        isWide
        value={mode.colorType}
        segments={SolidColorType.members.map((value) => ({ value, label: messages[value] }))}
        onChange={(type) => void model.setColorType(type)}
      />
      {isGradient && <Gradient model={model} />}
      <ColorFields
        key={isGradient ? model.selected : 'solid'}
        color={isGradient ? (model.colors[model.selected] ?? mode.secondColor) : mode.secondColor}
        reportOnRelease={light.isSlow}
        onChange={(color) =>
          void (isGradient ? model.setColor(color) : model.setColumnColor(color))
        }
      />
    </>
  );
});

/**
 * Shows the colors of the gradient for selection, and the tools that add, delete, reverse and
 * turn.
 */
const Gradient = observer(({ model }: { model: MatrixMusicModel }) => {
  const { colors, selected, mode } = model;
  const isVertical = mode.gradientAxis === 'vertical';
  // Adding stops at MOST_COLORS and deleting at FEWEST_COLORS, bounds that the model checks again
  // itself. Delete acts on the selected color, while a new one goes to the end of the list. The
  // last button shows the present axis, not the one that a press leads to.
  return (
    <>
      <GradientStopStrip
        label={messages.gradient}
        colors={colors}
        selectedIndex={selected}
        onSelect={(index) => model.select(index)}
      />
      <div className={styles.tools}>
        <IconLabelButton
          icon={AddIcon}
          label={messages.addColor}
          isDisabled={colors.length >= MOST_COLORS}
          onPress={() => void model.add()}
        />
        <IconLabelButton
          icon={DeleteIcon}
          label={messages.delete}
          isDisabled={colors.length <= FEWEST_COLORS}
          onPress={() => void model.remove()}
        />
        <IconLabelButton
          icon={DirectionIcon}
          label={messages.reversal}
          onPress={() => void model.reverse()}
        />
        <IconLabelButton
          icon={isVertical ? VerticalIcon : HorizontalIcon}
          label={isVertical ? messages.vertical : messages.horizontal}
          onPress={() => void model.turn()}
        />
      </div>
    </>
  );
});
