import { observable, runInAction } from 'mobx';
import { hexOf } from '../../../base/digits';
import { logInfo, logWarn } from '../../../base/log';
import { Mutex } from '../../../base/Mutex';
import { randomUuid } from '../../../base/randomUuid';
import type { MeshCopy } from '../../../cloud/HomeAccount';
import type { BrowserNumber } from '../../../platform/browser/browserNumber';
import { type Preference, type Preferences, preference } from '../../../shell/preferences';
import {
  isPhone,
  joinAs,
  type KeptNetwork,
  keep,
  nextAddress,
  phoneIn,
  uuidsIn,
  withAllUnsure,
  withGroup,
} from './KeptNetwork';
import type { MeshCloudClient } from './MeshCloudClient';
import {
  isProvisioner,
  isSameNetwork,
  type MeshNetWork,
  type MeshNode,
  newNetwork,
  nodeOf,
  type Provisioner,
  primaryKeyOf,
  withNode,
} from './MeshNetWork';
import type { MeshNetworkFile } from './MeshNetworkFile';
import { DifferentNetworkException, mergeNetworks } from './merge';
import { networkDigest, readNetwork } from './meshJson';

const TAG = 'BluetoothMeshManager';
const GUEST = 'guest';

/** The account hears of changes this long after the first. */
const UPLOAD_AFTER_MS = 300_000;

/** Sequence numbers are written down as used before they are: so many at a time. */
const NUMBERS_AT_ONCE = 1000;

/** What a message says of its sender, with a sequence number that nobody has heard yet. */
export interface Sender {
  readonly src: number;
  readonly seq: number;
  readonly ttl: number;
}

export interface MeshManagerParts {
  account: { readonly signedInUid: string | undefined };
  fileOf: (accountKey: string) => Pick<MeshNetworkFile, 'read' | 'write' | 'remove' | 'hasLost'>;
  cloud: Pick<MeshCloudClient, 'fetchRemoteNetwork' | 'uploadNetwork'>;
  preferences: Preferences;
  /** Whether a light, by its code, or a group, by its uuid, is among the user's. */
  isOwned: (id: string) => boolean;
  /** When the guests' network was last changed. */
  guestsChangedAt: BrowserNumber;
}

/** In an order that is the same on all phones, so that the same network has the same digest. */
const inOrder = (network: MeshNetWork): MeshNetWork => ({
  ...network,
  nodes: network.nodes.toSorted((one, other) => one.address - other.address),
  groups: network.groups.toSorted((one, other) => one.address - other.address),
});

const hasLights = (kept: KeptNetwork | undefined): boolean =>
  kept?.network.nodes.some((node) => !isPhone(node)) === true;

/** The mesh network of the person who uses the app. Each account has one, and so have all guests together. */
export class MeshManager {
  /** The highest sequence number that was heard from each address, over links that have ended. */
  readonly heard = new Map<number, number>();
  /** The keys of the user's lights can't be read any more, and the account hasn't told any either. */
  hasLostKeys = false;
  /** Observable; nothing until it is read. */
  readonly #current = observable.box<KeptNetwork | undefined>(undefined, { deep: false });
  readonly #parts: MeshManagerParts;
  /** The number by which the network knows this phone among those of the account. */
  readonly #uuid: Preference<string, never>;
  /** Each change builds on what the one before has written. */
  readonly #changes = new Mutex();
  readonly #uploads = new Mutex();
  #accountKey: string | undefined;
  /** The account's copy, as this phone has last read or written it. */
  #accountCopy: MeshNetWork | undefined;
  #numbers = { next: 0, end: 0 };
  #reserving: Promise<void> | undefined;
  /** This phone has taken another address since the app started, as lights no longer listened to the old one. */
  #isAnother = false;
  #uploadTimer: ReturnType<typeof setTimeout> | undefined;
  /** How many copies that the account has sent are just being taken over. */
  readonly #copies = observable.box(0);
  /** The account didn't answer when this phone had lights or groups to tell that have come or gone. */
  #isShareDue = false;

  constructor(parts: MeshManagerParts) {
    this.#parts = parts;
    this.#uuid = preference('provisioner_uuid', 'string', '', parts.preferences);
  }

