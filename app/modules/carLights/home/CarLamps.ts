import { makeAutoObservable, reaction } from 'mobx';
import { logDebug } from '../../../base/log';
import {
  type CarLamp,
  type CarLightZone,
  isLampIn,
  isSingleLamp,
  lastZone,
  zonesOf,
  zoneTogether,
} from '../../../device/families/carZones';
import type { Light } from '../../../light/Light';
import type { Lifetime } from '../../../shell/Lifetime';
import { lampOf } from './lampOf';
import { showAgain } from './showAgain';

/** Which lamp of a car people set now, and what all of them show. */
export class CarLamps {
  readonly car: Light;
  chosen: CarLightZone | undefined = undefined;

  constructor(car: Light, lifetime: Lifetime) {
    this.car = car;
    makeAutoObservable(this, { car: false });
    lifetime.add(
      // Another phone may have had the car while this one was away.
      reaction(
        () => this.car.controller?.device.link === 'ready',
        (isThere) => isThere && this.#returnToLast(),
        { fireImmediately: true },
      ),
    );
  }

  /** Those that the car has, the whole of it at first. */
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

  /** Lamps that were last told something together. */
  get together(): CarLightZone | undefined {
    const config = this.car.controller?.device.config;
    return config && zoneTogether(config);
  }

  /** What a lamp shows is either its own, or what several were told last. */
  sourceOf(lamp: CarLamp): CarLightZone {
    const { together } = this;
    return together && isLampIn(together, lamp) ? together : lamp;
  }

  /** The lamps that are set together show it at once, and return to their own look afterwards. */
  async choose(zone: CarLightZone): Promise<void> {
    const { shown: before, together, lamps } = this;
    if (zone === before) return;
    logDebug('CarLamps', `selectLights: ${before} => ${zone}`);
    this.chosen = zone;
    const returning = together ? lamps.filter((lamp) => !isLampIn(zone, lamp)) : [];
    for (const lamp of returning) await showAgain(lampOf(this.car, lamp));
    // Last, since others find the car by whoever was told last.
    await showAgain(lampOf(this.car, zone));
  }

  /** Where somebody was last, on this phone or another. */
  #returnToLast(): void {
    const config = this.car.controller?.device.config;
    this.chosen = (config && lastZone(config)) ?? this.shown;
  }
}
