/*
 * Gallery states of the text, password and PIN fields. Those that can be edited are small
 * components with their own state, because the fields only show the `value` they are given and
 * report changes. The others have a fixed value and ignore what is typed.
 */
import { useState } from 'react';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { SearchIcon } from '../icon/icons';
import { PasswordField } from './PasswordField';
import { PinField } from './PinField';
import { TextField } from './TextField';

export const gallery: GalleryEntry = {
  group: 'Text',
  title: 'Text fields',
  states: {
    // With 13 characters in it, the counter beside the hint starts at 13/20.
    TextField: () => {
      const [text, setText] = useState('Kitchen shelf');
      return (
        <TextField
          label="Name"
          value={text}
          onChange={setText}
          maxLength={20}
          hint="Up to 20 characters"
        />
      );
    },
    'Label inside': () => {
      // Starts empty so that the label can be seen in its place as the placeholder.
      const [text, setText] = useState('');
      return (
        <TextField
          label="Search"
          type="search"
          isLabelInside
          icon={SearchIcon}
          value={text}
          onChange={setText}
        />
      );
    },
    'With an error': () => (
      <TextField
        label="Email"
        value="me@home"
        onChange={() => undefined}
        error="This address is incomplete."
      />
    ),
    PasswordField: () => {
      const [text, setText] = useState('lamplight');
      return <PasswordField label="Wi-Fi password" value={text} onChange={setText} />;
    },
    Disabled: () => <TextField label="Name" value="Shelf" onChange={() => undefined} isDisabled />,
    PinField: () => {
      // Three of six cells are filled; once focused, the fourth is marked as current. Typing three
      // more digits completes the code, which nothing listens for here.
      const [pin, setPin] = useState('204');
      return <PinField label="Code" value={pin} onChange={setPin} />;
    },
    'PinField, obscured, with an error': () => (
      <PinField
        label="Password"
        value="204668"
        onChange={() => undefined}
        isObscured
        error="Password is incorrect. Try again."
      />
    ),
  },
};
