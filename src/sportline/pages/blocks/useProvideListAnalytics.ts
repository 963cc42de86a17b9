/*
 * Registers the analytics handlers of a list in one call, so that pages using it report alike and
 * differ only in the source label they pass for bets.
 */
import type { BetAddLabel } from '@/slip/core/analytics/addSource'
import {
  listClickEventDetailsLinkGTMEventLabel,
  listClickLeagueDetailsLinkGTMEventLabel,
} from '@/sportline/presentation/analytics/gtmTexts'
import {
  useProvideEventDetailsLinkClickAnalytics,
  useProvideLeagueDetailsLinkClickAnalytics,
  useProvideMarketColumnSwipeAnalytics,
  useProvideSelectHandicapValueAnalytics,
  useProvideSendMoreRunnersClickAnalytics,
  useProvideToggleFavoriteEventAnalytics,
  useProvideToggleFavoriteLeagueAnalytics,
} from '@/sportline/presentation/analytics/listHooks'
import { useProvideGtmSourceLabel } from '@/sportline/presentation/analytics/sourceLabels'

/** Gives a page's rows, cards and headlines all the handlers that they report through. */
export function useProvideListAnalytics(betSourceLabel: BetAddLabel): void {
  useProvideMarketColumnSwipeAnalytics()
  useProvideSelectHandicapValueAnalytics()
  // The two link hooks take the labels meant for lists, which sets these clicks apart from links
  // reported under other labels.
  useProvideLeagueDetailsLinkClickAnalytics(listClickLeagueDetailsLinkGTMEventLabel)
  useProvideEventDetailsLinkClickAnalytics(listClickEventDetailsLinkGTMEventLabel)
  useProvideToggleFavoriteLeagueAnalytics()
  useProvideToggleFavoriteEventAnalytics()
  useProvideSendMoreRunnersClickAnalytics()
  // The only value that depends on the caller; the calls above are the same for whichever page
  // uses them.
  useProvideGtmSourceLabel(betSourceLabel)
}
