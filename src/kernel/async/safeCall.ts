/** Runs `fn`; a failure goes to the console and no further. */
export function safeCall(fn: () => unknown): void {
  try {
    fn()
  } catch (error) {
    console.error(error)
  }
}

/** Awaits `fn`; a failure goes to the console and no further. */
export async function safeAsyncCall(fn: () => unknown): Promise<void> {
  try {
    await fn()
  } catch (error) {
    console.error(error)
  }
}
