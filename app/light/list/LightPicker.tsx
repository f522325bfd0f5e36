import { observer } from 'mobx-react-lite';
import { Tick } from '../../common/choice/Tick';
import { Illustration } from '../../common/picture/Illustration';
import { EmptyState } from '../../common/state/StateView';
import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import { messages } from '../../l10n/messages';
import styles from './LightPicker.module.css';
import { LightRow } from './LightRow';

/** What can be chosen: a light, or several that are driven as one. */
export interface PickableLight {
  /** A device's code or a group's uuid. */
  readonly id: string;
  readonly name: string;
  readonly model: DeviceModel;
  readonly isLightOn: boolean | undefined;
  readonly isMissing: boolean;
}

export interface LightPickerProps {
  lights: readonly PickableLight[];
  /** What the lights have in common. */
  model: DeviceModel;
  chosen: ReadonlySet<string>;
  /** So many can be chosen; the others can't be ticked then. */
  most?: number;
  /** Without it, each can be chosen. */
  canChoose?: (light: PickableLight) => boolean;
  onChange: (chosen: ReadonlySet<string>) => void;
}

/** Lights to be ticked. It stands in what scrolls. */
export const LightPicker = observer(
  ({
    lights,
    model,
    chosen,
    most = Infinity,
    canChoose = () => true,
    onChange,
  }: LightPickerProps) => {
    if (lights.length === 0) {
      return (
        <EmptyState
          picture={<Illustration name="noGroups" />}
          title={messages.noDevicesOf(model.name)}
        />
      );
    }
    return (
      <ul className={styles.lights}>
        {lights.map((light) => (
          <li key={light.id}>
            <Choice
              light={light}
              isChosen={chosen.has(light.id)}
              canChoose={chosen.has(light.id) || canChoose(light)}
              isFull={!chosen.has(light.id) && chosen.size >= most}
              onToggle={() => onChange(toggled(chosen, light.id))}
            />
          </li>
        ))}
      </ul>
    );
  },
);

function toggled(chosen: ReadonlySet<string>, id: string): ReadonlySet<string> {
  const others = [...chosen].filter((each) => each !== id);
  return new Set(chosen.has(id) ? others : [...others, id]);
}

interface ChoiceProps {
  light: PickableLight;
  isChosen: boolean;
  canChoose: boolean;
  /** There are as many as can be. */
  isFull: boolean;
  onToggle: () => void;
}

const Choice = observer(({ light, isChosen, canChoose, isFull, onToggle }: ChoiceProps) => {
  const { id, name, model, isLightOn, isMissing } = light;
  return (
    <LightRow
      id={id}
      name={name}
      model={model}
      isLightOn={isLightOn}
      isMissing={isMissing}
      isChosen={isChosen}
      isDisabled={isFull || !canChoose}
      onPress={onToggle}
    >
      {canChoose && <Tick isOn={isChosen} />}
    </LightRow>
  );
});
