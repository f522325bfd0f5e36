import { Emitter } from '../../app/base/Emitter';
import { logDebug } from '../../app/base/log';
import {
  type BleCharacteristicValue,
  type BleConnectionState,
  type BleFoundDevice,
  type Bluetooth,
  BluetoothError,
  DEVICE_UNREACHABLE,
  type LinkHolder,
} from '../../app/platform/Bluetooth';
import type { HeldLight } from '../../app/platform/OtherPhones';
import { notConnected } from '../../app/platform/PacedBluetooth';

/** Whose share of the radio it is. */
export interface RadioUser {
  /** What others read who want a light that it has. */
  readonly holder: LinkHolder;
  /** Somebody still uses the lights that it has. */
  isAwake(): Promise<boolean>;
}

interface Hold {
  share: RadioShare;
  isUp: boolean;
  /** The light as it was heard last: while it is connected, it tells nobody that it is there. */
  light: BleFoundDevice | undefined;
  /** What the light shows, as its phone has told. */
  shown?: HeldLight;
}

/** No light has as much to tell. */
const LONGEST_REPORT = 16_384;

interface Search {
  aliveMs: number;
  /** What was heard before doesn't count. */
  since: number;
}

/**
 * The one radio of this machine, for all phones. Each light talks to one of them at a time, and one
 * search serves all who look.
 */
export class SharedRadio {
  /** Lights that nobody may have now, also while their link is down for a moment. */
  isUpdating: (deviceId: string) => boolean = () => false;
  readonly #radio: Bluetooth;
  readonly #shares = new Set<RadioShare>();
  readonly #holds = new Map<string, Hold>();
  #heard: { lights: readonly BleFoundDevice[]; at: number } = { lights: [], at: 0 };

