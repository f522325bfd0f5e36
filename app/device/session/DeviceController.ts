import { observable, runInAction, when } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import { logDebug } from '../../base/log';
import { within } from '../../base/waiting';
import type { ConnectionCapability } from '../enumerations';
import type { TransportFactories } from '../link/transports/TransportFactory';
import { linkFacts } from '../linkFacts';
import { timeAt } from '../operations/clock';
import type { DeviceOperations } from '../operations/DeviceOperations';
import type { LightPlace } from '../operations/LightPlace';
import { SMALLEST_MTU } from '../protocol';
import type { Device } from '../records/Device';
import { isAnyLit } from '../records/DeviceConfigData';
import { besideRecord } from '../records/ReportedConfig';
import { bindOperations } from './bindOperations';
import { CommandSender, type DeviceRequestOptions } from './CommandSender';
import { type ConnectOptions, DeviceSession } from './DeviceSession';
import { newChallenge, passwordIn } from './proof';
import { SentChanges } from './SentChanges';

/** A record counts as fresh for so long. */
const FRESH_MS = 1000;
const PASSING_MS = 3000;

/** After a gap in the Wi-Fi, an open page has its device connected again within this time. */
const RETURN_MS = 1500;

/** How long a device may take to tell that it has got everything. Then its connection is closed all the same. */
const LAST_WORD_MS = 2000;
const SLOW_LAST_WORD_MS = 8000;

/**
 * While a device is read for `readBefore`, other commands wait, but no longer than this: somebody may be dragging a
 * slider.
 */
const HOLD_MS = 2000;

/** What a started session has found out. */
export interface SessionStart {
  /** The password that the user has to enter before anything else happens. Kept in memory only, never logged. */
  password: string | undefined;
}

export interface DeviceEvents {
  /** The device has missed changes at these places. Its record shows them as they were before. */
  onMissed?: (device: Device, places: readonly LightPlace[]) => void;
  /** The device is being asked to change these fields of its record. The list is empty once that has arrived. */
  onChanged?: (device: Device, asked: readonly string[]) => void;
  /** The device's record is about to take over its first report. */
  onFirstRead?: (device: Device) => Promise<void>;
  /** The device's record has taken over a report. */
  onRead?: () => void;
}

export interface StartOptions extends ConnectOptions {
  /**
   * The user has entered the password before. With `unlessNew`, that counts only if the device has had no other
   * password since.
   */
  isUnlocked?: boolean | 'unlessNew';
  /** The device isn't read when it is connected: it takes firmware, for example. */
  opensOnly?: boolean;
}

/**
 * Whatever the app does with one controller. There is one for each device.
 *
 * The road of a command: a control has its page's `Light` change, which calls an operation on all
 * that the page is for. The operation changes the shared record and says what to send. `send` or `request`
 * puts that into the queue of the device's connection, which makes packets of it and gives them to
 * the transport: a socket, a radio link or the cloud.
 */
export class DeviceController extends CommandSender {
  readonly changes: SentChanges;
  isAwaited = false;
  readonly #events: DeviceEvents;
  /**
   * How often somebody has wanted the connection. `disconnect` first waits for the last changes to
   * arrive; when this has grown meanwhile, the device stays connected.
   */
  #connections = 0;
  #operations: DeviceOperations | undefined;
  /**
   * The device's password, which its user knows. Undefined after a link that doesn't tell passwords. Kept in memory
   * only, never logged.
   */
  #known: { password: string | undefined } | undefined;
  #lastWork: Promise<unknown> | undefined;
  readonly #reportedAt = observable.box(Number.NEGATIVE_INFINITY);
  #first: (() => Promise<unknown>) | undefined;

  constructor(device: Device, transports: TransportFactories, events: DeviceEvents = {}) {
    const session = new DeviceSession(device, transports, {
      // A device at a new address has often been without power, and may show something else than before.
      onMoved: () => this.changes.readSoon(),
      onLost: ({ transport }) => void this.#bringAfterLoss(transport.kind),
    });
    super(device, session);
    this.#events = events;
    this.changes = new SentChanges({
      read: () => this.readInPassing(),
      // Without a report from before, there is nothing to compare with.
      isRead: () => device.link === 'ready' || this.isAwaited,
      isFollowed: () => device.link === 'ready' && device.linkFacts?.isFar === false,
      onSent: (asked) => events.onChanged?.(device, asked),
      isPowerToCome: () => this.#first !== undefined,
      onMissed: (places) => events.onMissed?.(device, places),
    });
  }

  /**
   * Whether the record can be relied on: the device has just told it, or is being changed from here. Later,
   * a timer, a remote control or another phone may have changed it.
   */
  get isFresh(): boolean {
    const { areUncertain, askedAt } = this.changes;
    return !areUncertain && performance.now() - Math.max(this.reportedAt, askedAt) < FRESH_MS;
  }

