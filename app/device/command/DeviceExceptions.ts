import { TimeoutException } from '../../base/waiting';

/** A failure of the connection to a device; trying again may help. */
export class DeviceConnectionException extends Error {
  override name = 'DeviceConnectionException';
  readonly detail: string | null;

  constructor(detail: string | null = null, options?: ErrorOptions) {
    super(detail ?? '', options);
    this.detail = detail;
  }

  override toString(): string {
    return `${this.name}(${this.detail})`;
  }
}

/** Whether the device may have done what it was asked all the same, and only its answer got lost. */
export const mayHaveArrived = (error: unknown): boolean =>
  error instanceof TimeoutException || error instanceof DeviceConnectionException;

/** The connection ended while it was in use. */
export class DeviceDisconnectedException extends DeviceConnectionException {
  override name = 'DeviceDisconnectedException';
}

/** The device answers on none of its connection kinds. */
export class DeviceNotOnlineException extends DeviceConnectionException {
  override name = 'DeviceNotOnlineException';
}

/** A new light can't join the mesh: the owner of the app's host hasn't set what its maker requires. */
export class MakersSecretMissingException extends DeviceConnectionException {
  override name = 'MakersSecretMissingException';
}

/** Something is under way on the device that nothing may disturb. */
export class DeviceReservedException extends DeviceConnectionException {
  override name = 'DeviceReservedException';
}

/** The device failed to prove that it is genuine. */
export class DeviceVerifyException extends DeviceConnectionException {
  override name = 'DeviceVerifyException';
}

/** A device or the cloud relay refused a command. */
export class TavikException extends Error {
  override name = 'TavikException';
  readonly code: number;

  constructor(code: number, message: string) {
    super(message);
    this.code = code;
  }

  override toString(): string {
    return `TavikException ${this.code} ${this.message}.`;
  }
}

const CLOUD_REFUSAL = 65;

/** The cloud didn't pass a command on. The message says why, if the cloud has words for it. */
export class CloudRefusalException extends TavikException {
  /** The user has heard the cloud's own reason. */
  readonly isTold: boolean;

  constructor(reason = '', isTold = false) {
    super(CLOUD_REFUSAL, reason);
    this.isTold = isTold;
  }
}

/** Whether the user knows already that it went wrong, and why. */
export const isTold = (error: unknown): boolean =>
  error instanceof CloudRefusalException && error.isTold;

/** A reply that is not what the protocol promises. */
export class TavikParseException extends Error {
  override name = 'TavikParseException';

  override toString(): string {
    return this.message ? `TavikParseException: ${this.message}` : 'TavikParseException';
  }
}

/** Thrown before anything is sent when an exchange needs a connection and there is none. */
export class NotConnectedException extends Error {
  override name = 'NotConnectedException';

  constructor() {
    super('The device must be connected first');
  }
}
