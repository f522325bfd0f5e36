import type { ConnectionCapability } from './enumerations';

/** What the app can expect of a link. Code that needs such a fact asks for it, not for the kind of link. */
export interface LinkFacts {
  /** Says whether a command has arrived. Over the others, only the light itself shows it. */
  readonly tellsArrival: boolean;
  /** The light's answer to a command comes back at once, if its family answers any. */
  readonly bringsAnswers: boolean;
  /** Sounds reach the light in time. */
  readonly carriesSound: boolean;
  /** So do frames that the app draws for a light, 25 of them a second. */
  readonly carriesFrames: boolean;
  /** Takes so long that a slider is sent only once it is let go. */
  readonly isSlow: boolean;
  /** Leads through the cloud: the light may be in another place than the phone. */
  readonly isFar: boolean;
  /** Takes one of the few links that a phone's radio can hold. */
  readonly isRadio: boolean;
  /** Nobody else can speak with the light meanwhile. */
  readonly isExclusive: boolean;
  /** One opens after the other: a radio can't open several at once, and the cloud takes turns. */
  readonly opensInTurn: boolean;
  /** The light can prove over it that it is genuine, by which it also tells its password. */
  readonly tellsPassword: boolean;
  /** How long a light may take to prove itself, or to report. */
  readonly reportTimeoutMs: number;
  /** Packets get lost without a word: a question without an answer is asked again after so long. */
  readonly resendMs?: number;
  /** The first time already after so long, and from then on after twice as long each time. */
  readonly firstResendMs?: number;
}

const radio = {
  tellsArrival: false,
  bringsAnswers: true,
  carriesSound: true,
  carriesFrames: false,
  isSlow: false,
  isFar: false,
  isRadio: true,
  isExclusive: true,
  opensInTurn: true,
  tellsPassword: true,
  reportTimeoutMs: 14_000,
};

export const linkFacts: Readonly<Record<ConnectionCapability, LinkFacts>> = {
  // The radio repeats what got lost in the air, but not what a busy light has dropped.
  bluetooth: { ...radio, resendMs: 2500, firstResendMs: 1000 },
  bleMesh: {
    ...radio,
    bringsAnswers: false,
    carriesSound: false,
    isSlow: true,
    isExclusive: false,
    resendMs: 2500,
    firstResendMs: 120,
  },
  lan: {
    ...radio,
    carriesFrames: true,
    bringsAnswers: false,
    isRadio: false,
    isExclusive: false,
    opensInTurn: false,
    tellsPassword: false,
    resendMs: 1000,
  },
  remote: {
    ...radio,
    tellsArrival: true,
    carriesSound: false,
    isSlow: true,
    isFar: true,
    isRadio: false,
    isExclusive: false,
    reportTimeoutMs: 30_000,
  },
};
