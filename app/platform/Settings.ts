/** What the owner of an installation can set without changing the app; secrets stay in the host. */
export type Settings = Readonly<Record<string, string>>;
