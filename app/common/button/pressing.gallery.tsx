/*
 * Shows pressable areas, icon buttons, a disabled area and the countdown button in the gallery,
 * each as a function under its description. The pressable area and the icon buttons have no
 * handler, so they only show how they look and react.
 */
import { useState } from 'react';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { AddIcon, MoreIcon, SearchIcon, SettingsIcon } from '../icon/icons';
import { Button } from './Button';
import { CountdownConfirmButton } from './CountdownConfirmButton';
import { DisabledArea } from './DisabledArea';
import { IconButton } from './IconButton';
import { PressableArea } from './PressableArea';

/**
 * `PressableArea` spreads this after its own `--pressed-opacity`, so the card adds to that style
 * and doesn't replace it.
 */
const card = {
  width: '100%',
  padding: 20,
  borderRadius: 'var(--radius)',
  background: 'var(--surface)',
  boxShadow: 'var(--shadow)',
};

export const gallery: GalleryEntry = {
  group: 'Pressing',
  title: 'Areas and icon buttons',
  states: {
    'A pressable area gives way under the finger': () => (
      <PressableArea style={card}>Anything can be pressed</PressableArea>
    ),
    'Icon buttons': () => (
      <div style={{ display: 'flex', gap: 8 }}>
        <IconButton label="Add">
          <AddIcon />
        </IconButton>
        <IconButton label="Settings" isFilled>
          <SettingsIcon />
        </IconButton>
        <IconButton label="More" isDisabled>
          <MoreIcon />
        </IconButton>
        <IconButton label="Search" isFilled isPending>
          <SearchIcon />
        </IconButton>
      </div>
    ),
    'A disabled area': () => {
      // Starts disabled, which makes the content inert. The button that switches it stands outside
      // the area, or it could not be pressed to enable it again.
      const [isDisabled, setDisabled] = useState(true);
      return (
        <>
          <DisabledArea isDisabled={isDisabled}>
            <Button>Can’t be used</Button>
          </DisabledArea>
          <Button kind="plain" onPress={() => setDisabled(!isDisabled)}>
            {isDisabled ? 'Enable it' : 'Disable it'}
          </Button>
        </>
      );
    },
    'Confirming after a countdown': () => (
      <CountdownConfirmButton delay={3000}>Restart</CountdownConfirmButton>
    ),
  },
};
