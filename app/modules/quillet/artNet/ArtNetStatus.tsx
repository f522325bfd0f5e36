/*
 * Draws a cover over a light's page while its operating mode is Art-Net, with the address,
 * channels and universes to enter on the desk. `artNetCover` derives from the mode whether the
 * cover is shown, and the status with its model exists only while it is. From the status the user
 * can turn the light on, open the settings page or, once confirmed, return to regular mode.
 * Switching the mode is also what takes the cover away, since nothing here closes it directly.
 */
import { observer } from 'mobx-react-lite';
import { Button } from '../../../common/button/Button';
import { ButtonRow } from '../../../common/button/ButtonRow';
import { confirmLoss } from '../../../common/dialog/confirmLoss';
import { PowerIcon } from '../../../common/icon/icons';
import { SettingsCard } from '../../../common/page/SettingsCard';
import { SettingsTile } from '../../../common/page/SettingsTile';
import { StageCover } from '../../../common/power/StageCover';
import { FetchedView } from '../../../common/state/FetchedView';
import { messages } from '../../../l10n/messages';
import type { LightPageProps } from '../../../light/frame/LightPage';
import type { Light } from '../../../light/Light';
import { NavigatorService } from '../../../shell/Navigator';
import { useModel } from '../../../shell/pages/useModel';
import { usePage } from '../../../shell/pages/usePage';
import { services } from '../../../shell/services';
import { artNetSettings } from '../pages';
import { ArtNetModel } from './ArtNetModel';
import styles from './ArtNetStatus.module.css';
import { OutputTile } from './OutputTile';
import { modeOf, switchMode } from './operatingMode';
import { addressText, outputUniverses } from './universes';

/** What has to be set on a lighting desk, while one drives the node. */
const ArtNetStatus = observer(({ light }: { light: Light }) => {
  const { controller } = light;
  const model = useModel((lifetime) => controller && new ArtNetModel(controller, lifetime));
  // True only until the first value or a failure arrives. The attribute below gets `undefined`
  // instead of `false`, because React would write `false` out as "false" and a selector for the
  // bare attribute would still match.
  const isWaiting = model && !model.config.value && !model.config.hasFailed;
  const { onTop } = usePage();
  // The button for turning on appears only if `isOn` is exactly `false`; with an unknown state
  // there is none.
  return (
    <div className={styles.status} data-waiting={isWaiting || undefined}>
      <h2 className={styles.title}>{messages.artNet}</h2>
      {model && (
        <FetchedView of={model.config}>
          {(config) => (
            <div className={styles.numbers}>
              <SettingsCard>
                <SettingsTile
                  title={messages.ipAddress}
                  trailing={controller?.device.addresses.get('lan')}
                />
                <SettingsTile
                  title={messages.channelsPerUniverse}
                  trailing={config.channelsPerUniverse}
                />
                <SettingsTile
                  title={messages.startUniverse}
                  trailing={messages.universeAt({
                    universe: config.startUniverse,
                    address: addressText(config.startUniverse),
                  })}
                />
              </SettingsCard>
              <SettingsCard>
                {outputUniverses(config).map((universes, output) => (
                  // biome-ignore lint/suspicious/noArrayIndexKey: outputs have their places
                  <OutputTile key={output} output={output} universes={universes} />
                ))}
              </SettingsCard>
            </div>
          )}
        </FetchedView>
      )}
      {light.isOn === false && (
        <Button
          kind="secondary"
          icon={PowerIcon}
          onPress={() => void light.change((device) => device.turnOnOff(true))}
        >
          {messages.turnOn}
        </Button>
      )}
      <ButtonRow>
        <Button kind="secondary" isDisabled={!onTop} onPress={() => void leave(light)}>
          {messages.exit}
        </Button>
        <Button
          onPress={async () => {
            // The order matters: the settings page creates an `ArtNetModel` of its own, so the
            // config shown here is loaded again after `open` has settled. Loading first could
            // leave the old numbers on the cover.
            await services.get(NavigatorService).open(artNetSettings, { light });
            await model?.config.load();
          }}
        >
          {messages.artNetSettings}
        </Button>
      </ButtonRow>
    </div>
  );
});

/** The user is asked first: this would darken a running show. */
async function leave(light: Light): Promise<void> {
  const isSure = await confirmLoss({
    title: messages.exitTheName(messages.artNet),
    confirmText: messages.exit,
    confirmDelay: 1000,
  });
  // Without a clear yes the mode stays as it is. After the switch, the cover disappears once
  // `modeOf` gives something other than 'artNet'.
  if (isSure) await switchMode(light, 'regular');
}

/** Lies over the page of a node for as long as a lighting desk drives it. */
export function artNetCover(light: Light): LightPageProps['cover'] {
  // The mode is read here and not inside `draw`, so the result holds for this call only. A caller
  // that wants to follow the mode has to call again when it changes, for instance while rendering
  // as an observer. Without a controller the mode is `undefined` and the cover stays hidden.
  const isShown = modeOf(light) === 'artNet';
  return {
    isShown,
    // `StageCover` is drawn in either case and told whether it is shown. Only its content is
    // conditional, so a light in another mode gets no Art-Net model.
    draw: (topBar) => (
      <StageCover isShown={isShown} topBar={topBar}>
        {isShown && <ArtNetStatus light={light} />}
      </StageCover>
    ),
  };
}
