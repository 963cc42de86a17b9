/*
 * Turns the query of the current route into values that the page lays over those of its store. A
 * forced day is expanded into a whole list of made-up packs around it: closed before it, active on
 * it, upcoming after it. A field left `undefined` forces nothing, so readers can fall back with
 * `??`.
 */
import { computed } from 'vue'
import type { LocationQuery } from 'vue-router'
import { PackListState } from '@/api/enums/bonusGames'
import type { AdventPack } from '@/api/types/gamification/packs'
import { isString } from '@/kernel/guards/guards'
import { DAY_MS } from '@/kernel/time/durations'
import { useAppRouter } from '@/routing/useAppRouter'
import { AdventMapViewState } from './AdventMapViewState'

export interface DevOverride {
  forcedViewState?: AdventMapViewState
  forcedIsBeforeStart?: boolean
  forcedFestivalDate?: number
  forcedPacks?: AdventPack[]
  isGameFast?: boolean
}

/** Switch it on to steer the page by its query, as in "?advent-view=map&advent-day=12&advent-game=fast". */
const isDevOverrideAvailable = false

const DEV_CAMPAIGN_START = /* @__PURE__ */ Date.parse('2026-12-01T00:00:00+03:00')
const DEV_TOTAL_DAYS = 31
const DEV_PAST_PATTERN_LENGTH = 4

/** The past days go through all four pairs of the two flags. */
function getPastPackFlags(day: number) {
  // Day 4 has place 0 and is collected but not calculated, day 5 is both, day 6 is neither, and
  // day 7 is only calculated.
  const place = day % DEV_PAST_PATTERN_LENGTH
  return { collected: place < 2, calculated: place % 2 === 1 }
}

function buildDevPack(dayNumber: number, today: number, isTodayCollected: boolean): AdventPack {
  const startedAt = DEV_CAMPAIGN_START + (dayNumber - 1) * DAY_MS
  // Day 1 starts at midnight at +03:00, which is 21:00 UTC, so this string carries the calendar
  // date before the local one.
  const day = new Date(startedAt).toISOString()
  const pack = { dayNumber, day, startedAt, closedAt: startedAt + DAY_MS, visualDetails: { text: '' }, rewards: [] }
  if (dayNumber < today) return { ...pack, state: PackListState.CLOSED, ...getPastPackFlags(dayNumber) }
  if (dayNumber > today) return { ...pack, state: PackListState.UPCOMING, collected: false, calculated: false }
  return { ...pack, state: PackListState.ACTIVE, collected: isTodayCollected, calculated: isTodayCollected }
}

function parseDay(value: unknown): number | undefined {
  // A repeated parameter arrives as an array and gives `NaN`, which fails both comparisons below.
  // Zero is refused too, so the caller can test the day for truth.
  const day = isString(value) ? parseInt(value, 10) : NaN
  return day >= 1 && day <= DEV_TOTAL_DAYS ? day : undefined
}

export function readDevOverride(query: LocationQuery): DevOverride {
  // Only these two views can be forced; "loading" in the query is ignored.
  const forcedViewState = [AdventMapViewState.INTRO, AdventMapViewState.MAP].find(
    (view) => view === query['advent-view'],
  )
  const today = parseDay(query['advent-day'])
  const isCollected = query['advent-collected'] === '1'
  return {
    forcedViewState,
    ...(forcedViewState === AdventMapViewState.INTRO && {
      forcedIsBeforeStart: true,
      forcedFestivalDate: DEV_CAMPAIGN_START,
    }),
    forcedPacks: today
      ? Array.from({ length: DEV_TOTAL_DAYS }, (_, index) => buildDevPack(index + 1, today, isCollected))
      : undefined,
    isGameFast: query['advent-game'] === 'fast',
  }
}

export function useAdventMapDevOverride() {
  const { currentRoute } = useAppRouter()
  // With the switch off this is an empty object, and each value comes from the store.
  return computed((): DevOverride => (isDevOverrideAvailable ? readDevOverride(currentRoute.value.query) : {}))
}
