import type { Listener, Unsubscribe } from '../base/events';

/** Those that use the app through the same host. What a light shows, they ask the light itself. */
export interface OtherPhones {
  /** The light with this code shows something else now. */
  tellChanged(device: string): void;
  /** The light gets its firmware from this phone now, and must hear nothing else. */
  tellBusy(device: string, isBusy: boolean): void;
  /** Codes of the lights of which others have said so. Observable. */
  readonly busy: ReadonlySet<string>;
  /** By which name others know who uses this phone, whenever they want a light that it has. */
  introduce(userName: () => string | undefined): void;
  onChanged(listener: Listener<string>): Unsubscribe;
}
