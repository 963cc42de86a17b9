import type { Ref } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { onComponentDeactivated, watchWhenActive } from '@/kernel/lifecycle/activity'
import { SECOND_MS } from '@/kernel/time/durations'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'

/** Reports for how long the statistic block was shown. The time spent on other pages, with this one parked, does not count. */
export function useMarketsListAnalytics(isDisplayInlineStatisticComponent: Readonly<Ref<boolean>>): void {
  let shownAt: number | undefined

  function sendStatisticTime(): void {
    if (shownAt === undefined) return
    const timeOnStatisticsSection = Math.ceil((Date.now() - shownAt) / SECOND_MS)
    shownAt = undefined
    useAnalyticsService().push(YandexEvent.Z_STATISTICS_BUTTON, {
      statisticsButtonScores24: { timeOnStatisticsSection },
    })
  }

  watchWhenActive(
    isDisplayInlineStatisticComponent,
    (isDisplayed) => {
      if (isDisplayed) shownAt = Date.now()
      else sendStatisticTime()
    },
    { immediate: true },
  )
  onComponentDeactivated(sendStatisticTime)
}
