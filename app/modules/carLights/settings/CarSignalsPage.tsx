/*
 * Lists the signal triggers held in the configuration of a car's controller and opens a sheet to
 * edit one. The tapped trigger becomes the sheet's initial value, the editor answers each input
 * with a changed copy, and the value the sheet resolves to is sent to the chassis controller. List
 * and editor share the same tables of texts, outputs and pictures, so both describe a trigger in
 * the same words. Without triggers, an empty state stands in for the list.
 */
import { observer } from 'mobx-react-lite';
import { OptionSelector } from '../../../common/choice/OptionSelector';
import { Switch } from '../../../common/choice/Switch';
import { PageFrame } from '../../../common/page/PageFrame';
import { SettingsCard } from '../../../common/page/SettingsCard';
import { SettingsTile } from '../../../common/page/SettingsTile';
import { showValueSheet } from '../../../common/sheet/ValueSheet';
import { SliderRow } from '../../../common/slider/SliderRow';
import { EmptyState } from '../../../common/state/StateView';
import { TriggerID, type TriggerLfxMode } from '../../../device/enumerations';
import type { SignalTrigger } from '../../../device/records/SignalTrigger';
import { messages, type TextKey } from '../../../l10n/messages';
import type { Light } from '../../../light/Light';
import type { PropertiesOf } from '../../../shell/pages/page';
import type { carSignals } from '../pages';
import { SignalPicture } from '../picture/SignalPicture';
import { carPlaces } from '../set/places';
import styles from './CarSignalsPage.module.css';

/**
 * The full Record makes the compiler ask for a text as soon as a new TriggerID is added; the same
 * holds for the two tables below.
 */
const signalTexts: Readonly<Record<TriggerID, TextKey>> = {
  leftTurn: 'leftTurn',
  rightTurn: 'rightTurn',
  brake: 'brake',
  astern: 'reversing',
};
const actionTexts: Readonly<Record<TriggerLfxMode, TextKey>> = {
  flash: 'lightsFlash',
  flow: 'lightsFlow',
  steadyOn: 'lightsStay',
};
/** What the lamp along the car can do; the others only flash or shine. */
const actionsAt: Readonly<Record<TriggerID, readonly TriggerLfxMode[]>> = {
  leftTurn: ['flash', 'flow'],
  rightTurn: ['flash', 'flow'],
  brake: ['flash', 'steadyOn'],
  astern: [],
};

/**
 * Numbers as they stand in a trigger's ports list. They are looked up as list members, not
 * combined as bits.
 */
const CHASSIS = 1;
const WHEELS = 2;
/**
 * The order here is the order of the lines under each signal and of the switches in the editor.
 */
const outputs = [
  { port: WHEELS, title: 'wheels' },
  { port: CHASSIS, title: 'chassis' },
] as const;

/** What the lamps below a car do when it turns, brakes or goes back. */
export const CarSignalsPage = observer(({ light }: PropertiesOf<typeof carSignals>) => {
  // Sorting by code keeps the rows in one order however the records are stored. toSorted returns a
  // new array, so the observed configuration is not reordered while rendering.
  const triggers = (light.controller?.device.config.triggers ?? []).toSorted(
    (one, other) => TriggerID.codeOf(one.signal) - TriggerID.codeOf(other.signal),
  );
  return (
    <PageFrame title={messages.signalLights} explanation={messages.signalLightsHint}>
      {triggers.length > 0 && (
        <div className={styles.car}>
          <SignalPicture />
        </div>
      )}
      {triggers.length === 0 ? (
        <EmptyState
          title={messages.placeIsSilent(messages.chassis)}
          hint={messages.placeIsSilentHint}
        />
      ) : (
        <SettingsCard>
          {triggers.map((trigger) => (
            <SettingsTile
              key={trigger.signal}
              picture={<SignalPicture {...shownOf(trigger)} />}
              title={messages[signalTexts[trigger.signal]]}
              subtitle={<OutputLines {...trigger} />}
              onPress={() => void edit(light, trigger)}
            />
          ))}
        </SettingsCard>
      )}
    </PageFrame>
  );
});

