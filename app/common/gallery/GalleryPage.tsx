/*
 * Gathers the gallery export of each matching file, sorts them into groups and shows one group at
 * a time in a phone's frame. The chosen group is state that starts from the address and is written
 * back to it, so a reload returns to the same group. The color scheme is state too, and it is
 * handed to the frame around everything.
 */
import { Moon, Sun } from 'lucide-react';
import { useEffect, useState } from 'react';
import { PhoneFrame } from '../../shell/frame/PhoneFrame';
import { systemScheme } from '../../shell/theme/colorScheme';
import { IconButton } from '../button/IconButton';
import { PressableArea } from '../button/PressableArea';
import { OverlayArea } from '../overlay/OverlayArea';
import { PageFrame } from '../page/PageFrame';
import { useSelectedInSight } from '../scroll/useSelectedInSight';
import type { GalleryEntry } from './GalleryEntry';
import styles from './GalleryPage.module.css';

/**
 * Vite resolves this pattern when it builds, so it has to be a literal. Eager loading puts the
 * entries themselves in the result instead of functions that load them.
 */
const files = import.meta.glob<GalleryEntry>('../../**/*.gallery.tsx', {
  eager: true,
  import: 'gallery',
});
/**
 * Sorting by title here also settles the order within each group, since the filter below keeps it.
 */
const entries = Object.values(files).sort((a, b) => a.title.localeCompare(b.title));
const groups = [...new Set(entries.map((entry) => entry.group))].sort();

/** Every shared component in every state. The address keeps the group: /gallery#Pressing. */
export function GalleryPage() {
  // "#Pressing" gives "Pressing". Without a hash the string is empty, and the first group by
  // alphabet is taken.
  const [group, setGroup] = useState(decodeURIComponent(location.hash.slice(1)) || groups[0]);
  // The system is asked once, for the start; after that only the button changes the scheme.
  const [scheme, setScheme] = useState(systemScheme);
  const shownGroup = useSelectedInSight<HTMLElement>(group);
  const other = scheme === 'dark' ? 'light' : 'dark';

  useEffect(() => {
    // Replacing the address adds no step to the history, so going back doesn't lead through the
    // groups seen before.
    history.replaceState(null, '', `#${group}`);
  }, [group]);

  return (
    <PhoneFrame scheme={scheme}>
      <PageFrame
        title="Gallery"
        leading={null}
        actions={
          <IconButton label={`Show it ${other}`} onPress={() => setScheme(other)}>
            {scheme === 'dark' ? <Sun /> : <Moon />}
          </IconButton>
        }
        header={
          <nav className={styles.groups} aria-label="Groups" ref={shownGroup}>
            {groups.map((each) => (
              <PressableArea
                key={each}
                className={styles.group}
                {...(each === group && { 'aria-current': 'page' })}
                onPress={() => setGroup(each)}
              >
                {each}
              </PressableArea>
            ))}
          </nav>
        }
      >
        {entries
          .filter((entry) => entry.group === group)
          .map((entry) => (
            <Entry key={entry.title} entry={entry} />
          ))}
      </PageFrame>
      <OverlayArea />
    </PhoneFrame>
  );
}

/**
 * Each state is rendered as an element rather than called as a function, so that its hooks belong
 * to it and not to Entry.
 */
function Entry({ entry }: { entry: GalleryEntry }) {
  return (
    <section className={styles.entry} aria-label={entry.title}>
      <h2 className={styles.title}>{entry.title}</h2>
      {Object.entries(entry.states).map(([name, State]) => (
        <figure key={name} className={styles.state}>
          <figcaption className={styles.name}>{name}</figcaption>
          <div className={entry.fillsPage ? styles.phone : undefined}>
            <State />
          </div>
        </figure>
      ))}
    </section>
  );
}
