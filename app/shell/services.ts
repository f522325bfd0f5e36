/** Names a shared service and ties the name to its type. */
export interface ServiceKey<T> {
  readonly name: string;
  readonly create?: (services: Services) => T;
}

/**
 * With `create`, nobody has to register the service. Its code then comes with the first page that asks for
 * it, and the home page needn't wait for that.
 */
export function serviceKey<T>(name: string, create?: (services: Services) => T): ServiceKey<T> {
  return { name, ...(create && { create }) };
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

  /** For an app that starts, among what an earlier one has made for another host: tests do so. */
  clear(): void {
    this.#registrations.clear();
  }

  has(key: ServiceKey<unknown>): boolean {
    return this.#registrations.has(key);
  }

  get<T>(key: ServiceKey<T>): T {
    const { create } = key;
    if (create && !this.has(key)) this.register(key, () => create(this));
    const registration = this.#registrations.get(key);
    if (!registration) throw new Error(`No service is registered as ${key.name}`);
    registration.instance ??= { value: registration.create() };
    return registration.instance.value as T;
  }
}

/** The one registry of the running app. */
export const services = new Services();
