/*
 * Describes the arguments of the line's requests as types alone, so nothing here is checked or
 * filled in at run time. The shapes grow by extension: the silent switch is the root, the line
 * options add to it, and the single requests add their ids, filters and change tags. An option
 * added to LineInput therefore reaches the inputs built on it, apart from those that pick or omit
 * fields.
 */
import type { BetlineFlag, BetlineOrder, BetlineType } from './betline'

type Id = string | number

export interface SilentInput {
  /** A failure is not shown to the customer. */
  silent?: boolean
}

export interface LineInput extends SilentInput {
  /** The catalogue's change tag. */
  ctag?: string | null
  curLang?: string
  flags?: readonly BetlineFlag[]
  /** Asks for live outrights too. */
  LMCE?: boolean
}

/** Bounds of the kick-off time: time stamps, or minutes from now. A 0 is a bound too. */
export interface KickoffWindow {
  from?: number | null
  to?: number | null
}

export interface GetEventsInput extends LineInput, KickoffWindow {
  betline: BetlineType
  regionId?: Id | null
  leagueId?: Id | null
  sportId?: Id | null
  sportFamily?: string | null
  limit?: number
  hideClosed?: boolean
  favorite?: boolean
  favoriteLeagues?: boolean
  login?: string
  zeroMarginMarkets?: boolean
  order?: BetlineOrder
}

/**
 * Takes every filter of GetEventsInput, so one filter object can serve the full request and, with
 * a vtag added, the request for changes.
 */
export interface GetChangesInput extends GetEventsInput {
  vtag?: string | null
}

/**
 * Leaves out curLang, and GetRelatedEventsInput inherits that omission.
 */
export interface GetEventInput extends Omit<LineInput, 'curLang'> {
  betline: BetlineType
  eventId: Id
}

export interface GetRelatedEventsInput extends GetEventInput {
  vtag?: string | null
  hideClosed?: boolean
}

export interface GetSportsInput extends LineInput, KickoffWindow {
  betlines?: readonly BetlineType[]
}

export interface SearchEventsInput extends Pick<LineInput, 'curLang' | 'flags'> {
  query: string
}

export interface HeadlineMatchesInput extends LineInput {
  hideClosed?: boolean
  merged?: boolean
}

export interface HeadlineMatchesChangesInput extends LineInput {
  hideClosed?: boolean
  inplayHeadlineVtag?: string | null
  prematchHeadlineVtag?: string | null
  allVtag?: string | null
}

export interface GetSportInput extends LineInput {
  /** Or the sport's family. */
  sportId: Id
}

export interface GetRegionInput extends LineInput {
  regionId: Id
}

export interface GetLeagueInput extends LineInput {
  leagueId: Id
}

export type GetDailyComboInput = Omit<LineInput, 'LMCE'>

export interface MatchOfTheDayInput extends SilentInput {
  limit?: number
  flags?: readonly BetlineFlag[]
}
