import { observable, runInAction } from 'mobx';

const pressed = observable.box(false);

/** Whether a finger or the mouse holds anything in the app. Observable. */
export const isPressed = (): boolean => pressed.get();

if (typeof document !== 'undefined') {
  const follow = (isDown: boolean) => () => runInAction(() => pressed.set(isDown));
  addEventListener('pointerdown', follow(true), true);
  for (const end of ['pointerup', 'pointercancel']) addEventListener(end, follow(false), true);
  // Only of the whole window: within it, the focus may move in the middle of a drag.
  addEventListener('blur', follow(false));
}