  get isLoaded(): boolean {
    return this.#current.get() !== undefined;
  }

  get kept(): KeptNetwork {
    const kept = this.#current.get();
    if (!kept) throw new Error('You must initialize with MeshNetWork first.');
    return kept;
  }

  get network(): MeshNetWork {
    return this.kept.network;
  }

  /** This phone's own entry. */
  get phone(): Provisioner {
    const phone = phoneIn(this.network, this.#uuid.get());
    if (!phone) throw new Error('This phone has no address in the mesh network');
    return phone;
  }

  /**
   * A guest’s network is on no other phone. Unless a remote control adds lights, all of them join the network through
   * this phone.
   */
  get isOnlyHere(): boolean {
    const { uuid } = this.phone;
    const isOther = (node: MeshNode) => isProvisioner(node) && node.uuid !== uuid;
    return this.#accountKey === GUEST && !this.network.nodes.some(isOther);
  }

  /** Whether a light, by its code, or a group, by its uuid, is among the user's. */
  isOwned(id: string): boolean {
    return this.#parts.isOwned(id);
  }

  /** Where the members of a group hear what is for all of them. Observable. */
  groupAddress(uuid: string): number | undefined {
    return this.network.groups.find((group) => group.uuid === uuid)?.address;
  }

  async addGroup(uuid: string): Promise<void> {
    await this.change((kept) => {
      // Members that were told the group's address would hear nothing at another one.
      if (kept.network.groups.some((group) => group.uuid === uuid)) return kept;
      const address = nextAddress(kept, this.phone.provisioner.group);
      return withGroup(kept, { uuid, address, addressLabel: undefined });
    });
  }

  /**
   * Reads the network of the person who uses the app now. Changes to the network of whoever used the app before are
   * written first.
   */
  async load(): Promise<void> {
    let wasPutBack = false;
    await this.#changes.run(async () => {
      const accountKey = this.#parts.account.signedInUid ?? GUEST;
      if (accountKey === this.#accountKey && this.isLoaded) return;
      const file = this.#parts.fileOf(accountKey);
      const stored = await file.read();
      this.hasLostKeys = file.hasLost;
      this.#stopUploading();
      this.#accountKey = accountKey;
      this.#accountCopy = undefined;
      // Of the guests' network, no account knows better.
      const changedAt = accountKey === GUEST ? this.#parts.guestsChangedAt.get() : 0;
      wasPutBack = stored !== undefined && stored.network.lastModifiedTime < changedAt;
      await this.#write(stored ?? keep(newNetwork()));
      const { nodes, groups } = this.network;
      const network = hexOf(primaryKeyOf(this.network).networkId);
      const groupCount = `groups count: ${groups.length}`;
      logInfo(TAG, `network: ${network}, nodes count: ${nodes.length}, ${groupCount}`);
    });
    if (wasPutBack) await this.goOnAsAnother();
  }

  /** When this resolves, the change is stored. */
  async change(edit: (kept: KeptNetwork) => KeptNetwork): Promise<void> {
    await this.#changes.run(() => this.#write(edit(this.kept)));
  }

  /**
   * The network of this phone's guests, if the light is still in there. Its user has signed in since and brought the
   * light along into the account, which has a network of its own.
   */
  async guestsNetworkOf(code: string): Promise<MeshManager | undefined> {
    // Until the account has told of its network, this phone has one that will be replaced: lights that joined it
    // would be lost.
    if (this.#accountKey === GUEST || !this.network.lastModifiedDigest) return undefined;
    const guests = await this.#parts.fileOf(GUEST).read();
    if (!guests || !nodeOf(guests.network, code)) return undefined;
    const manager = new MeshManager({ ...this.#parts, account: { signedInUid: undefined } });
    await manager.load();
    return manager;
  }

  /** The next sequence number, which is on the disk as used before anybody hears it. */
  async nextSender(): Promise<Sender> {
    while (this.#numbers.next >= this.#numbers.end) {
      this.#reserving ??= this.#reserve().finally(() => {
        this.#reserving = undefined;
      });
      await this.#reserving;
    }
    const seq = this.#numbers.next;
    this.#numbers.next += 1;
    return { src: this.phone.address, seq, ttl: this.phone.ttl };
  }

  /**
   * To be called when lights no longer listen to this phone. After an older copy of its data folder was put back, for
   * example, it sends with numbers that it has used before. The phone then takes another address, but only once, since
   * the light itself may be broken. Gives whether a new try makes sense.
   */
  async goOnAsAnother(): Promise<boolean> {
    if (this.#isAnother) return false;
    this.#isAnother = true;
    logWarn(TAG, 'lights no longer listen to this phone, so it takes another address');
    await this.#changes.run(async () => {
      await this.#uuid.set(randomUuid());
      await this.#write(withAllUnsure(this.kept));
    });
    return true;
  }

