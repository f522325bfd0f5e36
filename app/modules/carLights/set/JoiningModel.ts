import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import { logDebug, logError } from '../../../base/log';
import type { DeviceController } from '../../../device/session/DeviceController';
import { type Car, leaderOfCar, setOfCar } from './Car';
import { joinCar } from './joinCar';
import { takenByOthers, takenPlaces } from './members';
import { allCarPlaces, type CarPlace, carPlaceAt, carPlacesFor, isForChassis } from './places';

/** How far a controller is on its way into a car. */
export type JoiningStep = 'choosing' | 'joining' | 'joined' | 'failed';

/** Puts one controller after the other into a car. */
export class JoiningModel {
  readonly car: Car;
  controller: DeviceController;
  step: JoiningStep = 'choosing';
  place: CarPlace | undefined = undefined;

  constructor(car: Car, controller: DeviceController) {
    this.car = car;
    this.controller = controller;
    makeAutoObservable(this, { car: false, controller: observableRef });
    this.begin(controller);
  }

  /** Nothing is chosen yet for a new one: two would get the same place. */
  begin(controller: DeviceController): void {
    this.controller = controller;
    this.step = 'choosing';
    const [only, ...others] = this.free;
    this.place = others.length === 0 ? only : undefined;
  }

  get taken(): readonly CarPlace[] {
    return takenByOthers(setOfCar(this.car), this.controller.device);
  }

  /** The free places that this controller can take. */
  get free(): readonly CarPlace[] {
    const places = carPlacesFor(this.controller.device.model.identifier);
    return places.filter((place) => !this.taken.includes(place));
  }

  /** Where somebody doesn't answer without whom it can't go on. */
  get silent(): CarPlace | undefined {
    if (this.step !== 'failed') return undefined;
    if (!this.controller.device.isConnected) return this.place;
    const leader = leaderOfCar(this.car);
    const address = setOfCar(this.car)?.leaderAddress;
    const isLeft = leader?.device.isConnected === false && address !== undefined;
    return isLeft ? carPlaceAt(address) : undefined;
  }

  /** Nobody leads the car yet: this controller will. */
  get isFirst(): boolean {
    const leader = leaderOfCar(this.car);
    return leader === undefined || leader === this.controller;
  }

  get isFull(): boolean {
    return isCarFull(this.car);
  }

  choose(place: CarPlace): void {
    if (this.step !== 'joining' && this.free.includes(place)) this.place = place;
  }

  /** Can be tried again as often as people want to. */
  async join(): Promise<void> {
    const { place, controller } = this;
    if (!place || this.step === 'joining') return;
    this.step = 'joining';
    try {
      await joinCar(this.car, controller, place);
      const set = setOfCar(this.car);
      const areas = (set ? takenPlaces(set) : []).map((area) => `CarArea.${area}`);
      logDebug('CarSetupPage', `occupiedAreas = ${areas.join(', ')}`);
      this.#end('joined');
    } catch (error) {
      logError('JoiningModel', error);
      this.#end('failed');
    }
  }

  #end(step: JoiningStep): void {
    runInAction(() => {
      this.step = step;
    });
  }
}

/** A controller that drives the lamps below a car can lead none inside it. */
export function isCarFull(car: Car): boolean {
  const leader = leaderOfCar(car);
  const set = setOfCar(car);
  const taken = set ? takenPlaces(set) : [];
  const isOutside = leader !== undefined && isForChassis(leader.device.model.identifier);
  return isOutside ? taken.includes('wirelessMic') : taken.length === allCarPlaces.length;
}
