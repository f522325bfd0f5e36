import type { Listener, Unsubscribe } from '../base/events';

/** Those that use the app through the same host. What a light shows, they ask the light itself. */
export interface OtherPhones {
  /** The light with this code shows something else now. */
  tellChanged(device: string): void;
  onChanged(listener: Listener<string>): Unsubscribe;
}
