/*
 * Gathers what a lobby tile shows of one sport event from composables for its link, live progress,
 * score, date, market and background. The event comes as an optional source and is read through
 * `toValue` inside getters and computeds, so the tile follows an event that arrives or changes
 * later. Live progress is set up before the status, because the stage and scores are derived from
 * it.
 */
import { computed, toRef, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { SportEventDetails } from '@/sportline/data/model/sportEvent'
import { useSportlineSettingsStore } from '@/sportline/data/settings/useSportlineSettingsStore'
import { useSportBackgroundColor } from '@/sportline/presentation/backgrounds/sportBackgroundColor'
import { useEventPageLocation } from '@/sportline/presentation/links/useEventPageLocation'
import { useLiveMatchProgress } from '@/sportline/presentation/live-status/useLiveMatchProgress'
import { useLiveStatus } from '@/sportline/presentation/live-status/useLiveStatus'
import { useSportlineEventMarketsPriority } from '@/sportline/presentation/market-columns/mainMarkets'
import { useSportlineEventDateTime } from '@/sportline/presentation/meta-info/kickoffDateTime'

/** What the casino lobby's tile of a sport event shows. */
export function useLobbySportTopMatchItem({ sportlineEvent }: { sportlineEvent: OptionalSource<SportEventDetails> }) {
  const settings = useSportlineSettingsStore()
  const { location, openPage } = useEventPageLocation(() => toValue(sportlineEvent)?.navigationParameters)
  const { matchProgress, isLive } = useLiveMatchProgress({ sportEvent: sportlineEvent })
  // Takes the progress and not the event, so the stage and scores rest on the same `matchProgress`
  // that the tile receives.
  const { stage, totalScore, scoreDetailsLine } = useLiveStatus(matchProgress)
  const { date, time } = useSportlineEventDateTime({
    sportlineEvent,
    isFullDate: true,
    // A getter, so the pattern is read from the store when it is needed and not fixed at setup.
    datePattern: () => settings.sportEventDetailsDatePattern,
  })
  const { primaryMarket } = useSportlineEventMarketsPriority({ sportEvent: sportlineEvent })
  const { backgroundColor } = useSportBackgroundColor({ sport: () => toValue(sportlineEvent)?.sport })

  // Teams go by position: the first competitor is home, the second away. Without an event both are
  // undefined.
  return {
    sportlineEventLocation: location,
    redirectToSportlineItem: openPage,
    isLiveSportEvent: isLive,
    matchProgress,
    stage,
    totalScore,
    scoreDetailsLine,
    date,
    time,
    homeTeam: computed(() => toValue(sportlineEvent)?.competitors[0]),
    awayTeam: computed(() => toValue(sportlineEvent)?.competitors[1]),
    primaryMarket,
    backgroundColor,
    isTimeReversedIndicatorAvailable: toRef(() => settings.isTimeReversedIndicatorAvailable),
    isNoMarketsBlockedBtnEnabled: toRef(() => settings.isNoMarketsBlockedBtnEnabled),
  }
}
