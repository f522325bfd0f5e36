/*
 * Wraps the stored devices in HomeItems for the home page and passes a chosen one on to be
 * connected. It holds no state beyond its parts: isLoaded and lights are derived from them, so
 * MobX can follow whatever is observable there.
 */
import { makeAutoObservable } from 'mobx';
import type { DeviceManager } from '../../device/discovery/DeviceManager';
import type { DeviceControllers } from '../../device/session/DeviceControllers';
import type { DeviceRepository } from '../../store/DeviceRepository';
import { connectToDevice } from '../connect/connectToDevice';
import { HomeItem } from './HomeItem';

export interface HomeParts {
  repository: DeviceRepository;
  manager: DeviceManager;
  controllers: DeviceControllers;
}

export class HomeModel {
  readonly #parts: HomeParts;

  constructor(parts: HomeParts) {
    this.#parts = parts;
    makeAutoObservable(this);
  }

  get isLoaded(): boolean {
    return this.#parts.repository.loaded;
  }

  get lights(): HomeItem[] {
    const { manager, controllers } = this.#parts;
    return manager.stored.map(
      (device) => new HomeItem({ kind: 'single', controller: controllers.of(device) }),
    );
  }

  /**
   * Resolves even when connecting fails, so a caller can't tell the outcome from the promise.
   */
  async open(item: HomeItem): Promise<void> {
    // The user has been told.
    await connectToDevice(item.target).catch(() => undefined);
  }
}
