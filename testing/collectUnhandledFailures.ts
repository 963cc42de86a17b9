import { onTestFinished } from 'vitest'

/** The failures that the code under test leaves to the global error handler. They no longer fail the run. */
export function collectUnhandledFailures(): unknown[] {
  const failures: unknown[] = []
  const collect = (reason: unknown) => void failures.push(reason)
  process.on('unhandledRejection', collect)
  onTestFinished(() => void process.off('unhandledRejection', collect))
  return failures
}