  constructor(radio: Bluetooth) {
    this.#radio = radio;
    radio.onAdapterState((isOn) => {
      if (!isOn) this.#holds.clear();
      for (const share of this.#shares) share.takeAdapterState(isOn);
    });
    radio.onConnectionState((state) => {
      const hold = this.#holds.get(state.deviceId);
      // News of a link that another phone had may come late.
      if (state.connected && hold) hold.isUp = true;
      else if (hold?.isUp) this.#holds.delete(state.deviceId);
      hold?.share.connectionStates.emit(state);
    });
    radio.onCharacteristicValue((value) =>
      this.#holds.get(value.deviceId)?.share.values.emit(value),
    );
    radio.onDevicesFound((lights) => {
      this.#heard = { lights, at: performance.now() };
      // After a restart, a page connects the lights that it knows before the radio has heard any.
      for (const [id, hold] of this.#holds) hold.light ??= this.#lightOf(id);
      for (const share of this.#shares) this.#tellFound(share);
    });
  }

  join(user: RadioUser): RadioShare {
    const share = new RadioShare(this, this.#radio, user);
    this.#shares.add(share);
    return share;
  }

  /** Takes a phone off the radio: its lights are free for others then. */
  async leave(share: RadioShare): Promise<void> {
    this.#shares.delete(share);
    const held = [...this.#holds].filter(([, hold]) => hold.share === share);
    await Promise.all([this.search(), ...held.map(([id]) => this.disconnect(id, share))]);
  }

  /** Runs for as long as anybody looks. */
  async search(): Promise<void> {
    const times = [...this.#shares].flatMap(({ search }) => search?.aliveMs ?? []);
    if (times.length === 0) await this.#radio.stopDiscovery();
    else await this.#radio.startDiscovery({ clear: false, aliveMs: Math.max(...times) });
  }

  async connect(deviceId: string, timeoutMs: number, share: RadioShare): Promise<void> {
    const wish = {};
    share.wishes.set(deviceId, wish);
    const known = this.#holds.get(deviceId);
    if (known && known.share !== share) {
      const isAwake = await known.share.user.isAwake();
      // Otherwise a link would come up that nobody knows of, and nobody could have the light.
      if (share.wishes.get(deviceId) !== wish) throw new BluetoothError('-1', 'Given up');
      if (!isAwake) {
        logDebug('SharedRadio', `${deviceId} is taken from a phone that sleeps`);
        await this.#letGo(deviceId, known.share);
      }
    }
    this.#checkFree(deviceId, share);
    const hold = { share, isUp: false, light: this.#lightOf(deviceId) };
    this.#holds.set(deviceId, hold);
    try {
      await this.#radio.connect(deviceId, timeoutMs);
    } catch (error) {
      // The phone may have had a link before, which it now hears the end of.
      if (this.#holds.get(deviceId) === hold) {
        await this.#letGo(deviceId, share).catch((reason) => logDebug('SharedRadio', reason));
      }
      throw error;
    }
    // The phone may have gone meanwhile.
    if (!this.#shares.has(share)) await this.disconnect(deviceId, share);
    if (this.#holds.has(deviceId) || !this.#shares.has(share)) return;
    // The radio was off for a moment, and all links counted as ended: nobody could have the light any more.
    await this.#radio.disconnect(deviceId);
    throw notConnected(deviceId);
  }

  disconnect(deviceId: string, share: RadioShare): Promise<void> {
    share.wishes.delete(deviceId);
    return this.#letGo(deviceId, share);
  }

  async #letGo(deviceId: string, share: RadioShare): Promise<void> {
    const hold = this.#holds.get(deviceId);
    if (hold?.share !== share) return;
    try {
      await this.#radio.disconnect(deviceId);
    } finally {
      if (this.#holds.get(deviceId) === hold) this.#holds.delete(deviceId);
    }
  }

  /** Tells other phones that want to know what a light shows: it speaks to the connected one alone. */
  tellShown({ address, report }: HeldLight, share: RadioShare): void {
    const hold = this.#holds.get(address);
    const isReport = report instanceof Uint8Array && report.length <= LONGEST_REPORT;
    if (hold?.share !== share || !isReport) return;
    hold.shown = { address, report };
    for (const other of this.#shares) {
      if (other !== share && other.followed.has(address)) other.shownLights.emit(hold.shown);
    }
  }

  shownElsewhere(deviceId: string, share: RadioShare): HeldLight | undefined {
    const hold = this.#holds.get(deviceId);
    return hold?.share === share ? undefined : hold?.shown;
  }

  checkHeld(deviceId: string, share: RadioShare): void {
    if (this.#holds.get(deviceId)?.share !== share) throw notConnected(deviceId);
  }

  #checkFree(deviceId: string, share: RadioShare): void {
    const holder = this.#holderFor(deviceId, share);
    if (!holder) return;
    const what = holder === 'firmware' ? 'getting its firmware' : 'in use';
    throw new BluetoothError(DEVICE_UNREACHABLE, `${deviceId} is ${what}`, holder);
  }

  /** Which other phone has the light, or whether it gets firmware. */
  #holderFor(deviceId: string, share: RadioShare): LinkHolder | undefined {
    const { user } = share;
    if (user.holder !== 'firmware' && this.isUpdating(deviceId)) return 'firmware';
    const hold = this.#holds.get(deviceId);
    return hold && hold.share !== share ? hold.share.user.holder : undefined;
  }

  #lightOf(deviceId: string): BleFoundDevice | undefined {
    const { lights, at } = this.#heard;
    const light = lights.find(({ id }) => id === deviceId);
    if (!light) return this.#holds.get(deviceId)?.light;
    return { ...light, heardAgo: (light.heardAgo ?? 0) + performance.now() - at };
  }

  #tellFound(share: RadioShare): void {
    const { search } = share;
    if (!search) return;
    const { lights, at } = this.#heard;
    const now = performance.now();
    const near = lights.filter(({ heardAgo = 0 }) => {
      return heardAgo <= search.aliveMs && at - heardAgo >= search.since;
    });
    const others = [...this.#holds.values()].flatMap(({ light, share: owner, isUp }) =>
      light && isUp && owner !== share ? light : [],
    );
    const found = new Map([...near, ...others].map((light) => [light.id, light]));
    share.foundDevices.emit(
      [...found.values()].map((light) => {
        const heldBy = this.#holderFor(light.id, share);
        return { ...light, heardAgo: (light.heardAgo ?? 0) + now - at, ...(heldBy && { heldBy }) };
      }),
    );
  }
}

/** The radio as one phone has it: it hears of its own lights only. */
export class RadioShare implements Bluetooth {
  readonly user: RadioUser;
  readonly foundDevices = new Emitter<BleFoundDevice[]>();
  readonly connectionStates = new Emitter<BleConnectionState>();
  readonly values = new Emitter<BleCharacteristicValue>();
  readonly shownLights = new Emitter<HeldLight>();
  search: Search | undefined;
  /** Lights of this phone's user that other phones have. */
  followed: ReadonlySet<string> = new Set();
  /** By light, the last time that it was asked for. */
  readonly wishes = new Map<string, object>();
  readonly #adapterStates = new Emitter<boolean>();
  readonly #shared: SharedRadio;
  readonly #radio: Bluetooth;

  constructor(shared: SharedRadio, radio: Bluetooth, user: RadioUser) {
    this.#shared = shared;
    this.#radio = radio;
    this.user = user;
  }

  readonly onAdapterState = this.#adapterStates.on.bind(this.#adapterStates);
  readonly onDevicesFound = this.foundDevices.on.bind(this.foundDevices);
  readonly onConnectionState = this.connectionStates.on.bind(this.connectionStates);
  readonly onCharacteristicValue = this.values.on.bind(this.values);
  readonly onShown = this.shownLights.on.bind(this.shownLights);

  takeAdapterState(isOn: boolean): void {
    // Phones begin a new search when the radio is back.
    if (!isOn) this.search = undefined;
    this.#adapterStates.emit(isOn);
  }

  openAdapter(): Promise<void> {
    return this.#radio.openAdapter();
  }

  async adapterState() {
    const { available } = await this.#radio.adapterState();
    return { available, discovering: this.search !== undefined };
  }

  async startDiscovery({ clear, aliveMs }: { clear: boolean; aliveMs: number }): Promise<void> {
    const search = { aliveMs, since: clear ? performance.now() : Number.NEGATIVE_INFINITY };
    this.search = search;
    try {
      await this.#shared.search();
    } catch (error) {
      if (this.search === search) this.search = undefined;
      throw error;
    }
  }

  async stopDiscovery(): Promise<void> {
    if (!this.search) return;
    this.search = undefined;
    await this.#shared.search();
  }

  connect(deviceId: string, timeoutMs: number): Promise<void> {
    return this.#shared.connect(deviceId, timeoutMs, this);
  }

  disconnect(deviceId: string): Promise<void> {
    return this.#shared.disconnect(deviceId, this);
  }

  async services(deviceId: string) {
    return this.#on(deviceId).services(deviceId);
  }

  async characteristics(deviceId: string, serviceUuid: string) {
    return this.#on(deviceId).characteristics(deviceId, serviceUuid);
  }

  async enableNotifications(deviceId: string, serviceUuid: string, characteristicUuid: string) {
    await this.#on(deviceId).enableNotifications(deviceId, serviceUuid, characteristicUuid);
  }

  async write(...[deviceId, ...rest]: Parameters<Bluetooth['write']>): Promise<void> {
    await this.#on(deviceId).write(deviceId, ...rest);
  }

  async requestMtu(deviceId: string, mtu: number) {
    return this.#on(deviceId).requestMtu(deviceId, mtu);
  }

  tellShown(light: HeldLight): void {
    this.#shared.tellShown(light, this);
  }

  follow(deviceIds: readonly string[]): void {
    const before = this.followed;
    this.followed = new Set(deviceIds);
    for (const id of this.followed) {
      const shown = before.has(id) ? undefined : this.#shared.shownElsewhere(id, this);
      if (shown) this.shownLights.emit(shown);
    }
  }

  leave(): Promise<void> {
    this.search = undefined;
    return this.#shared.leave(this);
  }

  #on(deviceId: string): Bluetooth {
    this.#shared.checkHeld(deviceId, this);
    return this.#radio;
  }
}
