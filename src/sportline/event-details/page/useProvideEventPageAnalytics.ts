/*
 * Sets up in one call the analytics handlers of the event page, both those that belong to the
 * details and those that lists of events share. It returns nothing; its whole effect lies in the
 * calls it makes.
 */
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import {
  useProvideSendEventStatisticsClickAnalytics,
  useProvideSendEventToolbarClickAnalytics,
  useProvideSendMarketTabsClickAnalytics,
  useProvideSendStatisticsExpandClickAnalytics,
  useProvideToggleFavoriteMarketAnalytics,
} from '@/sportline/presentation/analytics/detailsHooks'
import { similarClickEventDetailsLinkGTMEventLabel } from '@/sportline/presentation/analytics/pageGtmTexts'
import {
  useProvideEventDetailsLinkClickAnalytics,
  useProvideMarketColumnSwipeAnalytics,
  useProvideSelectHandicapValueAnalytics,
  useProvideSendMoreRunnersClickAnalytics,
  useProvideToggleFavoriteEventAnalytics,
} from '@/sportline/presentation/analytics/listHooks'

/** Gives the parts of the event page all the handlers that they report through. */
export function useProvideEventPageAnalytics(sportlineEventId: OptionalSource<string>): void {
  useProvideMarketColumnSwipeAnalytics()
  useProvideSelectHandicapValueAnalytics()
  // The label is what sets clicks on event links apart here: on this page they are reported as
  // clicks on similar events.
  useProvideEventDetailsLinkClickAnalytics(similarClickEventDetailsLinkGTMEventLabel)
  useProvideToggleFavoriteMarketAnalytics()
  useProvideToggleFavoriteEventAnalytics()
  useProvideSendEventStatisticsClickAnalytics()
  // This handler and the next two take the event's id as a source, not as a value read now, so the
  // id may still be missing when they are set up.
  useProvideSendStatisticsExpandClickAnalytics({ sportlineEventId })
  useProvideSendEventToolbarClickAnalytics({ sportlineEventId })
  useProvideSendMarketTabsClickAnalytics({ sportlineEventId })
  useProvideSendMoreRunnersClickAnalytics()
}
