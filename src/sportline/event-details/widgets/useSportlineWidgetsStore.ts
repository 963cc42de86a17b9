/*
 * Fetches and holds the setup of five outside widgets, one independent holder for each. A holder
 * stores its answer when the query succeeds and logs the error when it does not, so its readers
 * see either a configuration or null. The three match trackers are loaded together, while live
 * scores and statistics are loaded on their own by the pages that show them.
 */
import { memoize } from 'lodash-es'
import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import {
  getBetgeniusWidgetConfiguration,
  getLSportsWidgetConfiguration,
  getSportradarLiveMatchTrackerConfiguration,
  getSportradarLiveScoreConfiguration,
  getSportradarStatisticsConfiguration,
} from '@/api/operations/bet-line/matchWidgets'
import { logger } from '@/kernel/logging/logger'
import { isSportFamiliesIncludes } from '@/sportline/data/model/catalogIdentity'
import { widgetLocales } from './widgetLocales'

type ConfigQuery<Config> = (
  client: ReturnType<typeof useGraphqlClient>,
  variables: { options: Record<string, never> },
  options: { silent: boolean },
) => Promise<Config>

/** A configuration that is fetched once. After a failure, the next call tries again. */
function useWidgetConfig<Config>(query: ConfigQuery<Config>, subject: string) {
  // A shallow ref reacts to a new configuration as a whole, not to changes made inside one.
  const held = shallowRef<Config | null>(null)

  async function load(): Promise<void> {
    // The held answer itself is the mark of success: a failure leaves null behind, which lets the
    // next call through to the query.
    if (held.value) return
    try {
      held.value = await query(useGraphqlClient(), { options: {} }, { silent: true })
    } catch (error) {
      // The error stops here, so a caller that awaits this learns of a failure from the
      // configuration still being null.
      logger.error(`An error occurred while updating ${subject}`, error)
    }
  }

  return { config: computed((): Config | null => held.value), load }
}

/** How the outside providers' widgets are set up. Its fetches never reject. */
export const useSportlineWidgetsStore = defineStore('sportline-widgets', () => {
  const betgenius = useWidgetConfig(getBetgeniusWidgetConfiguration, 'Betgenius config')
  const lsports = useWidgetConfig(getLSportsWidgetConfiguration, 'LSportsConfig data')
  const tracker = useWidgetConfig(getSportradarLiveMatchTrackerConfiguration, 'Sportradar Live Match Tracker data')
  const liveScore = useWidgetConfig(getSportradarLiveScoreConfiguration, 'Sportradar Live Score data')
  const statistics = useWidgetConfig(getSportradarStatisticsConfiguration, 'Sportradar Statistics data')

  // Memoized so that repeated questions about one family share a single computed. Before the
  // configuration arrives the list of sports is empty and the flag is false; it updates by itself
  // afterwards.
  const getSportFlag = memoize((family: string) =>
    computed(() => isSportFamiliesIncludes(lsports.config.value?.activeSports ?? [], family)),
  )

  /** Until the first request of the trackers' configurations has ended, well or badly. */
  const areSportlineConfigsAwaited = ref(true)

  async function fetchSportlineConfigs(): Promise<void> {
    // No load rejects, so one provider's failure neither hides the others' results nor skips the
    // line below.
    await Promise.all([tracker.load(), lsports.load(), betgenius.load()])
    // Nothing sets this back to true, so later calls do not bring the waiting state back.
    areSportlineConfigsAwaited.value = false
  }

  return {
    betgeniusConfigFinal: computed(() => betgenius.config.value && { ...betgenius.config.value, widgetLocales }),
    lsportsConfigFinal: lsports.config,
    sportradarLiveMatchTrackerConfigFinal: tracker.config,
    sportradarLiveScoreFrameConfigFinal: liveScore.config,
    sportradarStatisticsConfigFinal: statistics.config,
    // Gives a computed, not a boolean, so callers must read its value.
    isActiveLSportWidgetSport: (family: string) => getSportFlag(family),
    areSportlineConfigsAwaited,
    fetchSportlineConfigs,
    fetchSportradarLiveScoreConfig: liveScore.load,
    fetchSportradarStatisticsConfig: statistics.load,
  }
})
