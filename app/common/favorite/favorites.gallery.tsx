/*
 * Shows the loop pill and the favorite button at work in the gallery. The pill keeps neither isOn
 * nor interval, so each state holds them and hands them back, or a press would change nothing.
 */
import { useRef, useState } from 'react';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { FavoriteIcon } from '../icon/icons';
import { FavoriteButton } from './FavoriteButton';
import { FavoriteLoopControl } from './FavoriteLoopControl';

export const gallery: GalleryEntry = {
  group: 'Pressing',
  title: 'Favorites',
  states: {
    'Loop off': () => {
      // It starts with the pill at its narrowest; a press on the loop reports true with the same
      // 10 seconds.
      const [loop, setLoop] = useState({ isOn: false, interval: 10 });
      return (
        <FavoriteLoopControl {...loop} onChange={(isOn, interval) => setLoop({ isOn, interval })} />
      );
    },
    'Loop on: its seconds open the slider': () => {
      const [loop, setLoop] = useState({ isOn: true, interval: 10 });
      return (
        <FavoriteLoopControl {...loop} onChange={(isOn, interval) => setLoop({ isOn, interval })} />
      );
    },
    'A new favorite flies to the others': () => {
      // The button asks for its target when the heart takes off, and by then this ref holds the
      // span.
      const others = useRef<HTMLSpanElement>(null);
      const [count, setCount] = useState(0);
      return (
        <div style={{ display: 'flex', justifyContent: 'space-between', alignItems: 'center' }}>
          <FavoriteButton
            target={() => others.current}
            mayAdd={() => true}
            onAdd={() => setCount(count + 1)}
          />
          <span ref={others}>
            <FavoriteIcon size={18} aria-hidden="true" /> {count}
          </span>
        </div>
      );
    },
  },
};
