import { watch } from 'vue'
import { useRouterStore } from '@/routing/useRouterStore'
import { getLastTap } from '@/ui-kit/taps/tapLog'

/** A tap that is older has not opened the page. */
const LONGEST_DELAY = 1000

/** Marks the row or button that was tapped until its page is there. */
export function useMarkedTap(): void {
  const store = useRouterStore()

  watch(
    () => store.nextRouteName,
    (name, _previous, onCleanup) => {
      const tap = name && getLastTap()
      if (!tap || performance.now() - tap.at > LONGEST_DELAY) return
      const target = document.elementFromPoint(tap.x, tap.y)?.closest<HTMLElement>('a, button, [role="button"]')
      if (!target) return
      target.dataset.opening = ''
      onCleanup(() => delete target.dataset.opening)
    },
    { flush: 'sync' },
  )
}
