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
