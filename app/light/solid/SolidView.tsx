/*
 * Draws the page on which a whole light gets one color or one white, and hands every gesture to a
 * single SolidModel. Wheel, cells, code and slider read that model as observers, so a change made
 * through one of them shows in the others. Changing a color or temperature sets the light and
 * fills the edited cell, if there is one; keepCell, called when the gesture ends, has that cell
 * saved. Brightness is changed elsewhere, so a reaction watches it and lets the edited cell
 * follow.
 */
import { reaction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { logError } from '../../base/log';
import { PressableArea } from '../../common/button/PressableArea';
import { SegmentedSwitch } from '../../common/choice/SegmentedSwitch';
import { withCode } from '../../common/code/withCode';
import { ColorWheel } from '../../common/color/ColorWheel';
import { codeOf } from '../../common/color/colorCode';
import { SwatchSelector } from '../../common/color/SwatchSelector';
import { SquareFit } from '../../common/fit/SquareFit';
import { BrightnessIcon, EditIcon, WhiteBrightnessIcon } from '../../common/icon/icons';
import { FadeSwitch } from '../../common/motion/FadeSwitch';
import { percentText } from '../../common/slider/percentText';
import { VerticalSlider } from '../../common/slider/VerticalSlider';
import { messages } from '../../l10n/lightMessages';
import { listText } from '../../l10n/listText';
import { useModel } from '../../shell/pages/useModel';
import { services } from '../../shell/services';
import { CustomColorsService } from '../../store/CustomColors';
import type { LightTabProps } from '../frame/LightTab';
import { SideSwitch } from '../frame/SideSwitch';
import { FirstUseHint } from '../hints/FirstUseHint';
import { brightnessText } from '../parameters/valueParameters';
import { shownName } from '../shownName';
import { SolidModel } from './SolidModel';
import styles from './SolidView.module.css';

const OWN_CELLS = { tutorial: 10_001 };
const WHEEL = { tutorial: 10_002 };

/** A finger on the brightness has come to rest by then. */
const SETTLED_MS = 300;

/** One color, or one white, for the whole light. */
export const SolidView = observer(({ tabs, tab }: LightTabProps) => {
  const model = useModel(() => new SolidModel(tabs, tab, services.get(CustomColorsService)));
  // The user's own colors are read in the background, and a failure is only logged: no cell counts
  // as free until they are read, and cells without an own color show the presets. Neither reaction
  // runs at the start, only once its value has changed, so opening the tab neither saves a cell
  // nor lets go of one.
  useEffect(() => {
    model.load().catch((error) => logError('SolidView', `own colors not read: ${error}`));
    const endings = [
      reaction(
        () => model.brightness,
        () => void model.keepBrightness(),
        { delay: SETTLED_MS },
      ),
      // People who come back to the tab later have forgotten that the next color would replace one of their own.
      reaction(
        () => tabs.selected,
        () => model.letGoOfCell(),
      ),
    ];
    // A mobx reaction runs until it is disposed of. Without this, a model whose view is gone would
    // still write brightness into its edited cell.
    return () => {
      for (const end of endings) end();
    };
  }, [model, tabs]);
  // The slider replaces the wheel just for a white whose list has no controls, since such a white
  // has no temperature to pick. Changing sides has to let go of the edited cell, because the same
  // index means another slot there: cell 2 is slot 2 among the colors, but slot 9 among the
  // whites.
  return (
    <div className={styles.page}>
      <SideSwitch tabs={tabs} tab={tab} onChange={() => model.letGoOfCell()} />
      <FadeSwitch
        className={styles.body ?? ''}
        showFirst={!model.hasOneWhite}
        first={<Wheel model={model} />}
        second={<WhiteLevel model={model} />}
      />
    </div>
  );
});

/**
 * One wheel serves both sides, and its mode decides which of the two callbacks matters. The color
 * comes at full strength, and setColor is called without a brightness, so the light keeps the one
 * it has. The promises aren't awaited: the wheel needn't wait for the light.
 */
const Wheel = observer(({ model }: { model: SolidModel }) => {
  const isColor = model.side === 'color';
  return (
    <div className={styles.side}>
      <SquareFit smallest={150} largest={460}>
        {(size) => (
          <FirstUseHint hint={WHEEL} text={messages.pressAndSlideToSelectColor}>
            <ColorWheel
              size={size - 16}
              mode={isColor ? 'color' : 'temperature'}
              color={model.color}
              temperature={model.temperature}
              onColor={(color) => void model.setColor(color)}
              onTemperature={(temperature) => void model.setTemperature(temperature)}
              onChangeEnd={() => void model.keepCell()}
              reportOnRelease={model.light.isSlow}
              isLit={model.isPlayed}
            />
          </FirstUseHint>
        )}
      </SquareFit>
      <Cells model={model} />
    </div>
  );
});

/**
 * Indexes here count the cells of the present side, from 0 to 6; the model turns them into slots.
 * The selected cell is the edited one, not the one whose color the light shows, so nothing is
 * selected among the presets.
 */
const Cells = observer(({ model }: { model: SolidModel }) => {
  const isColor = model.side === 'color';
  return (
    <div className={styles.cells}>
      <div className={styles.choice}>
        <SegmentedSwitch
          label={messages.color}
          value={model.isCustom}
          segments={[
            { value: false, label: messages.presetColors },
            { value: true, label: messages.custom },
          ]}
          onChange={(isCustom) => model.showCustom(isCustom)}
        />
        {isColor && <ColorCode model={model} />}
      </div>
      <FirstUseHint
        hint={OWN_CELLS}
        text={messages.ownColorsHint}
        isDisabled={!model.isCustom}
        isAboveRow
      >
        <SwatchSelector
          label={isColor ? messages.color : messages.colorTemperature}
          isSpread
          colors={model.cells}
          nameOf={(_, cell) => model.nameOfCell(cell)}
          isFree={(cell) => model.isFree(cell)}
          selectedIndex={model.editedCell}
          onSelect={(cell) => void model.chooseCell(cell)}
        />
      </FirstUseHint>
      {model.doOwnDiffer && <Owners model={model} />}
    </div>
  );
});

/** This line keeps its place while there is nothing to say, so that the wheel stays where it is. */
const Owners = observer(({ model }: { model: SolidModel }) => (
  <p role="status" className={styles.owners}>
    {model.isCustom &&
      model.owners.length > 0 &&
      messages.keptForLights(listText(model.owners.map(shownName)))}
  </p>
));

/** Apart from the rest, since the code tells the brightness, too, and changes more often than all around it. */
const ColorCode = observer(({ model }: { model: SolidModel }) => {
  const code = `#${codeOf(model)}`;

  // The dialog starts from the color and brightness of the moment of the press; what the light
  // does while it is open doesn't alter them.
  async function typeCode() {
    const { color, brightness } = model;
    const typed = await withCode(
      () => import('../../common/color/showColorCode'),
      ({ showColorCode }) => showColorCode({ color, brightness }),
    );
    // Without a result, both the light and the edited cell stay as they are.
    if (!typed) return;
    // The order matters: setColor fills the edited cell before it first waits, so keepCell already
    // finds the typed color there and needn't wait for a slow light. If no cell is edited,
    // keepCell does nothing.
    await Promise.all([model.setColor(typed.color, typed.brightness), model.keepCell()]);
  }

  return (
    <PressableArea
      className={styles.code}
      label={`${messages.editColor}, ${code}`}
      onPress={() => void typeCode()}
    >
      <span className={styles.digits}>{code}</span>
      <EditIcon aria-hidden="true" />
    </PressableArea>
  );
});

/**
 * In percent; the model takes fractions, so 25 is sent as 0.25.
 */
const levels = [25, 50, 75, 100];

/**
 * A level looks pressed if the brightness rounds to it: 0.498 gives 50 and marks that button,
 * while 0.6 marks none. Slider and buttons set the same value, so either moves the other.
 */
const WhiteLevel = observer(({ model }: { model: SolidModel }) => (
  <div className={styles.side}>
    <SquareFit smallest={150} largest={420}>
      {(size) => (
        <VerticalSlider
          label={messages.brightness}
          icon={model.hasColors ? WhiteBrightnessIcon : BrightnessIcon}
          height={size - 68}
          value={model.whiteBrightness}
          formatValue={brightnessText}
          reportOnRelease={model.light.isSlow}
          onChange={(value) => void model.setWhiteBrightness(value)}
        />
      )}
    </SquareFit>
    <div className={styles.levels}>
      {levels.map((level) => (
        <PressableArea
          key={level}
          className={styles.level}
          aria-pressed={Math.round(100 * model.whiteBrightness) === level}
          onPress={() => void model.setWhiteBrightness(level / 100)}
        >
          {percentText(level / 100)}
        </PressableArea>
      ))}
    </div>
  </div>
));
