import { randomBytes } from 'node:crypto';
import { join } from 'node:path';
import type { Bluetooth } from '../app/platform/Bluetooth';
import type { Network } from '../app/platform/Network';
import type { Settings } from '../app/platform/Settings';
import { VirtualCloud } from './cloud/VirtualCloud';
import { quillet } from './controllers/families/quillet';
import { homeLights } from './controllers/homeLights';
import {
  type KeptLights,
  keepLights,
  readKeptLights,
  remindLights,
} from './controllers/keptLights';
import { openToDesks } from './controllers/openToDesks';
import { type OwnWifi, openOwnWifi } from './controllers/ownWifi';
import { passTime } from './controllers/passTime';
import { SimulatedLan } from './controllers/SimulatedLan';
import type { VirtualController } from './controllers/VirtualController';
import type { MakersKeys } from './firmware/RadioLoader';
import { KeptFile } from './KeptFile';
import { VirtualMesh } from './mesh/VirtualMesh';
import { PhoneNetwork } from './PhoneNetwork';
import { VirtualRadio } from './radio/VirtualRadio';
import { SimulatedNetwork } from './SimulatedNetwork';

const SUBNET = '192.168.77';
const PHONE_ADDRESS = `${SUBNET}.2`;

/** How long a light answers where it was before it goes over to its new network. */
const MOVES_AFTER_MS = 500;

const SAVE_EVERY_MS = 1000;
const SECOND_MS = 1000;

/** A home inside this process: all that the app meets outside, without any hardware. */
export class VirtualHome {
  /** Where the home's controllers join. */
  readonly wifi = new SimulatedNetwork({ wifiName: 'Virtual home', realPauses: true });
  wifiPassword = 'lamplight';
  readonly phone = new PhoneNetwork(this.wifi, PHONE_ADDRESS);
  readonly network: Network = this.phone;
  /** The lights of the home, which can be unplugged and plugged in elsewhere. */
  readonly lan = new SimulatedLan(this.wifi, SUBNET);
  /** Shared by the maker's controllers and hosts that may give them firmware. */
  readonly loaderKeys = newKeys();
  /** The phone's radio, and who is near it. */
  readonly radio = new VirtualRadio({ connectMs: 300, keys: this.loaderKeys });
  /** Between lights that pass on to each other what a phone tells one of them. */
  readonly mesh = new VirtualMesh(randomBytes(12));
  readonly bluetooth: Bluetooth = this.radio;
  readonly cloud: VirtualCloud;
  /** What the owner of a real home writes into the settings file. */
  readonly settings: Settings;
  readonly signingKeys: Readonly<Record<string, string>>;
  #stopSaving: () => Promise<void> = async () => undefined;
  #closeToDesks: () => Promise<void> = async () => undefined;
  #passedUntil = performance.now();
  readonly #time = setInterval(() => this.#passTime(), SECOND_MS);

  private constructor(cloud: VirtualCloud) {
    this.cloud = cloud;
    const meshSecret = Buffer.from(this.mesh.makersSecret).toString('hex');
    this.settings = { ...cloud.settings, meshSecret };
    this.signingKeys = cloud.signingKeys;
  }

  /**
   * The home's cloud listens on this machine. With a folder, its accounts and its lights are the next
   * time as they were left.
   */
  static async open(folder?: string): Promise<VirtualHome> {
    const accounts = folder === undefined ? undefined : join(folder, 'accounts.json');
    const home = new VirtualHome(await VirtualCloud.start(accounts));
    const lights = homeLights();
    if (folder !== undefined) {
      await home.#keep(
        lights.flatMap(({ light }) => [light, ...light.members.values()]),
        new KeptFile(join(folder, 'lights.json'), readKeptLights),
      );
    }
    for (const { light, over, unpacked } of lights) {
      if (unpacked && !light.memory.isInWifi) {
        await home.unpack(light, unpacked);
        continue;
      }
      home.#letJoin(light);
      if (over.includes('lan') || light.memory.isInWifi) await home.lan.plugIn(light);
      if (over.includes('bluetooth')) home.radio.place(light);
      if (over.includes('remote')) home.cloud.elsewhere.push(light);
      if (over.includes('remote') || light.memory.isInWifi)
        home.cloud.online.set(light.code, light);
      if (over.includes('mesh')) home.radio.place(light, { mesh: home.mesh.equip(light) });
    }
    // Phones that change a car speak with each of its controllers, not only with the leader.
    const members = lights.flatMap(({ light }) => [...light.members.values()]);
    for (const member of members) home.radio.place(member);
    return home;
  }

  /** Puts a light there that knows no network yet: its radio is heard, and it has a Wi-Fi of its own. */
  async unpack(light: VirtualController, model: string): Promise<OwnWifi> {
    this.radio.place(light);
    const own = await openOwnWifi(light, model);
    this.#letJoin(light, own);
    return own;
  }

  /** Only with the right password, and then a moment later. */
  #letJoin(light: VirtualController, own?: OwnWifi): void {
    light.joinsWifi = async (ssid, password) => {
      const isRight = ssid === this.wifi.options.wifiName && password === this.wifiPassword;
      if (isRight) setTimeout(() => void this.#moveIn(light, own), MOVES_AFTER_MS);
      return isRight;
    };
  }

  async #moveIn(light: VirtualController, own?: OwnWifi): Promise<void> {
    await own?.close();
    // The light's own network is gone, and phones then go back to the one that they know.
    if (own && this.phone.isIn(own.network)) this.phone.join(this.wifi, PHONE_ADDRESS);
    await this.lan.plugIn(light);
    if (light.config.networkInfo?.boundUid) this.cloud.online.set(light.code, light);
  }

  async #keep(lights: readonly VirtualController[], file: KeptFile<KeptLights>): Promise<void> {
    remindLights(lights, (await file.load()) ?? {});
    const save = () => file.save(keepLights(lights));
    // On a full disk, saving may work a second later. Whoever ends the home hears if it still fails.
    const timer = setInterval(() => void save().catch(() => undefined), SAVE_EVERY_MS);
    this.#stopSaving = () => {
      clearInterval(timer);
      return save();
    };
  }

  /** Lighting desks outside can drive the home's node at this address. Gives whether there is one. */
  async openToDesks(own: Network, broadcasts: Network): Promise<boolean> {
    const node = this.lan.controllers.find(({ family }) => family === quillet);
    if (node) this.#closeToDesks = await openToDesks(node, own, broadcasts);
    return node !== undefined;
  }

  #passTime(): void {
    const seconds = Math.floor((performance.now() - this.#passedUntil) / SECOND_MS);
    this.#passedUntil += seconds * SECOND_MS;
    for (const light of new Set([...this.lan.controllers, ...this.radio.controllers])) {
      passTime(light, seconds);
    }
  }

  async close(): Promise<void> {
    clearInterval(this.#time);
    await this.#closeToDesks();
    await this.#stopSaving();
    await this.cloud.close();
  }
}

function newKeys(): MakersKeys {
  const digits = (length: number) => randomBytes(length).toString('hex');
  return { firstLoader: digits(16), secondLoader: digits(16), unlockSequence: digits(7) };
}
