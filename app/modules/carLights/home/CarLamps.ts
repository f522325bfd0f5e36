import { compareStructural, makeAutoObservable, reaction, runInAction } from 'mobx';
import { hexOf } from '../../../base/digits';
import { logDebug } from '../../../base/log';
import { newestWins } from '../../../base/newestWins';
import {
  type CarLamp,
  type CarLightZone,
  carLightZones,
  isSingleLamp,
  lastZone,
  zonesOf,
  zonesTogether,
} from '../../../device/families/carZones';
import { subDevicePort } from '../../../device/protocol';
import type { Light } from '../../../light/Light';
import type { Lifetime } from '../../../shell/Lifetime';
import { lampOf } from './lampOf';
import { showAgain } from './showAgain';

/** Which lamp of a car people set now, and what all of them show. */
export class CarLamps {
  readonly car: Light;
  chosen: CarLightZone | undefined = undefined;
  /** The only lamp that was lit has been switched off by itself: people who do so are still setting it. */
  staysOpen = false;
  /** Zones that the leader was telling something while this page spoke with it. */
  readonly #known = new Set<CarLightZone>();
  /** The last choice that has reached the lamps. */
  #told: CarLightZone | undefined;
  /** Some may still show what they were told together. */
  #areTogether = false;
  /**
   * Only the newest choice counts: it takes a while until all lamps have returned to their own looks, and people tap
   * on.
   */
  readonly #tell = newestWins((zone: CarLightZone) => this.#tellLamps(zone));

  constructor(car: Light, lifetime: Lifetime) {
    this.car = car;
    makeAutoObservable(this, { car: false });
    lifetime.add(
      reaction(
        () => {
          const device = this.car.controller?.device;
          return { isThere: device?.link === 'ready', last: device && lastZone(device.config) };
        },
        ({ isThere, last }, before) => {
          if (!isThere) return;
          if (!before?.isThere) this.#return(last);
          if (last) this.#known.add(last);
        },
        { fireImmediately: true, equals: compareStructural },
      ),
    );
    lifetime.add(
      reaction(
        () => this.car.isOn,
        (isOn) => isOn && this.#endStay(),
      ),
    );
  }

  /** The zones that the car has lamps for, the whole car first. */
  get zones(): readonly CarLightZone[] {
    const set = this.car.controller?.device.config.compoundDevice;
    if (!set) return [];
    return ['all', ...zonesOf(set).filter((zone) => zone !== 'all')];
  }

  get lamps(): readonly CarLamp[] {
    return this.zones.filter(isSingleLamp);
  }

  /** One may be taken out of the car while the page is open. */
  get shown(): CarLightZone | undefined {
    return this.zones.find((zone) => zone === this.chosen) ?? this.lamps[0] ?? this.zones[0];
  }

  /** What a lamp shows is either its own, or what several were told last. */
  sourceOf(lamp: CarLamp): CarLightZone {
    const config = this.car.controller?.device.config;
    const together = config ? zonesTogether(config) : [];
    const { ports } = carLightZones[lamp];
    return together.findLast((zone) => carLightZones[zone].ports & ports) ?? lamp;
  }

  /** Lamps that are set together show it at once, and go on so until one is set by itself. */
  async choose(zone: CarLightZone): Promise<void> {
    const before = this.shown;
    if (zone === before) return;
    logDebug('CarLamps', `selectLights: CarLamp.${before} => CarLamp.${zone}`);
    this.#choose(zone);
    // The whole car is lit by the button that covers it.
    if (zone === 'all') this.staysOpen = false;
    await this.#tell(zone);
  }

  /** The log names the record that is shown by its number, which the maker’s support knows. */
  #choose(zone: CarLightZone | undefined): void {
    this.chosen = zone;
    if (!zone) return;
    const { subDevice, ports } = carLightZones[zone];
    const key = subDevicePort(subDevice, ports);
    const isKnown = this.car.controller?.device.config.ports.has(key) === true;
    const where = `address = ${hexOf([subDevice])}, portId = ${ports}, key = ${key}`;
    logDebug('CarLightsHomeScreenState', `${where}, contains = ${isKnown}`);
  }

  async switchShown(isOn: boolean): Promise<void> {
    const { shown, car } = this;
    if (!shown) return;
    const sent = lampOf(car, shown).change((device) => device.turnOnOff(isOn));
    this.staysOpen = !isOn && car.isOn === false;
    await sent;
  }

  async #tellLamps(zone: CarLightZone): Promise<void> {
    const config = this.car.controller?.device.config;
    if (!isSingleLamp(zone)) {
      this.#areTogether = true;
      const set = config?.compoundDevice;
      if (set) {
        const before = zone === 'all' ? [] : zonesTogether(config).filter((each) => each !== zone);
        runInAction(() => {
          set.portsTogether = [...before, zone].map((each) => carLightZones[each].ports);
        });
      }
    }
    const isAlone = isSingleLamp(zone) && this.#areTogether;
    const returning = isAlone ? this.lamps.filter((lamp) => lamp !== zone) : [];
    for (const lamp of returning) await showAgain(lampOf(this.car, lamp));
    // Last, since other phones open the car on the lamp that was told last.
    if (!(await showAgain(lampOf(this.car, zone)))) return;
    this.#told = zone;
    if (isAlone) this.#areTogether = false;
  }

  /**
   * Back at the car, people go on with the lamp that they had chosen. Only where another phone has set others
   * meanwhile, this one follows.
   */
  #return(last: CarLightZone | undefined): void {
    if (last && !isSingleLamp(last)) this.#areTogether = true;
    if (this.chosen && (!last || this.#known.has(last))) {
      if (this.#told !== this.chosen) void this.#tell(this.chosen);
      return;
    }
    this.#choose(last ?? this.shown);
    this.#told = this.chosen;
  }

  #endStay(): void {
    runInAction(() => {
      this.staysOpen = false;
    });
  }
}
