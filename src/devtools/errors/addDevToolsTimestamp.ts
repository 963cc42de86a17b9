/** Marks the message of an emulated error, so that nobody takes it for a real one in a log. */
export function addDevToolsTimestamp(message: string): string {
  return `${message} [DevTools-${Date.now()}]`
}
