/*
 * Shows the six zones of a remote control and lets the user bind, rebind or free each of them. A
 * press on a zone leads through editZone, which picks a target straight away for a free zone and
 * offers a choice for a bound one; both ways end in setZone. The new binding isn't kept here: it
 * comes back through the model's zones, which the page observes. Changes need a remote control
 * that is listening, and that is checked before the user chooses and again before anything is
 * sent.
 */
import { observer } from 'mobx-react-lite';
import { PressableArea } from '../../common/button/PressableArea';
import { AddIcon, DeleteIcon, EditIcon, MeshIcon } from '../../common/icon/icons';
import { showInfoToast } from '../../common/notice/toasts';
import { PageFrame } from '../../common/page/PageFrame';
import { SettingsCard } from '../../common/page/SettingsCard';
import { SettingsTile } from '../../common/page/SettingsTile';
import { ProductPicture } from '../../common/picture/ProductPicture';
import { showActionSheet } from '../../common/sheet/showActionSheet';
import { DeviceGroupsService } from '../../device/discovery/DeviceGroups';
import { DeviceManagerService } from '../../device/discovery/DeviceManager';
import { familyOf } from '../../device/families/familyOf';
import { messages } from '../../l10n/messages';
import type { DevicePageProps } from '../../light/DevicePageProps';
import { LightTitle } from '../../light/frame/LightTitle';
import { useConnection } from '../../light/frame/useConnection';
import { MeshService } from '../../light/mesh/meshService';
import { NavigatorService } from '../../shell/Navigator';
import { useModel } from '../../shell/pages/useModel';
import { services } from '../../shell/services';
import { askTarget } from './askTarget';
import { provisioningGuide } from './pages';
import styles from './RemoteHomePage.module.css';
import { RemoteModel, type Zone } from './RemoteModel';

/** A remote control: what each of its zones switches, and how it adds lights. */
export const RemoteHomePage = observer(({ light }: DevicePageProps) => {
  useConnection(light);
  // The lifetime goes to the model because its reaction on the connection has to end with the
  // page.
  const remote = useModel((lifetime) => {
    const parts = {
      manager: services.get(DeviceManagerService),
      groups: services.get(DeviceGroupsService),
      mesh: services.get(MeshService),
    };
    // The model gets its services from outside, which lets the tests hand it plain objects
    // instead.
    return new RemoteModel(light, parts, lifetime);
  });
  return (
    <PageFrame title={<LightTitle light={light} />}>
      <div className={styles.remote} aria-hidden="true">
        <ProductPicture drawing="remote" isOn={remote.isListening} />
      </div>
      <SettingsCard>
        <SettingsTile
          icon={MeshIcon}
          title={messages.provisioningGuide}
          subtitle={messages.oneTouchProvisioningZoneRemote}
          onPress={() => void services.get(NavigatorService).open(provisioningGuide)}
        />
      </SettingsCard>
      <section aria-labelledby="zones">
        <h2 id="zones" className={styles.heading}>
          {messages.zoneButtons}
        </h2>
        {!remote.isListening && <p className={styles.hint}>{messages.remoteIsAway}</p>}
        <ul className={styles.zones}>
          {remote.zones.map((zone) => (
            <li key={zone.number}>
              <ZoneTile zone={zone} onPress={() => void editZone(remote, zone)} />
            </li>
          ))}
        </ul>
      </section>
    </PageFrame>
  );
});

/** A free zone only lacks what it switches; of others, people may want either. */
async function editZone(remote: RemoteModel, { number, address }: Zone): Promise<void> {
  // The zones can't be trusted to be complete before the remote control has told them, and a
  // change sends all of them. So the user isn't even asked to choose until then.
  if (!remote.isListening) {
    showInfoToast(messages.remoteIsAway, () => !remote.isListening);
    return;
  }
  // Closing the sheet without a choice gives no target, and the zone stays as it was. The current
  // address goes along so that the list can mark it.
  const choose = async () => {
    const target = await askTarget(remote, address);
    if (target) await setZone(remote, number, target.address);
  };
  // The address decides, not the target: a zone bound to something that isn't among the user's
  // lights is still bound and must offer to be unbound.
  if (address === undefined) {
    await choose();
    return;
  }
  await showActionSheet([
    {
      icon: DeleteIcon,
      label: messages.unbind,
      isDanger: true,
      // No address means that the zone's slot is left out of the list the remote control is sent.
      onSelect: () => setZone(remote, number, undefined),
    },
    { icon: EditIcon, label: messages.rebind, onSelect: choose },
  ]);
}

/** The remote control may have gone to sleep while the user chose. */
async function setZone(remote: RemoteModel, zone: number, address?: number): Promise<void> {
  // The model refuses too when nobody listens, but it merely answers false; checking here lets the
  // user know.
  if (remote.isListening) await remote.setZone(zone, address);
  else showInfoToast(messages.remoteIsAway, () => !remote.isListening);
}

/**
 * Draws a zone by what is known of it. A missing target is drawn as off, a present one that hasn't
 * told its state as 'unknown'. The data-free attribute gets undefined instead of false, because
 * React would write false into it as text and the attribute would be there for bound zones too. Of
 * the target's id, the last six characters are shown: ab12cd34ef becomes CD34EF.
 */
const ZoneTile = observer(({ zone, onPress }: { zone: Zone; onPress: () => void }) => {
  const { number, address, target } = zone;
  // Two reasons for having no target: no address at all, or an address that matches none of the
  // targets. The second also holds while the mesh is still being opened, as there are no targets
  // before that.
  const free = address === undefined ? messages.zoneIsFree : messages.zoneTargetUnknown;
  const name = target?.name ?? free;
  return (
    <PressableArea
      className={styles.zone}
      aria-label={messages.zoneOf({ zone: number, target: name })}
      data-free={address === undefined || undefined}
      onPress={onPress}
    >
      <span className={styles.number}>Z{number}</span>
      <span className={styles.picture}>
        {target ? (
          <ProductPicture
            drawing={familyOf(target.model).picture}
            isOn={!target.isMissing && (target.isLightOn ?? 'unknown')}
          />
        ) : (
          <AddIcon />
        )}
      </span>
      <span className={styles.name}>{name}</span>
      {target && <span className={styles.id}>ID: {target.id.slice(-6).toUpperCase()}</span>}
    </PressableArea>
  );
});
