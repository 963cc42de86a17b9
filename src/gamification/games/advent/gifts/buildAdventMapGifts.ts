/*
 * Turns the map's points and the states of the days into a list of gifts, and derives from each
 * gift what a view has to decide: its text, its badge and whether it still waits to be opened.
 * Points and states are matched by their position, so both lists must run in the order of days.
 */
import { getAdventMapGiftRect, type Rect } from '@/gamification/games/advent/assets/mapGeometry'
import type { AdventMapSlotProps } from '@/gamification/games/advent/canvas/useAdventMapCanvas'
import { AdventMapGiftState } from '@/gamification/games/advent/store/dayStates'

export interface AdventMapGiftsProps extends AdventMapSlotProps {
  /** One a day. A point without one gets no gift. */
  states: readonly AdventMapGiftState[]
}

export interface AdventMapGift {
  day: number
  state: AdventMapGiftState
  isToday: boolean
  /** In map units. */
  rect: Rect
}

export const GIFT_STATE_TEXTS: Readonly<Record<AdventMapGiftState, string>> = {
  [AdventMapGiftState.TODAY]: 'TOVU_LANDING_ADVENT_MAP_GET_GIFT',
  [AdventMapGiftState.UPCOMING]: 'TOVU_LANDING_ADVENT_MAP_GIFT_UPCOMING',
  [AdventMapGiftState.COLLECTED]: 'TOVU_LANDING_ADVENT_MAP_GIFT_COLLECTED',
  [AdventMapGiftState.MISSED]: 'TOVU_LANDING_ADVENT_MAP_GIFT_MISSED',
}

export enum AdventMapGiftBadgeKind {
  TODAY = 'today',
  CLAIMED = 'claimed',
  PAST = 'past',
  UPCOMING = 'upcoming',
}

export function buildAdventMapGifts({ states, points, layout, todayDay }: AdventMapGiftsProps): AdventMapGift[] {
  return points.flatMap((point, index) => {
    const state = states[index]
    // Days count from 1, so the point at index 0 belongs to day 1. A missing state skips its gift
    // without shifting the later days.
    const day = index + 1
    return state ? [{ day, state, isToday: day === todayDay, rect: getAdventMapGiftRect(point, layout.giftBox) }] : []
  })
}

/** Today's gift, until it is collected. */
export const isWaitingGift = ({ isToday, state }: AdventMapGift) => isToday && state === AdventMapGiftState.TODAY

/**
 * The order of the checks matters. An upcoming gift is settled first, since it is not today's
 * either and would count as past. A gift collected on an earlier day is past too; CLAIMED is left
 * for one collected today.
 */
export function getBadgeKind({ state, isToday }: AdventMapGift): AdventMapGiftBadgeKind {
  if (state === AdventMapGiftState.UPCOMING) return AdventMapGiftBadgeKind.UPCOMING
  if (!isToday) return AdventMapGiftBadgeKind.PAST
  return state === AdventMapGiftState.COLLECTED ? AdventMapGiftBadgeKind.CLAIMED : AdventMapGiftBadgeKind.TODAY
}
