type LogMethod = (message: unknown, ...values: unknown[]) => void

/** Writes straight to the console, for code that runs before or beneath the application's logger. */
export const consoleLogger: Record<'debug' | 'info' | 'warn' | 'error' | 'silent', LogMethod> = {
  debug: (...values) => console.debug(...values),
  info: (...values) => console.info(...values),
  warn: (...values) => console.warn(...values),
  error: (...values) => console.error(...values),
  silent: () => {},
}
