import type { Listener, Unsubscribe } from '../base/events';

/** What a light shows that somebody has connected by radio. */
export interface HeldLight {
  /** The radio's own identifier of it. */
  address: string;
  /** As it would report itself. */
  report: Uint8Array;
}

/** A light with this code shows something else now, or an account with this id has something else. */
export interface ToldNews {
  id: string;
  /** What the light is being asked for, by the names in its record; nothing, when it has heard that. */
  asked: readonly string[];
}

export interface News extends ToldNews {
  /** Fields among `asked` that this phone has changed, too, a moment later: nobody knows what the light heard last. */
  crossed: readonly string[];
}

/**
 * The other phones that use the app through the same host. They ask a light itself what it shows, unless only this
 * phone can speak with it.
 */
export interface OtherPhones {
  tellChanged(id: string, asked?: readonly string[]): void;
  /** The light gets its firmware from this phone now, and must hear nothing else. */
  tellBusy(device: string, isBusy: boolean): void;
  /** Codes of the lights of which others have said so. Observable. */
  readonly busy: ReadonlySet<string>;
  /** By which name others know who uses this phone, whenever they want a light that it has. */
  introduce(userName: () => string | undefined): void;
  onChanged(listener: Listener<News>): Unsubscribe;
  /** For those who follow a light whose link this phone has. */
  tellShown(light: HeldLight): void;
  /** The lights of which this phone wants to hear while others have them, by their addresses. */
  follow(addresses: readonly string[]): void;
  onShown(listener: Listener<HeldLight>): Unsubscribe;
}
