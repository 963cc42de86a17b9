import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'

/** The line's goals in the web counter's click map. */
export function useSportlineZAnalytics() {
  const { clickMap } = useAnalyticsService()
  return {
    zeroMarginTabClick: () => clickMap({ margin_0: 'shortcuts' }),
    zeroMarginSidebarTabClick: () => clickMap({ margin_0: 'button' }),
    searchClick: () => clickMap({ search: 'headerSearch' }),
  }
}
