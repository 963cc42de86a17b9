import { writeToConsole } from '@/kernel/logging/consoleOutput'
import { LogLevel } from '@/kernel/logging/LogLevel'

const pad = (value: number, length = 2) => String(value).padStart(length, '0')

/** Writes a line stamped with the local time, to the console only. */
export function consoleLogWithTime(level: LogLevel, label: string, text: string): void {
  const now = new Date()
  const time = `${pad(now.getHours())}:${pad(now.getMinutes())}:${pad(now.getSeconds())}`
  writeToConsole(level, `[${time}.${pad(now.getMilliseconds(), 3)}] ${label} ${text}`)
}