  /**
   * Tells the account at once that lights or groups have come or gone. Gives whether the account has answered, and
   * never fails.
   */
  async share(): Promise<boolean> {
    this.#stopUploading();
    this.#isShareDue = false;
    try {
      await this.#uploads.run(() => this.#upload());
      return true;
    } catch (error) {
      this.#isShareDue = true;
      logWarn(TAG, `not shared with the account yet: ${error}`);
      this.#uploadLater();
      return false;
    }
  }

  /** What the account has told is about to change the network. Observable. */
  get isTakingOver(): boolean {
    return this.#copies.get() > 0;
  }

  /** Takes over what the account has, as it came with the user's lights. */
  async takeCloudCopy(copy: MeshCopy): Promise<void> {
    const count = (change: number) =>
      runInAction(() => this.#copies.set(this.#copies.get() + change));
    count(1);
    await this.#takeCloudCopy(copy).finally(() => count(-1));
  }

  async #takeCloudCopy({ uid, network: json }: MeshCopy): Promise<void> {
    await this.load();
    if (uid !== this.#accountKey) return;
    const copy = json && readNetwork(json);
    const digest = copy?.lastModifiedDigest;
    const isKnown = digest !== undefined && digest === this.network.lastModifiedDigest;
    if (!copy) await this.#adoptGuests();
    else if (!isKnown) await this.#takeOver(copy);
    const hasNewGroups = copy !== undefined && (await this.#adoptGuestsGroups());
    // The account answers again, and is told what it has missed: other phones don't reach a new light before they
    // hear of it.
    if (isKnown && !hasNewGroups && !this.#isShareDue) this.#uploadLater();
    else await this.share();
  }

  async #upload(): Promise<void> {
    const { account, cloud } = this.#parts;
    const uid = account.signedInUid;
    const isStillTheirs = () =>
      uid !== undefined && account.signedInUid === uid && this.#accountKey === uid;
    if (!isStillTheirs()) return;
    const copy = await cloud.fetchRemoteNetwork();
    if (!isStillTheirs()) return;
    if (copy && copy.lastModifiedDigest !== this.network.lastModifiedDigest) {
      await this.#takeOver(copy);
    }
    const lastModifiedDigest = networkDigest(this.network);
    if (copy?.lastModifiedDigest === lastModifiedDigest) return;
    const { network } = this;
    await cloud.uploadNetwork({ ...network, lastModifiedDigest });
    this.#accountCopy = network;
    const shared = uuidsIn(network);
    if (!isStillTheirs()) return;
    await this.change((kept) => ({
      ...kept,
      shared,
      network: { ...kept.network, lastModifiedDigest },
    }));
  }

  async #takeOver(copy: MeshNetWork): Promise<void> {
    const { isOwned } = this.#parts;
    const uuid = await this.#ownUuid();
    await this.#changes.run(async () => {
      const { shared } = this.kept;
      let merged: KeptNetwork;
      try {
        const before = this.#accountCopy;
        merged = mergeNetworks(this.kept, copy, { uuid, isOwned, before });
      } catch (error) {
        if (!(error instanceof DifferentNetworkException)) throw error;
        // Nobody knows any more which sequence numbers this phone has used in that network. Lights listen to it only
        // at another address.
        if (nodeOf(copy, uuid)) await this.#uuid.set(randomUuid());
        await this.#leaveToGuests();
        merged = { ...keep(copy), shared: uuidsIn(copy) };
        this.hasLostKeys = false;
      }
      const { network } = merged;
      // A new group, also one that another phone has made, is in the network a while before it is among the user's.
      const groups = network.groups.filter(({ uuid }) => isOwned(uuid) || !shared.includes(uuid));
      await this.#write({ ...merged, network: { ...network, groups } });
      this.#accountCopy = copy;
    });
  }

  /**
   * Lights may have joined this phone's network before the account told of its own. Such lights are kept like those of
   * a guest: whoever knows the keys of their network can bring them over.
   */
  async #leaveToGuests(): Promise<void> {
    if (!hasLights(this.kept)) return;
    const file = this.#parts.fileOf(GUEST);
    if (hasLights(await file.read())) logWarn(TAG, 'lights of an unknown network are left behind');
    else await file.write(this.kept);
  }

  /** The first account that a guest signs in to gets the guest's lights. */
  async #adoptGuests(): Promise<void> {
    await this.#changes.run(async () => {
      if (this.#accountKey === GUEST || hasLights(this.kept)) return;
      const file = this.#parts.fileOf(GUEST);
      const guests = await file.read();
      if (!guests || !hasLights(guests)) return;
      await this.#write(guests);
      // Otherwise two networks would use the same sequence numbers.
      await file.remove();
    });
  }

  /**
   * Gives groups of guests an address in the account's network. Their lights join when they are moved there; the
   * account's other phones know nothing of them yet.
   */
  async #adoptGuestsGroups(): Promise<boolean> {
    if (this.#accountKey === GUEST) return false;
    const guests = await this.#parts.fileOf(GUEST).read();
    const groups = (guests?.network.groups ?? []).filter(
      ({ uuid }) => this.groupAddress(uuid) === undefined && this.#parts.isOwned(uuid),
    );
    for (const { uuid } of groups) await this.addGroup(uuid);
    return groups.length > 0;
  }

  async #write(edited: KeptNetwork): Promise<void> {
    const uuid = await this.#ownUuid();
    const joined = inOrder(joinAs(uuid, edited.network));
    const kept = { ...edited, network: { ...joined, lastModifiedTime: Date.now() } };
    await this.#parts.fileOf(this.#accountKey as string).write(kept);
    if (this.#accountKey === GUEST) this.#parts.guestsChangedAt.set(kept.network.lastModifiedTime);
    const phone = phoneIn(joined, uuid);
    const isSamePhone = this.isLoaded && phoneIn(this.network, uuid)?.address === phone?.address;
    if (!isSamePhone && phone) {
      logInfo(TAG, `assigned provisioner unicast address: ${phone.address}`);
    }
    const isSame = isSamePhone && isSameNetwork(this.network, joined);
    // This phone may also have learned that it had used higher numbers before.
    if (!isSame || phone?.seqNumber !== this.#numbers.end) this.#numbers = { next: 0, end: 0 };
    if (!isSame) this.heard.clear();
    runInAction(() => this.#current.set(kept));
    this.#uploadLater();
  }

  async #reserve(): Promise<void> {
    await this.#changes.run(async () => {
      const { phone } = this;
      const next = phone.seqNumber;
      const end = next + NUMBERS_AT_ONCE;
      const { kept } = this;
      await this.#write({ ...kept, network: withNode(kept.network, { ...phone, seqNumber: end }) });
      // Otherwise this phone's numbers have run out, and it has got another address.
      if (this.phone.address === phone.address) this.#numbers = { next, end };
    });
  }

  #uploadLater(): void {
    if (this.#uploadTimer || this.#parts.account.signedInUid === undefined) return;
    if (networkDigest(this.network) === this.network.lastModifiedDigest) return;
    this.#uploadTimer = setTimeout(() => void this.share(), UPLOAD_AFTER_MS);
  }

  #stopUploading(): void {
    clearTimeout(this.#uploadTimer);
    this.#uploadTimer = undefined;
  }

  async #ownUuid(): Promise<string> {
    const known = this.#uuid.get();
    if (known) return known;
    const uuid = randomUuid();
    await this.#uuid.set(uuid);
    return uuid;
  }
}
