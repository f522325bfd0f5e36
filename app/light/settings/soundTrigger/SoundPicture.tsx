import type { ReactNode } from 'react';
import type { FunToggleSwitch } from '../../../device/enumerations';

const pictures: Readonly<Record<FunToggleSwitch, ReactNode>> = {
  /** A lamp that hears nothing. */
  disable: (
    <>
      <path d="M15 24a9 9 0 1 1 18 0c0 4-3 5-4 9H19c-1-4-4-5-4-9zM20 38h8" />
      <path d="M8 40 40 8" />
    </>
  ),
  /** Round lips, and notes. */
  whistle: (
    <>
      <circle cx={19} cy={27} r={14} />
      <circle cx={24} cy={33} r={2.5} />
      <path d="M14 23v.1M24 23v.1" strokeWidth={3.5} />
      <path d="M37 18V7l6-2v11" />
      <circle cx={35} cy={18} r={2} fill="currentcolor" />
      <circle cx={41} cy={16} r={2} fill="currentcolor" />
    </>
  ),
  /** A thumb and a finger that part with a crack. */
  snapFingers: (
    <>
      <path d="M10 43V31c0-3 1-5 3-7l8-8c3-3 7 1 4 4l-6 7" />
      <path d="M19 27l11-3c4-1 5 4 2 5l-6 2c5-1 7 0 7 3 0 5-5 9-11 9" />
      <path d="M31 13l3-7M36 17l7-3M25 9V3" />
    </>
  ),
};

/** The sound that a light listens for. */
export const SoundPicture = ({ sound }: { sound: FunToggleSwitch }) => (
  <svg
    viewBox="0 0 48 48"
    aria-hidden="true"
    role="presentation"
    fill="none"
    stroke="currentcolor"
    strokeWidth={2.4}
    strokeLinecap="round"
    strokeLinejoin="round"
  >
    {pictures[sound]}
  </svg>
);
