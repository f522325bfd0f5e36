/*
 * Gives the gallery three states to try: two loop controls that differ only in whether they start
 * on, and a button with a counter as its target. Each state is a component with its own hooks, so
 * what is pressed in one leaves the others alone.
 */
import { useRef, useState } from 'react';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { FavouriteIcon } from '../icon/icons';
import { FavouriteButton } from './FavouriteButton';
import { FavouriteLoopControl } from './FavouriteLoopControl';

export const gallery: GalleryEntry = {
  group: 'Pressing',
  title: 'Favourites',
  states: {
    'Loop off': () => {
      // Both values that onChange reports replace the whole object, which is then spread back into
      // the control as its props.
      const [loop, setLoop] = useState({ isOn: false, interval: 10 });
      return (
        <FavouriteLoopControl
          {...loop}
          onChange={(isOn, interval) => setLoop({ isOn, interval })}
        />
      );
    },
    'Loop on: its seconds open the slider': () => {
      const [loop, setLoop] = useState({ isOn: true, interval: 10 });
      return (
        <FavouriteLoopControl
          {...loop}
          onChange={(isOn, interval) => setLoop({ isOn, interval })}
        />
      );
    },
    'A new favourite flies to the others': () => {
      // The target is a function because the ref is still null during the first render, before the
      // span is there.
      const others = useRef<HTMLSpanElement>(null);
      const [count, setCount] = useState(0);
      return (
        <div style={{ display: 'flex', justifyContent: 'space-between', alignItems: 'center' }}>
          <FavouriteButton
            target={() => others.current}
            mayAdd={() => true}
            onAdd={() => setCount(count + 1)}
          />
          <span ref={others}>
            <FavouriteIcon size={18} aria-hidden="true" /> {count}
          </span>
        </div>
      );
    },
  },
};