/**
 * Reduces a trigger to the props of its picture. The editor also calls it with a replaced action,
 * to draw each option as it would look.
 */
const shownOf = ({ signal, action, ports }: SignalTrigger) => ({
  signal,
  action,
  hasChassis: ports.includes(CHASSIS),
  hasWheels: ports.includes(WHEELS),
});

/** What each output does at a signal, also if that is nothing. */
const OutputLines = ({ ports, action }: SignalTrigger) =>
  outputs.map(({ port, title }) => {
    // A trigger with ports [2] and action 'flow' gives "flash" for the wheels and "stay off" for
    // the chassis, as only port 2 is in the list.
    const isLit = ports.includes(port);
    // Wheels are too short for anything to flow along them.
    const own = port === WHEELS && action === 'flow' ? 'flash' : action;
    const effect = messages[isLit ? actionTexts[own] : 'lightsStayOff'];
    return (
      <span key={port} className={styles.output} data-lit={isLit || undefined}>
        {messages.lampDoes({ lamp: messages[title], effect })}
      </span>
    );
  });

/**
 * Sends one changed trigger to the car, or nothing if the sheet yields no new value.
 */
async function edit(car: Light, trigger: SignalTrigger): Promise<void> {
  const changed = await showValueSheet<SignalTrigger>({
    title: messages[signalTexts[trigger.signal]],
    initialValue: trigger,
    // The sheet holds the draft: value is its present state, and onChange replaces it without
    // touching the car.
    content: (value, onChange) => <Editor trigger={value} onChange={onChange} />,
  });
  // Compared by identity, not by content. Switching an output off and on again makes a new object,
  // which is sent even if it says the same as before.
  if (!changed || changed === trigger) return;
  // The triggers are read from the car's own controller, but the change is addressed to the
  // chassis, which may be another controller of the set.
  const chassis = car.part({ subDevice: carPlaces.chassis.address });
  await chassis.change((device) => device.configTrigger(changed));
}

interface EditorProps {
  trigger: SignalTrigger;
  onChange: (trigger: SignalTrigger) => void;
}

/**
 * Upper end of the slider for the pixel count, which starts at 1.
 */
const LONGEST = 150;

/**
 * Keeps no state of its own. Each handler spreads the whole trigger and replaces one field, so the
 * others survive. Switching the chassis off hides its effect and pixel count but leaves both in
 * the trigger, so they are back once it is switched on again.
 */
function Editor({ trigger, onChange }: EditorProps) {
  const { signal, ports, action, value1 } = trigger;
  // Empty for 'astern', so that signal offers its two switches and no choice of effect.
  const actions = actionsAt[signal];
  // The pixel count in value1 can be set for turn signals only; for the others it is passed on
  // unchanged.
  const isTurn = signal === 'leftTurn' || signal === 'rightTurn';
  return (
    <div className={styles.editor}>
      <SettingsCard>
        {outputs.map(({ port, title }) => (
          <SettingsTile
            key={port}
            title={messages[title]}
            trailing={
              <Switch
                label={messages[title]}
                isSelected={ports.includes(port)}
                onChange={(isOn) =>
                  onChange({
                    ...trigger,
                    ports: isOn ? [...ports, port] : ports.filter((each) => each !== port),
                  })
                }
              />
            }
          />
        ))}
      </SettingsCard>
      {ports.includes(CHASSIS) && actions.length > 0 && (
        <OptionSelector
          label={messages.lightEffect}
          value={action}
          options={actions.map((each) => ({ value: each, label: messages[actionTexts[each]] }))}
          onChange={(chosen) => onChange({ ...trigger, action: chosen })}
          renderOption={({ value, label }) => (
            <span className={styles.action}>
              <SignalPicture {...shownOf({ ...trigger, action: value })} />
              {label}
            </span>
          )}
        />
      )}
      {ports.includes(CHASSIS) && isTurn && (
        <SliderRow
          label={messages.pixelCount}
          value={value1}
          minimum={1}
          maximum={LONGEST}
          onChange={(count) => onChange({ ...trigger, value1: count })}
        />
      )}
    </div>
  );
}
