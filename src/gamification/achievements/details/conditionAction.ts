/*
 * Decides where a customer can go to meet an achievement's condition. One half looks the
 * transition up in a table and gives a label key, a route name and parameters. The other half
 * serves conditions that carry a sport reference: it builds the parameters for the level that the
 * transition names and hands them to that level's link resolver. The details page uses the first
 * for its button and the second when that button is pressed.
 */
import type { RouteLocationRaw } from 'vue-router'
import { TransitionRoute } from '@/api/enums/achievements'
import type { AchievementDetails, SportReference } from '@/api/types/gamification/achievements'
import { logger } from '@/kernel/logging/logger'
import type { SportFamilyMapping } from '@/sportline/data/model/BuildSportOptions'
import {
  buildEventSportNavigationParams,
  buildLeagueSportNavigationParams,
  buildRegionSportNavigationParams,
  buildSportPageNavigationParams,
} from '@/sportline/data/parsing/buildNavigationParameters'
import {
  resolveLeaguePageLink,
  resolveLivePageLink,
  resolveRegionPageLink,
  resolveSportEventsDetailsPageLink,
  resolveSportsPageLink,
} from '@/sportline/presentation/links/pageLinks'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'

/**
 * Shared by the settings transitions, which lead to different pages under the same label.
 */
const PROFILE = 'TOVU_ACHIEVEMENT_DETAILS_ACTION_PROFILE'

/**
 * The key type is unknown, so a transition that is null, missing or new to this table can be
 * looked up without a cast and simply finds nothing. A transition without an entry here gets no
 * button.
 */
const ACTIONS = new Map<unknown, [labelKey: string, route: string]>([
  [TransitionRoute.LIVE_CASINO, ['TOVU_ACHIEVEMENT_DETAILS_ACTION_LIVE', CasinoRouteName.CASINO_LIVE_LOBBY]],
  [TransitionRoute.SETTINGS_MY_SUBSCRIPTIONS, [PROFILE, RouteName.CUSTOMER_SUBSCRIPTIONS]],
  [TransitionRoute.SETTINGS_PERSONAL_INFO, [PROFILE, RouteName.CUSTOMER_PERSONAL_DATA]],
  [TransitionRoute.SETTINGS_ACCOUNT_VERIFICATION, [PROFILE, RouteName.CUSTOMER_VERIFICATION]],
  [TransitionRoute.SETTINGS_PIN, [PROFILE, RouteName.PIN_CODE_PROFILE]],
  [TransitionRoute.SETTINGS_2FA, [PROFILE, RouteName.TWO_FACTOR_AUTHENTICATION]],
  [TransitionRoute.DEPOSIT, ['TOVU_ACHIEVEMENT_DETAILS_ACTION_DEPOSIT', RouteName.DEPOSITS]],
  [TransitionRoute.ALL_SLOTS, ['TOVU_ACHIEVEMENT_DETAILS_ACTION_GAMES', CasinoRouteName.CASINO_LOBBY]],
  [TransitionRoute.TOURNAMENT, ['TOVU_ACHIEVEMENT_DETAILS_ACTION_TOURNAMENTS', RouteName.TOURNAMENTS]],
  [TransitionRoute.SPECIFIC_GAME, ['TOVU_ACHIEVEMENT_DETAILS_ACTION_SPECIFIC_GAME', CasinoRouteName.CASINO_LOBBY]],
  [TransitionRoute.LOYALTY_PROGRAM, ['TOVU_ACHIEVEMENT_DETAILS_ACTION_LOYALTY', RouteName.LOYALTY_PROGRAM]],
  [TransitionRoute.COUPONS, ['TOVU_ACHIEVEMENT_DETAILS_ACTION_COUPONS', RouteName.COUPONS_STORAGE]],
  [TransitionRoute.QUICK_BETS, ['TOVU_ACHIEVEMENT_DETAILS_ACTION_QUICK_BETS', RouteName.QUICK_BETS]],
  [TransitionRoute.SPORTLINE_EVENT, ['TOVU_ACHIEVEMENT_DETAILS_ACTION_SPORTLINE_EVENT', RouteName.SPORT_EVENT_DETAILS]],
  [TransitionRoute.SPORTLINE_LEAGUE, ['TOVU_ACHIEVEMENT_DETAILS_ACTION_SPORTLINE_LEAGUE', RouteName.SPORT_LEAGUE]],
  [TransitionRoute.SPORTLINE_REGION, ['TOVU_ACHIEVEMENT_DETAILS_ACTION_SPORTLINE_REGION', RouteName.SPORT_REGION]],
  [
    TransitionRoute.SPORTLINE_SPORT,
    ['TOVU_ACHIEVEMENT_DETAILS_ACTION_SPORTLINE_SPORT', RouteName.SPORTLINE_PREMATCH_EVENTS],
  ],
  [
    TransitionRoute.SPORTLINE_LIVE_SPORT,
    ['TOVU_ACHIEVEMENT_DETAILS_ACTION_SPORTLINE_SPORT', RouteName.SPORTLINE_LIVE_EVENTS],
  ],
])

/** Where the achievement's condition can be met. */
export function findConditionAction({ transitionRoute, transitionParams }: AchievementDetails) {
  const action = ACTIONS.get(transitionRoute)
  if (!action) return undefined
  // The pairs become route parameters: a key 'urlName' with the value 'premier' gives { urlName:
  // 'premier' }. Missing parameters give an empty object, and of two pairs with the same key the
  // later one wins.
  const params = Object.fromEntries((transitionParams ?? []).map(({ key, value }) => [key, value]))
  return { labelKey: action[0], route: action[1], params }
}

/** Warns, and gives nothing, when the reference does not suit the transition. */
export function resolveSportLocation(
  transition: TransitionRoute | null | undefined,
  reference: SportReference,
  mapping: SportFamilyMapping,
): RouteLocationRaw | void {
  // The type parameter ties the builder to the resolver, so parameters built for a league cannot
  // be passed to the resolver for a region.
  function link<Parameters>(
    level: string,
    parameters: Parameters | undefined,
    resolve: (parameters: Parameters) => RouteLocationRaw,
  ) {
    // A builder gives undefined when the reference lacks what its level needs. The warning's own
    // result is returned then, so the caller gets no location and must check for that.
    return parameters
      ? resolve(parameters)
      : logger.warn(`navigateToSportPage: incomplete sportReference for ${level}`, reference)
  }

  switch (transition) {
    case TransitionRoute.SPORTLINE_EVENT:
      return link('event', buildEventSportNavigationParams(reference, mapping), resolveSportEventsDetailsPageLink)
    case TransitionRoute.SPORTLINE_LEAGUE:
      return link('league', buildLeagueSportNavigationParams(reference, mapping), resolveLeaguePageLink)
    case TransitionRoute.SPORTLINE_REGION:
      return link('region', buildRegionSportNavigationParams(reference, mapping), resolveRegionPageLink)
    // The sport and live sport pages need the same parameters and differ only in the resolver.
    case TransitionRoute.SPORTLINE_SPORT:
      return link('sport', buildSportPageNavigationParams(reference, mapping), resolveSportsPageLink)
    case TransitionRoute.SPORTLINE_LIVE_SPORT:
      return link('live sport', buildSportPageNavigationParams(reference, mapping), resolveLivePageLink)
    // Transitions that are in the table but are no sport page, such as DEPOSIT, end up here when
    // they come with a sport reference.
    default:
      return logger.warn('navigateToSportPage: unhandled transitionRoute', transition)
  }
}
