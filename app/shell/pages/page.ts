/**
 * A page that can be opened: what it needs, and what it hands back to its opener. How it looks
 * stands in its route, whose code comes when the page is first opened.
 */
export interface Page<Properties extends object = NoProperties, Result = undefined> {
  /** Names the page in the usage log, and where the cloud's catalogue speaks of it. */
  readonly path: string;
  /** Only there for the type checker. */
  readonly type?: (properties: Properties) => Result;
}

export type NoProperties = Readonly<Record<string, never>>;

/** What a page is opened with. Live objects will do: they are held in memory only. */
export type PropertiesOf<Opened> =
  Opened extends Page<infer Properties, infer _Result> ? Properties : never;

/** The arguments after the page itself: none are needed where every property may be left out. */
export type PageArguments<Properties> = NoProperties extends Properties
  ? [properties?: Properties]
  : [properties: Properties];

/**
 *     export const devicePassword = page<{ controller: DeviceController }, boolean>('/home/device/auth');
 *     const isKnown = await navigator.open(devicePassword, { controller });
 */
export function page<Properties extends object = NoProperties, Result = undefined>(
  path: string,
): Page<Properties, Result> {
  return { path };
}

/** Where everyone comes back to. */
export const homePage = page('/home');
