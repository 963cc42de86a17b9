import { useEventListener } from '@vueuse/core'
import { watch } from 'vue'
import { useRouterStore } from '@/routing/useRouterStore'

/** A tap that is older has not opened the page. */
const LONGEST_DELAY = 1000

/** Marks the row or button that was tapped until its page is there. */
export function useMarkedTap(): void {
  const store = useRouterStore()
  let tap: MouseEvent | undefined
  useEventListener(window, 'click', (event) => void (tap = event), { capture: true, passive: true })

  watch(
    () => store.nextRouteName,
    (name, _previous, onCleanup) => {
      if (!name || !tap || performance.now() - tap.timeStamp > LONGEST_DELAY) return
      const target = (tap.target as Element).closest<HTMLElement>('a, button, [role="button"]')
      if (!target) return
      target.dataset.opening = ''
      onCleanup(() => delete target.dataset.opening)
    },
    { flush: 'sync' },
  )
}
