/*
 * Gathers console errors, uncaught errors and unhandled rejections into one callback, which gets a
 * text only if it matches the marker in either letter case. Everything is tied to the life of the
 * calling component.
 */
import { useEventListener } from '@vueuse/core'
import { onMounted, onUnmounted } from 'vue'
import { isError, isString } from '@/kernel/guards/guards'

const SMARTICO_MARKER = /smartico/i

const describe = (reason: unknown) => (isError(reason) && reason.stack) || String(reason)

/** The widget reports its failures only to the console and as uncaught errors. */
export function useSmarticoErrors(onError: (text: string) => void): void {
  function report(text: string): void {
    if (SMARTICO_MARKER.test(text)) onError(text)
  }

  // Taken before the wrapper exists, so that the wrapper can still print and unmounting can
  // restore the same function.
  const writeError = console.error
  onMounted(() => {
    console.error = (...details: unknown[]) => {
      writeError(...details)
      report(details.map(String).join(' '))
    }
  })
  onUnmounted(() => (console.error = writeError))

  // The stack is added because it may carry the marker when the message does not.
  useEventListener(window, 'error', ({ message, error }) =>
    report([message, isError(error) && error.stack].filter(Boolean).join('\n')),
  )
  useEventListener(window, 'unhandledrejection', ({ reason }) => report(isString(reason) ? reason : describe(reason)))
}
