/*
 * Keeps the channel groups of one owner as an observable list, backed by rows in the local store.
 * Changes are written to the store first and shown only once that succeeded, so a failed write
 * leaves the list as it was. Adding reads the rows again to find a free number, then goes the same
 * way as saving an edited group.
 */
import { makeAutoObservable, runInAction } from 'mobx';
import type { LightRows } from '../../../store/LightRows';
import { channelGroupTable } from '../../../store/tables/channels';

/** Channels that are switched and set together. */
export interface ChannelGroup {
  readonly groupId: number;
  readonly name: string;
  /** The bits of its channels. */
  readonly channels: number;
}

export const MOST_GROUPS = 10;

export class ChannelGroups {
  readonly #rows: LightRows;
  readonly #owner: string;
  groups: readonly ChannelGroup[] = [];
  /** Until then, nobody knows whether there are any. */
  isRead = false;

  constructor(rows: LightRows, owner: string) {
    this.#rows = rows;
    this.#owner = owner;
    makeAutoObservable(this);
  }

  async load(): Promise<void> {
    try {
      const rows = await this.#rows.list(channelGroupTable, this.#owner);
      runInAction(() => {
        this.groups = rows.map(({ groupId, name = '', channels }) => ({ groupId, name, channels }));
      });
    } finally {
      // Set even when reading fails, or the view would go on showing its loading state.
      runInAction(() => {
        this.isRead = true;
      });
    }
  }

  async add(name: string, channels: number): Promise<void> {
    // Read first: a group that couldn't be read until now would lose its place to the new one.
    await this.load();
    const taken = this.groups.map(({ groupId }) => groupId);
    const places = Array.from({ length: MOST_GROUPS }, (_, place) => place);
    // The lowest free number, so gaps are filled: with 0 and 2 taken, the next group gets 1.
    const groupId = places.find((place) => !taken.includes(place));
    if (groupId === undefined) throw new Error('There are as many groups as can be');
    await this.save({ groupId, name, channels });
  }

  async save(group: ChannelGroup): Promise<void> {
    const { groupId } = group;
    await this.#rows.put(channelGroupTable, this.#owner, { groupId }, { ...group });
    runInAction(() => {
      // An existing group keeps its place in the list, and a new one goes to the end. Either way
      // the array is a new one.
      const place = this.groups.findIndex((other) => other.groupId === groupId);
      this.groups = place < 0 ? [...this.groups, group] : this.groups.with(place, group);
    });
  }

  async remove({ groupId }: ChannelGroup): Promise<void> {
    await this.#rows.remove(channelGroupTable, this.#owner, { groupId });
    runInAction(() => {
      this.groups = this.groups.filter((other) => other.groupId !== groupId);
    });
  }
}
