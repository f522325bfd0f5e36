import { makeAutoObservable, when } from 'mobx';
import { logDebug } from '../../../base/log';
import {
  type CarLamp,
  type CarLightZone,
  carLightZones,
  isSingleLamp,
  lastZone,
  zonesOf,
} from '../../../device/families/carZones';
import type { Light } from '../../../light/Light';
import type { Lifetime } from '../../../shell/Lifetime';
import { lampOf } from './lampOf';
import { showAgain } from './showAgain';

/** Which lamp of a car people set now, and what all of them show. */
export class CarLamps {
  readonly car: Light;
  chosen: CarLightZone | undefined = undefined;
  /** What the lamps were last told together: each still knows what it was told alone. */
  together: CarLightZone | undefined = undefined;

  constructor(car: Light, lifetime: Lifetime) {
    this.car = car;
    makeAutoObservable(this, { car: false });
    lifetime.add(
      when(
        () => this.zones.length > 0,
        () => this.#begin(),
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

  /** What a lamp shows is either its own, or what several were told last. */
  sourceOf(lamp: CarLamp): CarLightZone {
    const { together } = this;
    return together && carLightZones[together].ports & carLightZones[lamp].ports ? together : lamp;
  }

  /** The lamps that are set together show it at once, and return to their own look afterwards. */
  async choose(zone: CarLightZone): Promise<void> {
    const before = this.shown;
    if (zone === before) return;
    logDebug('CarLamps', `selectLights: ${before} => ${zone}`);
    this.chosen = zone;
    if (!isSingleLamp(zone)) {
      this.together = zone;
      await showAgain(lampOf(this.car, zone));
    } else if (this.together) {
      this.together = undefined;
      for (const lamp of this.lamps) await showAgain(lampOf(this.car, lamp));
    } else await showAgain(lampOf(this.car, zone));
  }

  /** Where somebody was last, on this phone or another. */
  #begin(): void {
    const config = this.car.controller?.device.config;
    this.chosen ??= (config && lastZone(config)) ?? this.shown;
    if (this.chosen && !isSingleLamp(this.chosen)) this.together = this.chosen;
  }
}
