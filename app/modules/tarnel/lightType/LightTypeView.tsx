/*
 * Shows the choice of a light's driver type as a row of switches, and hands the result to its
 * caller. A LightTypeModel that starts from the type in the light's state holds the choice; the
 * switches change the model, and the view follows as an observer. Nothing is written to the light
 * here: the button only passes the current type to onSave.
 */
import { observer } from 'mobx-react-lite';
import { Button } from '../../../common/button/Button';
import { SegmentedSwitch, type SegmentedSwitchProps } from '../../../common/choice/SegmentedSwitch';
import { PageFrame, type PageFrameProps } from '../../../common/page/PageFrame';
import type { LightDriverType } from '../../../device/enumerations';
import type { LightDriverTypeParam } from '../../../device/records/LightDriverTypeParam';
import { messages, type TextKey } from '../../../l10n/messages';
import type { Light } from '../../../light/Light';
import { useModel } from '../../../shell/pages/useModel';
import { LightTypeModel } from './LightTypeModel';
import styles from './LightTypeView.module.css';

export interface LightTypeViewProps extends Pick<PageFrameProps, 'title' | 'actions' | 'header'> {
  light: Light;
  saveText: string;
  onSave: (type: LightDriverTypeParam) => void;
  /** Without it, there is something to save only when something else was chosen. */
  mayKeep?: boolean;
}

/**
 * In the order of the model's outputs, color, cold white and warm white, because the labels are
 * looked up by the output's index.
 */
const outputs: readonly TextKey[] = ['colors', 'coldWhiteLight', 'warmWhiteLight'];

/**
 * The record type demands a text for every kind, so a new kind can't be added without one.
 */
const kinds: Readonly<Record<LightDriverType, TextKey>> = {
  none: 'noLights',
  pwm: 'dimmedLights',
  ic: 'pixelLights',
};

/** Asks what hangs on a controller, in words that can be read off a strip. */
export const LightTypeView = observer(
  ({ light, saveText, onSave, mayKeep = false, ...frame }: LightTypeViewProps) => {
    const { lightsDriverType, changeLightsDriverTypeEnabled } = light.state;
    // Read from the light at each render, so the button is disabled again once the light reports
    // the type that was chosen. With a stored 0 the model starts from the default type, 6, which
    // already differs, and the button can be pressed at once.
    const stored = lightsDriverType.lightDriverType;
    const model = useModel(() => new LightTypeModel(stored));
    const { choices, chosen, variants, lightType } = model;
    // Nobody could begin with a controller that doesn't know yet what it drives.
    const isOpen = changeLightsDriverTypeEnabled || stored === 0;
    // An output with a single possible kind gets no switch, as the model has filled it in already.
    // Where the outputs may not be changed, the number of channels can still be chosen: type 11
    // shares its outputs with 14, which leaves 6 or 5 channels per pixel.
    return (
      <PageFrame
        {...frame}
        {...(isOpen && { explanation: messages.lightTypeHint })}
        footer={
          <Button
            isDisabled={!mayKeep && lightType.lightDriverType === stored}
            onPress={() => onSave(lightType)}
          >
            {saveText}
          </Button>
        }
      >
        <div className={styles.card}>
          {isOpen &&
            choices.map(
              (possible, output) =>
                possible.length > 1 && (
                  <Choice
                    key={outputs[output]}
                    label={messages[outputs[output] ?? 'colors']}
                    value={chosen[output]}
                    segments={possible.map((value) => ({ value, label: messages[kinds[value]] }))}
                    onChange={(kind) => kind && model.choose(output, kind)}
                  />
                ),
            )}
          {variants.length > 1 && (
            <Choice
              label={messages.channelsOfPixel}
              hint={messages.channelsOfPixelHint}
              value={lightType}
              segments={variants.map((value) => ({ value, label: String(value.icChannelCount) }))}
              onChange={(variant) => model.chooseVariant(variant)}
            />
          )}
        </div>
      </PageFrame>
    );
  },
);

/**
 * The hint is taken out first, because the rest goes to the switch as its properties. It is
 * generic, since it chooses among kinds of output as well as whole driver types.
 */
function Choice<Value>({ hint, ...choice }: SegmentedSwitchProps<Value> & { hint?: string }) {
  return (
    <section className={styles.output}>
      <h2>{choice.label}</h2>
      <SegmentedSwitch {...choice} isWide />
      {hint && <p className={styles.hint}>{hint}</p>}
    </section>
  );
}
