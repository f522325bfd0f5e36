import { logDebug } from '../../base/log';
import type { News } from '../../platform/OtherPhones';
import type { Outcome } from '../link/Outcome';
import type { LightPlace } from '../operations/LightPlace';
import { type Change, PendingChanges, type Told } from '../operations/PendingChanges';

/** So long after the last command, a light can report what it has made of it. */
export const READ_AFTER_MS = 300;
/** Somebody who has changed nothing for so long has finished, and won't wait behind a question that isn't urgent. */
const AT_REST_MS = 1000;
/** The longest pause between two questions to a light that doesn't answer, such as one behind a cloud that refuses. */
const LONGEST_PAUSE_MS = 32_000;
/**
 * A phone that was locked right after a tap goes on from there when it wakes. Others may have changed the light
 * since, so only changes as recent as this are sent again, and only those of the last minute are told as lost.
 */
const AGAIN_WITHIN_MS = 10_000;
const TOLD_WITHIN_MS = 60_000;

/** One for all lights: a command to a mesh group changes the records of all its members. */
export const pendingChanges = new PendingChanges();

export interface SentChange {
  change: Change;
  /** The command takes the place of any earlier one of the same topic. */
  topic: string | undefined;
  /** Where in the light it went. */
  place?: LightPlace;
  /** The command only asks the light for something. */
  isQuestion?: boolean;
  /** The command switches the light on or off. */
  isPower?: boolean;
  /** Nobody has asked for it, or needs to know that the light has missed it. */
  isUnasked?: boolean | undefined;
  send: () => Promise<Outcome>;
}

interface Waiting extends SentChange {
  /** By the page's own clock. */
  askedAt: number;
  /** By the clock on the wall, which goes on while a phone sleeps. */
  askedOn: number;
  /** Another phone has changed the same fields at that moment, and the light may have heard that command later. */
  isCrossed: boolean;
  isRepeated: boolean;
}

export interface SentChangesParts {
  /** Has the light report. The report is then handed to `learn`. */
  read: () => Promise<void>;
  /** The light has reported before, so that its next report can be compared with its record. */
  isRead: () => boolean;
  /** The light's reports cost little: it is read even after changes that it is known to have taken. */
  isFollowed?: () => boolean;
  /** The light is just being told to change these fields. The list is empty once it has been told. */
  onSent?: (asked: readonly string[]) => void;
  /**
   * As soon as the light is back, it will hear whether it is to be on. Until then, nobody needs to know that it has
   * missed that.
   */
  isPowerToCome?: () => boolean;
  /** The light has missed changes at these places. Its record shows them as they were before. */
  onMissed: (places: readonly LightPlace[]) => void;
}

/**
 * Over some links nobody says whether a command has arrived. The last change of each topic waits
 * here until a report speaks of it. What the report contradicts is sent once more, then undone.
 */
export class SentChanges {
  readonly #parts: SentChangesParts;
  readonly #waiting = new Map<unknown, Waiting>();
  #timer: ReturnType<typeof setTimeout> | undefined;
  #isReading = false;
  #isReadAgain = false;
  /**
   * Above 0 when a command has failed and nobody knows how far it came: the light is asked until it answers. Grows
   * with each question in vain.
   */
  #doubts = 0;
  #askedAt = Number.NEGATIVE_INFINITY;
  /** When another phone last changed a field. */
  readonly #changedElsewhereAt = new Map<string, number>();

  constructor(parts: SentChangesParts) {
    this.#parts = parts;
  }

  get areWaiting(): boolean {
    return this.#waiting.size > 0;
  }

