/*
 * Derives the settings of the outside counters from the site configuration. Each value is
 * computed, so it follows the configuration when that changes.
 */
import { defineStore } from 'pinia'
import { computed } from 'vue'
import { MetricsType } from '@/api/enums/settings'
import { getMetricsToolSetup, parseMetricsToolConfig } from '@/stores/analytics/metricsTools'
import { useRootStore } from '@/stores/root/useRootStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

/** `counterId`, `scriptUrl` and `isDevIP`, overlaid by the free-form options of the site configuration. */
export type CounterConfig = Record<string, unknown>

/** Which outside counters the site configuration names. */
export const useAnalyticsConfigStore = defineStore('analytics-config', () => {
  const siteConfig = useSiteConfigStore()
  const root = useRootStore()
  const getSetup = (type: MetricsType) => getMetricsToolSetup(type, siteConfig.metricsToolsBlock?.metricsToolsData)

  // Undefined when the configuration has no setup for this counter. The id is turned from `'123'`
  // into `123`, and the parsed options are spread last, so an option named `counterId` or
  // `isDevIP` replaces the value given here.
  const yandexMetrikaConfig = computed((): CounterConfig | undefined => {
    const setup = getSetup(MetricsType.YANDEX)
    if (!setup) return undefined
    const { counterId, scriptUrl, config } = setup
    return { counterId: Number(counterId), scriptUrl, isDevIP: root.isDevIP, ...parseMetricsToolConfig(config) }
  })
  // The setup's presence is enough here, whatever its id. The tag manager differs: it counts as
  // enabled only with a container id that is not empty.
  const hasYandexMetrikaConfig = computed(() => yandexMetrikaConfig.value !== undefined)
  /** The tag manager's container id. */
  const googleCounterId = computed(() => getSetup(MetricsType.GOOGLE_ANALYTICS)?.counterId)

  return {
    yandexMetrikaConfig,
    hasYandexMetrikaConfig,
    isYandexMetrikaEnabled: hasYandexMetrikaConfig,
    googleCounterId,
    isGoogleAnalyticsEnabled: computed(() => Boolean(googleCounterId.value)),
    sportradarCounterId: computed(() => siteConfig.sportradarCounterId),
    sportradarPixelManager: computed(() => siteConfig.sportradar?.pixelManager),
  }
})
