/*
 * Checks how a sport transition and its reference become a location, and that a pair which does
 * not fit gives a warning and no location.
 */
import { expect, test, vi } from 'vitest'
import { TransitionRoute } from '@/api/enums/achievements'
import { logger } from '@/kernel/logging/logger'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { resolveSportLocation } from './conditionAction'

/**
 * The reference names a sport and a region but no event, so it is complete for the sport and
 * region pages and incomplete for an event page.
 */
const sport = { id: 1, urlName: 'Soccer' }
const region = { id: 11, urlName: 'northland' }

test.each([
  {
    transition: TransitionRoute.SPORTLINE_LIVE_SPORT,
    location: { name: RouteName.SPORTLINE_LIVE_EVENTS, params: { family: 'football' } },
  },
  {
    transition: TransitionRoute.SPORTLINE_REGION,
    location: { name: RouteName.SPORT_REGION, params: { id: '11', sportFamily: 'football' } },
  },
])('$transition leads to its page under the mapped family', ({ transition, location }) => {
  // The mapping turns sport 1 into 'Football', and the location carries 'football'. The sport's
  // own urlName, 'Soccer', must not show up as the family.
  expect(resolveSportLocation(transition, { sport, region }, { 1: 'Football' })).toMatchObject(location)
})

test.each([
  { transition: TransitionRoute.SPORTLINE_EVENT, warning: 'incomplete sportReference for event' },
  { transition: TransitionRoute.DEPOSIT, warning: 'unhandled transitionRoute' },
])('$transition with a reference that does not suit it only warns', ({ transition, warning }) => {
  // The stub returns undefined, which the function passes on as its own result. DEPOSIT is no
  // sport page at all, so it takes the default branch.
  const warn = vi.spyOn(logger, 'warn').mockReturnValue()
  expect(resolveSportLocation(transition, { sport, region }, {})).toBeUndefined()
  expect(warn).toHaveBeenCalledWith(`navigateToSportPage: ${warning}`, expect.anything())
})
