import { inject, type InjectionKey, provide } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { SportDateTimeFilter } from '@/sportline/data/model/dateTimeFilter'
import { defineAnalyticsHook } from './defineAnalyticsHook'
import { sendAllComboClick } from './allComboEvents'
import { leagueLink, favoriteEvent } from './listHooks'

export const useInjectLeagueDetailsLinkClickAnalytics = () => leagueLink.inject()

/** For a page that does not report the stars of its events, so that they do not warn of a missing handler. */
export const useLeaveEventStarsUnreported = () => favoriteEvent.provide(() => {})

const allCombo = defineAnalyticsHook<[{ sportlineEventId: string; betline: string; clickText: string }]>(
  'sportline-analytics-all-combo-click',
  'All combo click',
)
export const useInjectAllComboClickAnalytics = () => allCombo.inject()

export function useProvideAllComboClickAnalytics(): void {
  allCombo.provide(({ sportlineEventId, ...click }) => sendAllComboClick(sportlineEventId, click))
}

/** What the markets drop-down reports about the page that it is on. */
export interface MarketSortingAnalyticsData {
  dateTimeFilter: OptionalSource<SportDateTimeFilter>
}

const marketSortingKey: InjectionKey<MarketSortingAnalyticsData> = Symbol('sportline-market-sorting-analytics-data')
export const useInjectSportlineMarketSortingAnalyticsData = () => inject(marketSortingKey, undefined)

export function useProvideSportlineMarketSortingAnalyticsData(data: MarketSortingAnalyticsData): void {
  provide(marketSortingKey, data)
}
