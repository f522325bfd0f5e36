import { enumeration, type MemberOf } from './enumeration';

export const LogLevel = enumeration('LogLevel', {
  verbose: 2,
  debug: 3,
  info: 4,
  warn: 5,
  error: 6,
});
export type LogLevel = MemberOf<typeof LogLevel>;

const letters: Record<LogLevel, string> = {
  verbose: 'V',
  debug: 'D',
  info: 'I',
  warn: 'W',
  error: 'E',
};

let lowestLevel: LogLevel = 'verbose';
let print: (line: string) => void = () => undefined;

export function setLogLevel(level: LogLevel): void {
  lowestLevel = level;
}

/** Every line goes here and nowhere else; start-up and tests put their own in place. */
export function setLogPrinter(printer: (line: string) => void): void {
  print = printer;
}

/** A moment of this phone's clock, in milliseconds since 1970. */
export function timeText(moment: number): string {
  const date = new Date(moment);
  const digits = (value: number, count = 2) => String(value).padStart(count, '0');
  const day = `${date.getFullYear()}-${digits(date.getMonth() + 1)}-${digits(date.getDate())}`;
  const time = `${digits(date.getHours())}:${digits(date.getMinutes())}:${digits(date.getSeconds())}`;
  return `${day} ${time}.${digits(date.getMilliseconds(), 3)}`;
}

function writer(level: LogLevel) {
  return (tag: string, message: unknown): void => {
    if (LogLevel.codeOf(lowestLevel) > LogLevel.codeOf(level)) return;
    print(`${timeText(Date.now())} ${letters[level]}/${tag}: ${String(message)}`);
  };
}

/** A tag is as a rule the name of what writes the line. Secrets never go into a message. */
export const logVerbose = writer('verbose');
export const logDebug = writer('debug');
export const logInfo = writer('info');
export const logWarn = writer('warn');
export const logError = writer('error');
