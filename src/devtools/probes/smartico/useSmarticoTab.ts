/*
 * Keeps the state behind a button that opens the widget. Opening sets a busy flag, calls the
 * widget and then starts a timer and an observer of the page; a matching frame, an error, the
 * timeout or unmounting all lead to the same ending. Apart from that, a slow poll copies the
 * widget's global values into reactive state, since plain globals notify nobody.
 */
import { useIntervalFn } from '@vueuse/core'
import { computed, onUnmounted, ref } from 'vue'
import { showResult } from '@/devtools/shared/showResult'
import { SMARTICO_SCRIPT_NAME } from '@/gamification/smartico/initSmartico'
import { openSmarticoWidget } from '@/gamification/smartico/openSmarticoWidget'
import { toRegExp } from '@/kernel/text/regExps'
import { SECOND_MS } from '@/kernel/time/durations'
import { Timer } from '@/kernel/time/Timer'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useSmarticoErrors } from './useSmarticoErrors'

const STATE_POLL_INTERVAL = SECOND_MS
const DEFAULT_LOADING_TIMEOUT_SECONDS = 3
const DEFAULT_IFRAME_ID = '_sm_frame'

const readState = () => ({
  isScriptLoaded: document.querySelector(`script[n="${SMARTICO_SCRIPT_NAME}"]`) !== null,
  userId: String(globalThis._smartico_user_id),
  language: String(globalThis._smartico_language),
})

/** Opens the widget, and waits for its frame or its first error. The widget itself tells neither. */
export function useSmarticoTab() {
  const siteConfig = useSiteConfigStore()
  const config = computed(() => siteConfig.smarticoWidget)
  // A configured 2 gives 2000 ms; with no configuration, 3 gives 3000.
  const loadingTimeout = computed(() => (config.value?.loadingTimeout ?? DEFAULT_LOADING_TIMEOUT_SECONDS) * SECOND_MS)
  const iframeIdPattern = computed(() => toRegExp(config.value?.iframeId ?? DEFAULT_IFRAME_ID))

  const state = ref(readState())
  useIntervalFn(() => (state.value = readState()), STATE_POLL_INTERVAL)

  const isOpening = ref(false)
  // An error may be reported while the widget is still being called, before the wait begins.
  // Without this flag a timer and an observer would start for an attempt that has already ended.
  let hasSeenError = false
  const shownErrors = new Set<string>()
  let observer: MutationObserver | undefined
  let timeout: number | undefined

  // Can run repeatedly, or before any wait has started.
  function endWait(): void {
    isOpening.value = false
    observer?.disconnect()
    Timer.clearTimeout(timeout)
  }

  // Ends the wait before looking for duplicates, so a repeated text still frees the button though
  // it opens no second dialog.
  function handleError(text: string): void {
    hasSeenError = true
    endWait()
    if (shownErrors.has(text)) return
    shownErrors.add(text)
    showResult(false, { message: text })
  }

  function waitForFrame(): void {
    timeout = Timer.setTimeout(endWait, loadingTimeout.value)
    const isWidgetFrame = (node: Node) => node instanceof HTMLIFrameElement && iframeIdPattern.value.test(node.id)
    observer = new MutationObserver((changes) => {
      if (changes.some(({ addedNodes }) => [...addedNodes].some(isWidgetFrame))) endWait()
    })
    // Without the subtree option this sees direct children of the body and nothing deeper.
    observer.observe(document.body, { childList: true })
  }

  function open(): void {
    if (isOpening.value) return
    isOpening.value = true
    hasSeenError = false
    shownErrors.clear()
    try {
      openSmarticoWidget()
    } catch (error) {
      handleError(String(error))
    }
    if (!hasSeenError) waitForFrame()
  }

  useSmarticoErrors(handleError)
  onUnmounted(endWait)

  return { config, loadingTimeout, iframeIdPattern, state, isOpening, open }
}