  /**
   * When the device was last asked for a report that has come, to this phone or to the one that has its only link, by
   * the page's own clock. Observable.
   */
  get reportedAt(): number {
    return this.#reportedAt.get();
  }

  /** For the device itself and its first port. Made once: a slider asks for them with every value. */
  get operations(): DeviceOperations {
    this.#operations ??= this.at({});
    return this.#operations;
  }

  /** The operations for some ports of the device, or for a sub-device that it leads. */
  at(place?: LightPlace): DeviceOperations {
    return place ? bindOperations({ controller: this, place }) : this.operations;
  }

  /**
   * Has the device for this work alone: until the work has ended, nobody else can connect the device, speak with it
   * or let it go. The work itself may transfer data over the open connection.
   */
  async reserve<T>(work: () => Promise<T>): Promise<T> {
    this.checkFree();
    const setReserved = (isReserved: boolean) =>
      runInAction(() => {
        this.device.isReserved = isReserved;
      });
    setReserved(true);
    try {
      return await work();
    } finally {
      setReserved(false);
    }
  }

  /**
   * Connects the device, has it prove that it is genuine, and reads its configuration. If there is a password that
   * the user still has to enter, nothing is read yet.
   */
  async connect(
    { isUnlocked = false, opensOnly = false, ...options }: StartOptions = {},
    signal?: AbortSignal,
  ): Promise<SessionStart> {
    this.checkFree();
    this.keepOpen();
    const prepare = async () => {
      const { status, needsFirmware, config } = this.device;
      if (opensOnly || needsFirmware) return { password: undefined };
      const found = await this.readAccessPassword();
      const isNew = this.#known !== undefined && this.#known.password !== found;
      const password = (isUnlocked === 'unlessNew' ? !isNew : isUnlocked) ? undefined : found;
      if (password === undefined) {
        this.learnPassword(found);
        this.#sendFirst();
      }
      // A device that waits for its place in a set has nothing to tell, unless it has led a set before.
      const mayTell = status?.role !== 'unassigned' || config.compoundDevice !== undefined;
      if (password === undefined && mayTell) await this.readConfiguration();
      return { password };
    };
    try {
      return await this.session.connect(options, prepare, signal);
    } catch (error) {
      // Changes that still wait would otherwise be sent with the next connection, hours later.
      if (this.device.link === 'disconnected') this.changes.giveUp();
      throw error;
    }
  }

  /**
   * Does something as soon as the device is back, before its settings are read: for what somebody waits for while it
   * is away. The action uses operations that go first. A new action takes the place of the one before; the returned
   * function takes it back.
   */
  goFirst(action: () => Promise<unknown>): Unsubscribe {
    this.#first = action;
    return () => {
      if (this.#first === action) this.#first = undefined;
    };
  }

  #sendFirst(): void {
    const action = this.#first;
    this.#first = undefined;
    action?.().catch((error) => logDebug('DeviceController', `not sent first: ${error}`));
  }

  /**
   * To be called by whoever goes on using the open connection: calls off a `disconnect` that still waits for the last
   * changes to arrive.
   */
  keepOpen(): void {
    this.#connections += 1;
  }

