import { ByteWriter } from '../../base/ByteWriter';
import { CHALLENGE_LENGTH, type ChannelProtocol } from '../command/ChannelProtocol';
import { DeviceVerifyException } from '../command/DeviceExceptions';
import { clockRecord, secondsOfDay, weekdayOf } from '../operations/clock';
import { verificationAnswer } from '../protocol';

/** Random bytes that only a genuine device can answer, and the time, by which the device sets its clock. */
export function newChallenge(now: Date, channels?: ChannelProtocol): number[] {
  return channels ? newChannelChallenge(now, channels) : newDatedChallenge(now);
}

/** Reads the answer, which also tells the device's password, if it has one. */
export function passwordIn(reply: Uint8Array, challenge: readonly number[]): string | undefined {
  if (reply[0] !== verificationAnswer(challenge.slice(0, 3))) throw new DeviceVerifyException();
  const length = reply[1] ?? 0;
  const password = reply.subarray(2, 2 + length);
  if (length === 0 || password.length < length) return undefined;
  return new TextDecoder().decode(password);
}

const randomBytes = (length: number) => crypto.getRandomValues(new Uint8Array(length));

function newDatedChallenge(now: Date): number[] {
  const { year, month, day, weekday, time } = clockRecord(now);
  const challenge = new ByteWriter().bytes(randomBytes(3));
  return challenge.u8(year).u8(month).u8(day).u8(weekday).u24(time).toList();
}

/** Without the date, and filled up with zeros. */
function newChannelChallenge(now: Date, { randomCount }: ChannelProtocol): number[] {
  const challenge = new ByteWriter()
    .bytes(randomBytes(randomCount))
    .u24(secondsOfDay(now))
    .u8(weekdayOf(now));
  return challenge.bytes(new Uint8Array(CHALLENGE_LENGTH - challenge.length)).toList();
}
