/** Names a shared service and ties the name to its type. */
export interface ServiceKey<T> {
  readonly name: string;
  /** Only there for the type checker. */
  readonly type?: T;
}

export function serviceKey<T>(name: string): ServiceKey<T> {
  return { name };
}

interface Registration {
  create: () => unknown;
  instance?: { value: unknown };
}

/**
 * The app's shared services. Each is made on first use and then kept; a later registration
 * replaces an earlier one, so that a module or a test can put its own in place.
 */
export class Services {
  readonly #registrations = new Map<ServiceKey<unknown>, Registration>();

  register<T>(key: ServiceKey<T>, create: () => T): void {
    this.#registrations.set(key, { create });
  }

  has(key: ServiceKey<unknown>): boolean {
    return this.#registrations.has(key);
  }

  get<T>(key: ServiceKey<T>): T {
    const registration = this.#registrations.get(key);
    if (!registration) throw new Error(`No service is registered as ${key.name}`);
    registration.instance ??= { value: registration.create() };
    return registration.instance.value as T;
  }
}

/** The one registry of the running app. */
export const services = new Services();
