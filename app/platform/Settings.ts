/**
 * What the owner of an installation can set without changing the app; secrets stay in the host. It
 * may have changed when the host comes back, so read it anew each time.
 */
export type Settings = Readonly<Record<string, string>>;
