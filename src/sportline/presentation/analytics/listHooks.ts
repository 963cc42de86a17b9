/*
 * Connects the senders of list reports to the components that trigger them. Each hook is a pair: a
 * page provides the handler, and the rows, cards and headlines below inject it and call it without
 * knowing the page. The page thereby sets the label, while the component supplies the event or
 * league. The event link does one thing more: it leaves a source label in a store for the page
 * that opens next.
 */
import type { BetAddLabel } from '@/slip/core/analytics/addSource'
import { defineAnalyticsHook, requiringEvent } from './defineAnalyticsHook'
import type { EventData, LeagueData } from './gtmFields'
import {
  sendChangeFavoriteEventState,
  sendChangeFavoriteLeagueState,
  sendClickEventDetailsLink,
  sendClickLeagueDetailsLink,
  sendMarketColumnSwipe,
  sendMoreRunnersClick,
  sendSelectHandicapValue,
} from './listEvents'
import { useSportlineEventDetailsSourceStore } from './sourceStores'

// The handlers that a page gives to the rows, cards and headlines of its lists.

const eventLink = defineAnalyticsHook<[event: EventData]>(
  'sportline-analytics-event-details-link-click',
  'Event details link click',
)
export const useInjectEventDetailsLinkClickAnalytics = () => eventLink.inject()

/** `pendingSourceLabel` marks the bets that are added on the page that the link opens. */
export function useProvideEventDetailsLinkClickAnalytics(label: string, pendingSourceLabel?: BetAddLabel): void {
  eventLink.provide((event) => {
    // The report does not depend on the pending label, which concerns only bets added after the
    // route has changed.
    sendClickEventDetailsLink(event, label)
    // Must run before the route changes, since the store uses the label at the next change.
    // Undefined is passed on too, and so clears a label left by an earlier click.
    useSportlineEventDetailsSourceStore().setPendingSourceLabel(pendingSourceLabel)
  })
}

/**
 * Exported because the inject side of this hook lives in pageHooks.ts.
 */
export const leagueLink = defineAnalyticsHook<[league: LeagueData, scheduled?: string]>(
  'sportline-analytics-league-details-link-click',
  'League details link click',
)

export function useProvideLeagueDetailsLinkClickAnalytics(label: string): void {
  // The label is fixed when the page provides the handler, while the schedule comes with each
  // click.
  leagueLink.provide((league, scheduled) => sendClickLeagueDetailsLink(league, { label, scheduled }))
}

/**
 * Exported so that pageHooks.ts can provide an empty handler for pages that do not report these
 * toggles.
 */
export const favoriteEvent = defineAnalyticsHook<[{ sportlineEvent: EventData; isFavorite: boolean; label?: string }]>(
  'sportline-analytics-toggle-favorite-event',
  'Toggle event favorite state',
)
export const useInjectToggleFavoriteEventAnalytics = () => favoriteEvent.inject()

export function useProvideToggleFavoriteEventAnalytics(pageLabel?: string): void {
  favoriteEvent.provide(({ sportlineEvent, isFavorite, label }) => {
    // A missing event is skipped without a log entry. The label of the component goes first, then
    // that of the page; if both are undefined, the sender falls back to 'List'.
    if (sportlineEvent) sendChangeFavoriteEventState(sportlineEvent, isFavorite, label ?? pageLabel)
  })
}

const favoriteLeague = defineAnalyticsHook<[league: LeagueData, isFavorite: boolean]>(
  'sportline-analytics-toggle-favorite-league',
  'Toggle league favorite state',
)
export const useInjectToggleFavoriteLeagueAnalytics = () => favoriteLeague.inject()

export function useProvideToggleFavoriteLeagueAnalytics(label?: string): void {
  // An undefined label reaches the sender as undefined, so its default 'List' applies.
  favoriteLeague.provide((league, isFavorite) => sendChangeFavoriteLeagueState(league, isFavorite, label))
}

const moreRunners = defineAnalyticsHook<[event: EventData]>(
  'sportline-analytics-more-runners-click',
  'More runners click',
)
export const useInjectSendMoreRunnersClickAnalytics = () => moreRunners.inject()

export function useProvideSendMoreRunnersClickAnalytics(): void {
  // The event type admits null and undefined, so the sender is wrapped with requiringEvent and not
  // provided directly.
  moreRunners.provide(requiringEvent('more runners click', sendMoreRunnersClick))
}

/**
 * Defined without the second, readable text that the hooks above pass.
 */
const columnSwipe = defineAnalyticsHook<[event: EventData]>('sportline-analytics-market-column-swipe')

export function useProvideMarketColumnSwipeAnalytics(): void {
  columnSwipe.provide(requiringEvent('market column swipe', sendMarketColumnSwipe))
}

const handicapValue = defineAnalyticsHook<[event: EventData]>('sportline-analytics-select-handicap-value')

export function useProvideSelectHandicapValueAnalytics(): void {
  handicapValue.provide(requiringEvent('select handicap value', sendSelectHandicapValue))
}