  /** When the oldest change was asked for that the light hasn't confirmed; `Infinity` if all are. */
  get waitingSince(): number {
    return Math.min(...[...this.#waiting.values()].map(({ askedAt }) => askedAt));
  }

  /** The light will report in a moment, once nothing more is sent. */
  get areReadSoon(): boolean {
    return (this.#timer !== undefined && !this.areUncertain) || this.#isReadAgain;
  }

  /** When somebody here last changed what the record shows, by the page's own clock. */
  get askedAt(): number {
    return this.#askedAt;
  }

  /** The record may show something else than the light, since something has failed. */
  get areUncertain(): boolean {
    return this.#doubts > 0;
  }

  /**
   * Resolves when the light has taken or refused the command. Over links where nobody says that, it resolves when the
   * command has left.
   */
  async send(sent: SentChange): Promise<void> {
    const { change, topic } = sent;
    const askedAt = performance.now();
    const askedOn = Date.now();
    // While a finger moves, the light isn't read, and earlier changes have to wait: they don't grow old meanwhile.
    for (const other of this.#waiting.values()) if (isRecent(other)) other.askedOn = askedOn;
    const waiting = { ...sent, askedAt, askedOn, isCrossed: false, isRepeated: false };
    // A change that replaces another goes to the end of the list, too: what is sent again goes in this order.
    this.#waiting.delete(topic ?? change);
    this.#waiting.set(topic ?? change, waiting);
    try {
      await this.#send(waiting);
    } catch (error) {
      this.#end(waiting);
      pendingChanges.withdraw(change);
      // The command may have arrived all the same, as when only the answer of the cloud got lost.
      this.#doubts = this.#parts.isRead() ? Math.max(this.#doubts, 1) : 0;
      if (this.areUncertain) this.readSoon();
      throw error;
    }
  }

  readSoon(afterMs = READ_AFTER_MS): void {
    clearTimeout(this.#timer);
    this.#timer = setTimeout(() => {
      this.#timer = undefined;
      void this.#read();
    }, afterMs);
  }

  /** While an answer is waited for, further calls don't line up: one more question stands for all of them. */
  async #read(): Promise<void> {
    this.#isReadAgain = this.#isReading;
    if (this.#isReading) return;
    this.#isReading = true;
    try {
      await this.#parts.read();
      this.#doubts = 0;
    } catch (error) {
      if (this.#doubts <= 1) logDebug('SentChanges', `not read: ${error}`);
      if (this.areUncertain) this.#doubts += 1;
    }
    this.#isReading = false;
    if (this.#isReadAgain) void this.#read();
    else if (this.areUncertain && this.#parts.isRead()) {
      this.readSoon(Math.min(AT_REST_MS * 2 ** (this.#doubts - 2), LONGEST_PAUSE_MS));
    }
  }

  /**
   * To be called when another phone has changed these fields of the light. The last change wins: earlier changes from
   * here aren't sent again if a report contradicts them. Only fields in `crossed` are, whatever the light reports,
   * since both phones have changed them at the same moment.
   */
  giveWay({ asked, crossed }: Pick<News, 'asked' | 'crossed'>): void {
    for (const name of asked) this.#changedElsewhereAt.set(name, performance.now());
    for (const waiting of this.#waiting.values()) {
      waiting.isCrossed ||= namesIn(waiting.change).some((name) => crossed.includes(name));
    }
  }

  /**
   * Tells other phones that the light is being told to do something, also by way of another light, or that it has
   * been told.
   */
  announce(change?: Change): void {
    const asked = change ? namesIn(change) : [];
    if (asked.length > 0) this.#askedAt = performance.now();
    this.#parts.onSent?.(asked);
  }

  /** Takes over a report that was asked for at that time. */
  learn(told: Told, askedAt: number): void {
    this.#doubts = 0;
    const again: Waiting[] = [];
    const spokenOf: Change[] = [];
    const missed: Waiting[] = [];
    for (const waiting of [...this.#waiting.values()]) {
      const { change } = waiting;
      const isSpokenOf = change.sentAt <= askedAt;
      const isInDoubt = waiting.isCrossed && !waiting.isRepeated;
      const isLost =
        isSpokenOf &&
        this.#isOurs(waiting) &&
        (isInDoubt || pendingChanges.isContradicted(change, told, askedAt));
      if (isLost && waiting.isRepeated) missed.push(waiting);
      else if (isLost || isBehind(waiting, again)) {
        again.push(waiting);
        waiting.isRepeated ||= isLost;
        change.sentAt = Number.POSITIVE_INFINITY;
        continue;
      }
      if (isSpokenOf) {
        spokenOf.push(change);
        this.#end(waiting);
      }
    }
    pendingChanges.learn(told, askedAt);
    for (const change of spokenOf) pendingChanges.forget(change);
    for (const waiting of again) void this.#repeat(waiting);
    this.#tell(missed);
  }

  /** To be called when the light is gone: changes that it hasn't confirmed count as lost. */
  giveUp(): void {
    clearTimeout(this.#timer);
    this.#timer = undefined;
    this.#isReadAgain = false;
    const lost = [...this.#waiting.values()].filter(({ change }) => Number.isFinite(change.sentAt));
    for (const waiting of lost) {
      this.#end(waiting);
      pendingChanges.undo(waiting.change);
    }
    this.#tell(lost);
  }

  async #send(waiting: Waiting): Promise<void> {
    const { change } = waiting;
    const sent = waiting.send();
    // Other phones hear of the change at the same moment. A phone that read the light before it knew of this change
    // would take its own last change for lost.
    if (!waiting.isQuestion) this.announce(waiting.isRepeated ? undefined : change);
    const outcome = await sent;
    change.sentAt = performance.now();
    if (!waiting.isQuestion) this.announce();
    const isInRecord = change.fields.size > 0;
    if (outcome === 'unknown' && isInRecord && this.#parts.isRead()) {
      this.readSoon();
      return;
    }
    this.#end(waiting);
    if (outcome === 'refused' && isInRecord) {
      pendingChanges.withdraw(change);
      // The light's next report tells what it shows instead.
      this.readSoon();
      this.#tell([waiting]);
      return;
    }
    pendingChanges.settle(change);
    // The command may have changed more than the record says, or the light may have been changed before.
    if (isInRecord && this.#parts.isFollowed?.()) this.readSoon(AT_REST_MS);
  }

  async #repeat(waiting: Waiting): Promise<void> {
    logDebug('SentChanges', `sent again: ${waiting.topic}`);
    try {
      await this.#send(waiting);
    } catch {
      this.#end(waiting);
      pendingChanges.withdraw(waiting.change);
      this.#tell([waiting]);
    }
  }

  #tell(missed: readonly Waiting[]): void {
    const isToCome = this.#parts.isPowerToCome?.() === true;
    const final = missed.filter(
      ({ isPower, isUnasked, askedOn }) =>
        !isUnasked && !(isPower && isToCome) && Date.now() - askedOn < TOLD_WITHIN_MS,
    );
    if (final.length > 0) this.#parts.onMissed(final.map(({ place = {} }) => place));
  }

  #isOurs(waiting: Waiting): boolean {
    return isRecent(waiting) && this.isNewest(namesIn(waiting.change), waiting.askedAt);
  }

  /** Whether no other phone has changed any of these fields since. */
  isNewest(names: readonly string[], askedAt: number): boolean {
    const lastAt = (name: string) => this.#changedElsewhereAt.get(name) ?? Number.NEGATIVE_INFINITY;
    return names.every((name) => askedAt > lastAt(name));
  }

  /** Forgets a change, unless a newer one of the same topic has taken its place. */
  #end(waiting: Waiting): void {
    const key = waiting.topic ?? waiting.change;
    if (this.#waiting.get(key) === waiting) this.#waiting.delete(key);
  }
}

const isRecent = ({ askedOn }: Waiting): boolean => Date.now() - askedOn < AGAIN_WITHIN_MS;

/**
 * Whether a change concerns the same fields as one that is sent again. It then has to be sent after that one, or the
 * light ends with the older value.
 */
function isBehind({ change, topic }: Waiting, again: readonly Waiting[]): boolean {
  if (topic === undefined) return false;
  return again.some((other) => [...change.fields].some((field) => other.change.fields.has(field)));
}

const namesIn = ({ fields }: Change): string[] => [...fields].map(({ name }) => name);
