/*
 * Hands analytics handlers from an event or league page to the components below it. The page calls
 * a `useProvide` function during setup, a component calls the matching `useInject` one, and a
 * click then runs the handler, which settles the id and calls a sender. The hooks that name a
 * subject warn when a handler is called outside a provider.
 */
import { toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { defineAnalyticsHook, requiringEvent } from './defineAnalyticsHook'
import {
  sendChangeFavoriteMarketState,
  sendEventStatisticsClick,
  sendEventStatisticsExpandClick,
  sendEventToolbarClick,
  sendLeagueStatisticsExpandClick,
  sendLeagueSwitcherClick,
  sendMarketTabsClick,
} from './detailsEvents'
import type { EventData, LeagueData } from './gtmFields'

// The handlers that the page of an event or a league gives to its parts. Ids are read when a handler runs.

interface PageEvent {
  /**
   * May be a plain value, a ref or a getter, since `toValue` unwraps all three. An id that arrives
   * or changes after setup is therefore still picked up by the next click.
   */
  sportlineEventId?: OptionalSource<string>
}

const statistics = defineAnalyticsHook<[event: EventData]>(
  'sportline-analytics-event-statistics-click',
  'Event statistics click',
)
export const useInjectSendEventStatisticsClickAnalytics = () => statistics.inject()

export function useProvideSendEventStatisticsClickAnalytics(): void {
  // The event comes from the calling component, so an empty one is possible; it leads to a warning
  // and the sender is not called.
  statistics.provide(requiringEvent('event statistics click', sendEventStatisticsClick))
}

const statisticsExpand = defineAnalyticsHook<[{ clickText: string }]>(
  'sportline-analytics-statistics-expand-click',
  'Statistics expand click',
)
export const useInjectSendStatisticsExpandClickAnalytics = () => statisticsExpand.inject()

export function useProvideSendStatisticsExpandClickAnalytics(
  page: PageEvent & { leagueId?: OptionalSource<string> },
): void {
  // One control serves both kinds of page, and the event goes first: with an event id and a league
  // id the event's statistics are reported, with a league id alone the league's. With neither,
  // nothing is sent or logged.
  statisticsExpand.provide((click) => {
    const eventId = toValue(page.sportlineEventId)
    const leagueId = toValue(page.leagueId)
    if (eventId) sendEventStatisticsExpandClick(eventId, click)
    else if (leagueId) sendLeagueStatisticsExpandClick(leagueId, click)
  })
}

// The event page offers it, but the phone's layouts have no such toolbar.
const toolbar = defineAnalyticsHook<[]>('sportline-analytics-event-toolbar-click')

export function useProvideSendEventToolbarClickAnalytics(page: PageEvent): void {
  toolbar.provide(() => {
    const eventId = toValue(page.sportlineEventId)
    // Until the page knows its event, a click is passed over without a warning.
    if (eventId) sendEventToolbarClick(eventId)
  })
}

const leagueSwitcher = defineAnalyticsHook<[{ leagueData: LeagueData; clickText: string }]>(
  'sportline-analytics-league-switcher-click',
  'League switcher click',
)
export const useInjectLeagueSwitcherClickAnalytics = () => leagueSwitcher.inject()

export function useProvideLeagueSwitcherClickAnalytics(): void {
  // The league comes with each click, so the provider needs no page and one handler can serve
  // several leagues.
  leagueSwitcher.provide(({ leagueData, clickText }) => sendLeagueSwitcherClick(leagueData, { clickText }))
}

const marketTabs = defineAnalyticsHook<[{ clickText: string; sportlineEventId?: string | null }]>(
  'sportline-analytics-market-tabs-click',
  'Market tabs click',
)
export const useInjectSendMarketTabsClickAnalytics = () => marketTabs.inject()

export function useProvideSendMarketTabsClickAnalytics(page?: PageEvent): void {
  marketTabs.provide(({ clickText, sportlineEventId }) => {
    // The page's own event takes precedence over the one that the component names. `||` also skips
    // an empty id, so page '' and component '5' report event 5, and without a page the component's
    // id is the only source.
    const eventId = toValue(page?.sportlineEventId) || sportlineEventId
    if (eventId) sendMarketTabsClick(eventId, { clickText })
  })
}

const favoriteMarket = defineAnalyticsHook<[event: EventData, marketName: string, isFavorite: boolean]>(
  'sportline-analytics-toggle-favorite-market',
  'Toggle market favorite state',
)
export const useInjectToggleFavoriteMarketAnalytics = () => favoriteMarket.inject()

export function useProvideToggleFavoriteMarketAnalytics(): void {
  // The sender is the handler itself, so the hook's argument list has to keep the sender's order:
  // event, market name, state.
  favoriteMarket.provide(sendChangeFavoriteMarketState)
}