  /**
   * Has `disconnect` wait for the work, such as a last command, or one that the device passes on to others of its
   * mesh.
   */
  stayFor(work: Promise<unknown>): void {
    const lastWork = work.finally(() => {
      if (this.#lastWork === lastWork) this.#lastWork = undefined;
    });
    this.#lastWork = lastWork;
  }

  /**
   * For what the app does by itself: connects the device, which is let go afterwards unless somebody has wanted it
   * meanwhile.
   */
  async visit(work: () => Promise<unknown> = async () => undefined, signal?: AbortSignal) {
    const connected = this.connect({ isUnlocked: true, retries: 0 }, signal);
    const connections = this.#connections;
    try {
      await connected;
      await work();
    } finally {
      if (connections === this.#connections) await this.disconnect();
    }
  }

  /** Waits until what has just been changed has arrived. */
  async disconnect(): Promise<void> {
    if (this.device.isReserved) return;
    const connections = this.#connections;
    const { areWaiting } = this.changes;
    if ((areWaiting || this.#lastWork) && this.device.isConnected) {
      const patienceMs = this.device.linkFacts?.isSlow ? SLOW_LAST_WORD_MS : LAST_WORD_MS;
      const lastWords = Promise.all([areWaiting && this.settle(), this.#lastWork]);
      await within(patienceMs, lastWords).catch((error) => logDebug('DeviceController', error));
      // Somebody has opened the device again meanwhile.
      if (connections !== this.#connections) return;
    }
    this.changes.giveUp();
    await this.session.disconnect();
  }

  /** Resolves once the record shows what the device has made of everything that it was sent. */
  async settle(): Promise<void> {
    do await this.readConfiguration();
    while (this.changes.areWaiting);
  }

  /**
   * Goes over to the local network. The radio often hears a device first, but keeps it from other phones, and the
   * cloud is slow.
   */
  async goToNetwork(): Promise<void> {
    if (!this.device.isReserved) await this.session.changeTo('lan');
  }

  /** Asks the device for a sign of life. If none comes, the connection ends. */
  checkAlive(): Promise<void> {
    return this.session.doubt();
  }

  /**
   * Has the device prove that it is genuine, where its link allows that. The proof also tells its password, if it has
   * one.
   */
  async readAccessPassword(): Promise<string | undefined> {
    const { transport } = await this.session.connection();
    const { tellsPassword, reportTimeoutMs } = linkFacts[transport.kind];
    if (!tellsPassword) return undefined;
    const challenge = newChallenge(timeAt(this.device), this.family.packets.channels);
    const reply = await this.request('verify', challenge, {
      withKey: false,
      timeoutMs: reportTimeoutMs,
    });
    return passwordIn(reply, challenge);
  }

  /** To be called when the user has entered this password rightly, or has just set it. */
  learnPassword(password: string | undefined): void {
    this.#known = this.device.linkFacts?.tellsPassword ? { password } : undefined;
  }

  /**
   * Has the device report its lights and settings. The record takes over the report, except for fields that were
   * changed here since.
   */
  async readConfiguration(options?: DeviceRequestOptions): Promise<void> {
    const { transport } = await this.session.connection();
    const { isExclusive, reportTimeoutMs } = linkFacts[transport.kind];
    // In a mesh, the phone's link may lead to another light, whose packets have another size.
    const tellsMtu = isExclusive && !this.family.packets.channels;
    const args = tellsMtu ? [transport.mtu ?? SMALLEST_MTU] : [];
    const askedAt = performance.now();
    const report = await this.request('getCompositionData', args, {
      timeoutMs: reportTimeoutMs,
      ...options,
    });
    await this.#takeOver(report, askedAt);
    this.#events.onRead?.();
  }

  /**
   * Reads the device when nobody waits for that. On the radio, a lost answer would hold up the next question for long
   * and, in the end, cost the link: so this one is given up early.
   */
  readInPassing(): Promise<void> {
    const isRisky = this.device.linkFacts?.isExclusive;
    return this.readConfiguration(isRisky ? { timeoutMs: PASSING_MS, isOptional: true } : {});
  }

  /**
   * For a command that depends on what the device tells, and is about what it shows now: what is
   * changed while the device is read leaves after that command.
   */
  async readBefore<T>(
    action: (device: DeviceOperations) => Promise<T>,
    place: LightPlace = {},
  ): Promise<T> {
    const device = bindOperations({ controller: this, place, goesFirst: true });
    // In an object, so that this promise resolves when the command has its place in the queue, not when it is
    // answered: other commands wait only for that.
    const sent = this.readConfiguration().then(() => ({ result: action(device) }));
    const isOver = within(HOLD_MS, sent).catch(() => undefined);
    await this.session.holdOthers(() => isOver);
    return (await sent).result;
  }

  /** Takes over a report that comes from another phone, which has the device's only link. */
  async learnFromHolder(report: Uint8Array): Promise<void> {
    const { device } = this;
    // This phone may have got the link meanwhile: then the device's own reports count.
    if (device.isConnected) return;
    await this.#takeOver(report, performance.now());
    device.learnPower(isAnyLit(device.config));
  }

  async #takeOver(report: Uint8Array, askedAt: number): Promise<void> {
    const { device } = this;
    if (!device.isConfigKnown) await this.#events.onFirstRead?.(device);
    const reported = this.family.report.read(report, { model: device.model });
    runInAction(() => {
      this.#reportedAt.set(askedAt);
      const told = besideRecord(device.config, reported, device.isConfigKnown);
      this.changes.learn(told, askedAt);
      device.isConfigKnown = true;
      device.isDriverKnown = true;
      if (device.isConnected) device.link = 'ready';
    });
  }

  /**
   * When a link ends, the light may have missed the last changes. It gets them if it is back at once, as after a gap
   * in the Wi-Fi, or can be reached in another way. Otherwise the user is told that they are lost.
   */
  async #bringAfterLoss(lost: ConnectionCapability): Promise<void> {
    const { device, changes } = this;
    if (!changes.areWaiting) return;
    const kind = device.usableKinds.find((usable) => usable !== lost);
    this.isAwaited = true;
    try {
      if (kind) {
        const { password } = await this.connect({ kind, retries: 0 });
        if (password !== undefined) await this.session.disconnect();
      } else await when(() => device.link === 'ready', { timeout: RETURN_MS });
    } catch (error) {
      logDebug('DeviceController', `not back: ${error}`);
    }
    this.isAwaited = false;
    if (device.link !== 'ready') changes.giveUp();
  }
}
