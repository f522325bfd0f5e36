import { makeAutoObservable, reaction } from 'mobx';
import { showBriefToast, showInfoToast } from '../../common/notice/toasts';
import type { SoundSourceType } from '../../device/enumerations';
import { soundSourcesOf } from '../../device/records/soundSource';
import { isReady } from '../../device/session/DeviceTarget';
import { messages } from '../../l10n/messages';
import type { SharedLocks } from '../../platform/SharedLocks';
import type { Lifetime } from '../../shell/Lifetime';
import type { Light } from '../Light';
import { type PhoneParts, PhoneSound } from './PhoneSound';
import { reachingSources } from './reachingSources';
import { SpectrumSender } from './SpectrumSender';
import { isTooSlow } from './soundReach';
import { sourceNames } from './sourceNames';

export interface MusicParts extends PhoneParts {
  light: Light;
  locks: SharedLocks;
  /** Observable: whether the user is on the page for music, or on one that belongs to it. */
  isShown: () => boolean;
  lifetime: Lifetime;
}

/**
 * Where the sound comes from that a light follows. The phone listens or plays only while the page for
 * music is shown and the light is on.
 */
export class MusicModel {
  readonly light: Light;
  readonly phone: PhoneSound;
  /** The light follows another phone until somebody wants it here: whoever only looks takes it from nobody. */
  givesWay: boolean;

  constructor({ light, locks, ...parts }: MusicParts) {
    const sender = new SpectrumSender(light, locks);
    this.light = light;
    // Before the phone's part begins, which would ask for the microphone.
    this.givesWay = sender.isLightTaken;
    makeAutoObservable(this, { light: false, phone: false });
    this.phone = new PhoneSound({
      ...parts,
      source: () => this.source,
      isFollowed: () => this.isFollowed && !this.isTaken,
      onSpectrum: (spectrum) => sender.send(spectrum),
    });
    const { phone } = this;
    parts.lifetime.add(() => sender.end());
    parts.lifetime.add(
      reaction(
        () => phone.isWanted,
        (isWanted) => (isWanted ? sender.begin() : sender.end()),
        { fireImmediately: true },
      ),
    );
    parts.lifetime.add(
      reaction(
        () => sender.isLightTaken,
        (isTaken) => this.#giveWay(isTaken),
        { fireImmediately: true },
      ),
    );
    parts.lifetime.add(
      reaction(
        () => this.#sourceInstead,
        (source) => source && void this.#tell(source),
        { fireImmediately: true },
      ),
    );
  }

  /** What the model of the light has, whether it is in reach or not. */
  get sources(): readonly SoundSourceType[] {
    return soundSourcesOf(this.light.model);
  }

  /** The source of the sound. The light may name one that can't reach it now. */
  get source(): SoundSourceType | undefined {
    const { soundSourceType } = this.light.state;
    return this.isInReach(soundSourceType) ? soundSourceType : this.#reaching[0];
  }

  get #reaching(): readonly SoundSourceType[] {
    return reachingSources(this.light, isTooSlow(this.light).get());
  }

  get isFollowed(): boolean {
    const { light } = this;
    // While a computer or another program drives the light, it hears no music.
    const isItsOwn = light.devices.some(({ config }) => config.operationMode === 'regular');
    return isItsOwn && light.isStateKnown && light.isOn === true;
  }

  /** The light follows the microphone of another phone, so that this one needn't listen. */
  get isTaken(): boolean {
    return this.givesWay && this.source === 'phoneMicrophone';
  }

  /** The light follows this phone again. */
  takeBack(): void {
    this.givesWay = false;
  }

  isInReach(source: SoundSourceType): boolean {
    return this.#reaching.includes(source);
  }

  /** Choosing the same source again means to try it again. */
  async choose(source: SoundSourceType): Promise<void> {
    if (!this.isInReach(source)) {
      const isOverCloud = this.light.devices.some(({ linkKind }) => linkKind === 'remote');
      showInfoToast(
        isOverCloud ? messages.featureNotSupportedInCloudControl : messages.soundTooSlow,
      );
      return;
    }
    this.takeBack();
    const isNew = source !== this.source;
    if (!isNew && this.phone.problem) this.phone.tryAgain();
    const isDone = await this.#tell(source);
    if (isNew && isDone) {
      showBriefToast(messages[sourceNames[source]]);
    }
  }

  #giveWay(isTaken: boolean): void {
    const { player } = this.phone;
    this.givesWay = isTaken;
    if (!isTaken || !player?.isWanted) return;
    player.pause();
    showInfoToast(messages.deviceInUse(this.light.name));
  }

  /** The source that the light is set to when its own can't reach it: it would stay dark. */
  get #sourceInstead(): SoundSourceType | undefined {
    const { light, source, sources } = this;
    const isWaiting = this.phone.isActive && !this.isInReach(light.state.soundSourceType);
    if (!isWaiting || !isReady(light.target)) return undefined;
    return source && sources.includes(source) ? source : undefined;
  }

  /** Lights of a group may listen to different sounds. */
  #tell(source: SoundSourceType): Promise<boolean> {
    return this.light.change(
      async (device, reached, isSure) =>
        (!isSure || reached.some(({ soundSourceType }) => soundSourceType !== source)) &&
        device.setSoundSource(source),
    );
  }
}
