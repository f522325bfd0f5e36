/*
 * Gallery states of a controller's timers: two cards, and what stands there when none exist.
 * Presses only show a toast, but the switches work, since each card is wrapped in a component that
 * remembers its setting.
 */
import { useState } from 'react';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { showToast } from '../notice/toasts';
import { NoTimers } from './NoTimers';
import { TimerCard } from './TimerCard';

/**
 * In seconds, the unit in which `TimerCard` takes its time.
 */
const HOUR = 3600;

/**
 * `isOn` is only the initial setting; afterwards the switch decides.
 */
function Timer(timer: { time: number; repetition: string; action: string; isOn: boolean }) {
  const [isEnabled, setEnabled] = useState(timer.isOn);
  return (
    <TimerCard
      {...timer}
      isEnabled={isEnabled}
      onEnabledChange={setEnabled}
      onPress={() => showToast('Edit')}
      onLongPress={() => showToast('Delete')}
    />
  );
}

export const gallery: GalleryEntry = {
  group: 'Lists',
  title: 'Timers',
  states: {
    // 6.5 hours are 23400 seconds, shown as half past six in the morning; 23.25 hours are a
    // quarter past eleven at night.
    TimerCard: () => (
      <div style={{ display: 'grid', gap: 12 }}>
        <Timer time={6.5 * HOUR} repetition="Every day" action="Light on" isOn />
        <Timer
          time={23.25 * HOUR}
          repetition="Sun., Mon., Tues., Wed., Thur., Fri."
          action="Light off"
          isOn={false}
        />
      </div>
    ),
    NoTimers: () => <NoTimers onAdd={() => showToast('Add')} />,
  },
};
