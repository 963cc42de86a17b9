/*
 * Adds a fixed list of names to log calls and passes them on to a sink, which does the formatting
 * and the writing.
 */
import type { LogMessage } from './logEntry'
import { LogLevel } from './LogLevel'

/**
 * `Logger` fits this by its shape, so this module need not import the one that imports it.
 */
interface LogSink {
  sendLog(level: LogLevel, message: LogMessage, detail?: unknown, error?: unknown, namespaces?: readonly string[]): void
}

/** A view of the logger that puts its names, each in square brackets, in front of every message. */
export class LoggerNamespace {
  constructor(
    private readonly sink: LogSink,
    private readonly namespaces: readonly string[],
  ) {}

  error(message: LogMessage, detail?: unknown, error?: unknown): void {
    this.sink.sendLog(LogLevel.ERROR, message, detail, error, this.namespaces)
  }

  warn(message: LogMessage, detail?: unknown, error?: unknown): void {
    this.sink.sendLog(LogLevel.WARN, message, detail, error, this.namespaces)
  }

  info(message: LogMessage, detail?: unknown, error?: unknown): void {
    this.sink.sendLog(LogLevel.INFO, message, detail, error, this.namespaces)
  }

  debug(message: LogMessage, detail?: unknown, error?: unknown): void {
    this.sink.sendLog(LogLevel.DEBUG, message, detail, error, this.namespaces)
  }

  /**
   * The new view gets a longer copy of the list, so this one keeps its names. An empty name adds
   * nothing.
   */
  createNamespace(name?: string): LoggerNamespace {
    return new LoggerNamespace(this.sink, name ? [...this.namespaces, name] : this.namespaces)
  }
}
