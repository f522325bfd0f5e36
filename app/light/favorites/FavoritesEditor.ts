import { makeAutoObservable, runInAction } from 'mobx';
import type { FavLfxModeId } from '../../device/records/LightsConfigData';
import type { FavoriteSlots } from './FavoriteSlots';
import { slotsOf } from './favoriteList';

/** Favorites to put in order, to name and to delete. */
export class FavoritesEditor {
  readonly slots: FavoriteSlots;
  readonly chosen = new Set<number>();
  /** The order that the light doesn't know yet. */
  order: readonly number[] | undefined = undefined;

  constructor(slots: FavoriteSlots, chosen: number | undefined) {
    this.slots = slots;
    if (chosen !== undefined) this.chosen.add(chosen);
    makeAutoObservable(this, { slots: false });
  }

  /** Another phone may add and remove some meanwhile. */
  get favorites(): readonly FavLfxModeId[] {
    const order = this.order ?? [];
    const placeOf = ({ favId }: FavLfxModeId) => {
      const place = order.indexOf(favId);
      return place < 0 ? order.length : place;
    };
    return this.slots.favorites.toSorted((one, other) => placeOf(one) - placeOf(other));
  }

  get areAllChosen(): boolean {
    return this.favorites.every(({ favId }) => this.chosen.has(favId));
  }

  toggle(favId: number): void {
    if (!this.chosen.delete(favId)) this.chosen.add(favId);
  }

  toggleAll(): void {
    const { favorites, areAllChosen } = this;
    this.chosen.clear();
    if (!areAllChosen) for (const { favId } of favorites) this.chosen.add(favId);
  }

  /** Some lights follow every step; others get the order that the user ends with. */
  arrange(favorites: readonly FavLfxModeId[]): void {
    this.order = favorites.map(({ favId }) => favId);
    if (this.#isFollowed) void this.slots.arrange(this.order);
  }

  /** The light gets the new order, if there is one. False if it hasn't. */
  async finish(): Promise<boolean> {
    const { order } = this;
    if (!order || this.#isFollowed) return true;
    const isDone = await this.slots.arrange(this.favorites.map(({ favId }) => favId));
    runInAction(() => {
      // People may have changed the order once more.
      if (isDone && this.order === order) this.order = undefined;
    });
    return isDone;
  }

  /** The user is done then, and the new order of the others must not be lost. */
  async rename(favorite: FavLfxModeId, name: string): Promise<void> {
    await this.slots.rename(favorite.favId, name);
    await this.finish();
  }

  async removeChosen(): Promise<boolean> {
    const chosen = [...this.chosen];
    if (!(await this.finish())) return false;
    return this.slots.remove(chosen);
  }

  get #isFollowed(): boolean {
    return slotsOf(this.slots.light)?.isArrangedAtOnce === true;
  }
}
