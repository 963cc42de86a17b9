import { nextTick, onScopeDispose, type Ref, ref, watch } from 'vue'
import { Timer } from '@/kernel/time/Timer'
import { useRouterStore } from '@/routing/useRouterStore'

/** A page that has nothing to show for so long is left to itself. */
const LONGEST_WAIT = 8000

/** What counts as something to see, besides a text. A page's own spinner does not: it stands for what is missing. */
const THINGS = 'img, svg:not(.v-loader svg), canvas, iframe, video, input:not([hidden]), button, .skeleton'

const isHidden = (element: Element) => getComputedStyle(element).visibility === 'hidden'
const isBlank = (page: Element) => !page.textContent?.trim() && [...page.querySelectorAll(THINGS)].every(isHidden)

/**
 * Where a page begins that has come without anything to see, since its parts, texts or data load on their own. Nothing as
 * soon as it shows something.
 */
export function usePageFill(anchor: Readonly<Ref<HTMLElement | null>>) {
  const store = useRouterStore()
  const blankTop = ref<number>()
  /** The page has just changed. What is drawn must outlast the moment, or it would begin anew. */
  const isLooking = ref(false)
  let observer: MutationObserver | undefined
  let timer: number | undefined

  function stop() {
    observer?.disconnect()
    Timer.clearTimeout(timer)
    blankTop.value = undefined
  }

  async function look() {
    stop()
    await nextTick()
    isLooking.value = false
    const page = anchor.value?.parentElement?.querySelector('main')
    if (!page || !isBlank(page)) return
    blankTop.value = page.getBoundingClientRect().top
    observer = new MutationObserver(() => isBlank(page) || stop())
    observer.observe(page, { subtree: true, childList: true, characterData: true, attributeFilter: ['class'] })
    timer = Timer.setTimeout(stop, LONGEST_WAIT)
  }

  watch(
    () => store.currentRouteName,
    () => (isLooking.value = true),
    { flush: 'sync' },
  )
  watch([() => store.currentRouteName, anchor], look, { flush: 'post', immediate: true })
  onScopeDispose(stop)
  return { blankTop, isLooking }
}
