import { observable, runInAction } from 'mobx';

const pressed = observable.box(false);

/** Whether a finger or the mouse holds anything in the app. Observable. */
export const isPressed = (): boolean => pressed.get();

if (typeof document !== 'undefined') {
  const follow = (isDown: boolean) => () => runInAction(() => pressed.set(isDown));
  addEventListener('pointerdown', follow(true), true);
  for (const end of ['pointerup', 'pointercancel']) addEventListener(end, follow(false), true);
  // Of the window alone: what has the focus in it may lose it in the middle of a drag.
  addEventListener('blur', follow(false));
}
