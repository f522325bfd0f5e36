/*
 * Shows one controller of a car and keeps a direct connection to it while the card is there.
 * useReached() starts open(), which reaches the controller and then looks for firmware, and gives
 * back whether that is under way and a way to retry. From this and the state of the device, the
 * card shows settings, a firmware tile or a retry tile. The leader is exempt: its connection is
 * neither opened nor ended here.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { logDebug, logError } from '../../../base/log';
import { FirmwareIcon, RefreshIcon } from '../../../common/icon/icons';
import { SettingsCard } from '../../../common/page/SettingsCard';
import { SettingsTile } from '../../../common/page/SettingsTile';
import { Spinner } from '../../../common/waiting/Spinner';
import type { DeviceController } from '../../../device/session/DeviceController';
import { messages } from '../../../l10n/messages';
import { checkFirmware } from '../../../light/firmware/checkFirmware';
import { firmwareRows } from '../../../light/firmware/firmwareRows';
import { firmwareApi } from '../../../light/firmware/firmwareUpdateOf';
import { keepOffer } from '../../../light/firmware/keepOffer';
import { LinkBadge } from '../../../light/frame/LightTitle';
import { lightOf } from '../../../light/lightOf';
import { firmware } from '../../../light/pages';
import { ModelPicture } from '../../../light/picture/ModelPicture';
import { SettingsList } from '../../../light/settings/SettingsList';
import { NavigatorService } from '../../../shell/Navigator';
import { usePage } from '../../../shell/pages/usePage';
import { whileShown } from '../../../shell/pages/whileShown';
import { services } from '../../../shell/services';
import { placeText } from '../zoneTexts';
import styles from './CarMembersPage.module.css';
import type { CarPlace } from './places';
import { reach } from './reach';

/**
 * The card belongs to the leader when both controllers are the same object; they are compared by
 * identity.
 */
export interface MemberCardProps {
  leader: DeviceController;
  controller: DeviceController;
  place: CarPlace;
}

/** One controller of a car. While its card is shown, it is spoken with directly. */
export const MemberCard = observer(({ leader, controller, place }: MemberCardProps) => {
  const [isReaching, retry] = useReached(controller, controller === leader);
  const { device } = controller;
  const name = placeText(place);
  // Silence is told after an attempt has ended, so the retry tile doesn't stand beside the
  // spinner.
  const isSilent = !isReaching && !device.isConnected;

  return (
    <section className={styles.card}>
      <div className={styles.heading}>
        <span className={styles.picture}>
          <ModelPicture model={device.model} />
        </span>
        <div role="status">
          <h2>
            {isReaching ? <Spinner size={14} /> : <LinkBadge device={device} />}
            {isSilent ? messages.placeIsSilent(name) : name}
          </h2>
          <p>
            <span>ID: {device.mac.slice(-6)}</span>
            {controller === leader && <span>{messages.mainController}</span>}
            {isReaching && <span>{messages.connecting}</span>}
          </p>
        </div>
      </div>
      {device.isConnected && !device.needsFirmware && (
        <SettingsList light={lightOf({ kind: 'single', controller })} groups={[firmwareRows]} />
      )}
      {device.needsFirmware && (
        <SettingsCard>
          <SettingsTile
            icon={FirmwareIcon}
            title={messages.firmwareUpdate}
            subtitle={messages.finishUpdateHint}
            onPress={() =>
              void services.get(NavigatorService).open(firmware, { controller, isForced: true })
            }
          />
        </SettingsCard>
      )}
      {isSilent && (
        <SettingsCard>
          <SettingsTile
            icon={RefreshIcon}
            title={messages.retry}
            subtitle={messages.placeIsSilentHint}
            onPress={retry}
          />
        </SettingsCard>
      )}
    </section>
  );
});

/** Whether the controller is still being looked for, and how to do so again. */
function useReached(controller: DeviceController, isLeader: boolean): [boolean, () => void] {
  const page = usePage();
  // True from the first render for a member, which would otherwise be called silent for a moment
  // before the effect has run.
  const [isReaching, setReaching] = useState(!isLeader);
  // The number itself is never shown. Going from 1 to 2 changes the effect's dependencies, which
  // cleans up the old attempt and starts a new one.
  const [attempt, setAttempt] = useState(1);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each attempt begins anew
  useEffect(() => {
    if (isLeader) return;
    const leaving = new AbortController();
    // Another page may just be making it part of the car, or give it new firmware.
    const stopFollowing = whileShown(page, () => {
      // An earlier attempt has left this false, so it is set anew.
      setReaching(true);
      // A failure is merely logged: the flag goes down, the device isn't connected, and the card
      // offers to retry.
      open(controller, leaving.signal)
        .catch((error) => logDebug('MemberCard', error))
        .finally(() => setReaching(false));
      // Nothing is undone here. Aborting and disconnecting wait for the cleanup of the effect.
      return () => undefined;
    });
    // The order matters: first no new attempt can start, then the running one is aborted, and then
    // the connection is ended. The other way round, an attempt could connect again after the
    // disconnect.
    return () => {
      stopFollowing();
      leaving.abort();
      controller.disconnect().catch((error) => logError('MemberCard', error));
    };
  }, [controller, isLeader, page, attempt]);
  return [isReaching, () => setAttempt(attempt + 1)];
}

/**
 * The firmware check isn't awaited, so the spinner stops once the controller is reached, and a
 * failed check doesn't count as a failure to reach it. A device that needs firmware gets its own
 * tile instead.
 */
async function open(controller: DeviceController, signal: AbortSignal): Promise<void> {
  await reach(controller, signal);
  if (controller.device.needsFirmware) return;
  // The page of the car has asked for its leader alone.
  checkFirmware(firmwareApi(), controller.device)
    .then((updates) => keepOffer(controller.device, updates))
    .catch((error) => logDebug('MemberCard', error));
}
