import { LogLevel } from './LogLevel'

const CHANNELS = {
  [LogLevel.ERROR]: 'error',
  [LogLevel.WARN]: 'warn',
  [LogLevel.INFO]: 'info',
  [LogLevel.DEBUG]: 'debug',
} as const

/** Writes to the console channel of the level; an unknown level prints nothing. */
export function writeToConsole(level: LogLevel, ...values: unknown[]): void {
  if (level in CHANNELS) console[CHANNELS[level]](...values)
}

const pad = (value: number, length = 2) => String(value).padStart(length, '0')

/** Writes a line stamped with the local time, to the console only. */
export function consoleLogWithTime(level: LogLevel, label: string, text: string): void {
  const now = new Date()
  const time = `${pad(now.getHours())}:${pad(now.getMinutes())}:${pad(now.getSeconds())}`
  writeToConsole(level, `[${time}.${pad(now.getMilliseconds(), 3)}] ${label} ${text}`)
}
