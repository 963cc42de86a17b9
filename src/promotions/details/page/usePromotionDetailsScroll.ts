import { nextTick, onMounted } from 'vue'
import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'
import { useAwaitConditionQueue } from '@/kernel/async/useAwaitConditionQueue'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { logger } from '@/kernel/logging/logger'
import { getHistoryState } from '@/routing/history/historyState'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { RouteName } from '@/vocabulary/routes/routeNames'

interface ScrollTargets {
  scrollToTerms: () => void
  goToResults: () => void
}

async function afterLayout() {
  await nextTick()
  await nextAnimationFrame()
}

function setScroll(scrollTop: number) {
  useEventsBus().emit(BusEvent.LAYOUT_CONTENT_SET_SCROLL, { scrollTop, smooth: false })
}

/** `isFilled`: all that a scroll to the winners would pass, or aim at, is on the page. */
export function usePromotionDetailsScroll(targets: ScrollTargets, isFilled: () => boolean) {
  const route = useAppRoute()
  const router = useAppRouter()
  const { awaitCondition } = useAwaitConditionQueue({
    value: isFilled,
    condition: Boolean,
    source: 'usePromotionDetailsRoutePage scroll to winners list',
  })

  async function goToResults() {
    await awaitCondition().then(afterLayout, () => logger.warn('Scroll to winners list without waiting for prizes'))
    targets.goToResults()
  }

  /** Kept until it has been carried out, so that it outlasts a failed load. */
  let wanted: (() => Promise<void>) | undefined

  /** Notes where the address or the history wants the page; what it gives goes there once the page stands. */
  function planScroll(): () => Promise<void> {
    const { query, params } = route
    const savedTop = getHistoryState()?.scrollTop ?? 0
    if (route.name === RouteName.PROMOTION_DETAILS && (query.scrollToTerms || query.scrollToWinners)) {
      wanted = query.scrollToWinners ? goToResults : () => afterLayout().then(targets.scrollToTerms)
      // At once: after the load it could call off a navigation that the visitor has begun meanwhile.
      void router.replace({ query: {} })
    }
    return async () => {
      const scroll = wanted
      wanted = undefined
      if (scroll || savedTop <= 0) return scroll?.()
      await awaitCondition().then(afterLayout, afterLayout)
      if (route.params.actionUrl === params.actionUrl) setScroll(savedTop)
    }
  }

  // The layout restores the position at once, while there is only a skeleton to scroll.
  onMounted(async () => {
    if (!getHistoryState()?.scrollTop) return
    await afterLayout()
    if (!isFilled()) setScroll(0)
  })

  return { goToResults, planScroll }
}
