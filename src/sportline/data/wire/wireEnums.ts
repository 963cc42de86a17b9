/*
 * Lists the words that the line's answers use for states, phases, selections and sides, and binds
 * a guard to each list. The guards take unknown data from the wire to the enum's type, so a value
 * missing from an enum is refused by its guard.
 */
import { MarketTypeTag } from '@/api/enums/sportline'
import { bindIsEnumValueType } from '@/kernel/guards/enumGuards'

export enum BetlineSportEventStatus {
  OPEN = 'OPEN',
  SUSPENDED = 'SUSPENDED',
  CLOSED = 'CLOSED',
  PASSIVATED = 'PASSIVATED',
  DISABLED = 'DISABLED',
}

export enum BetlineMatchPhase {
  PreGame = 'PRE_GAME',
  InPlay = 'IN_PLAY',
  GameAbandoned = 'GAME_ABANDONED',
  BreakInPlay = 'BREAK_IN_PLAY',
  Overtime = 'OVERTIME',
  PostGame = 'POST_GAME',
}

export enum BetlineSelectionTag {
  YES = 'YES',
  NO = 'NO',
  UNDER = 'UNDER',
  OVER = 'OVER',
  ODD = 'ODD',
  EVEN = 'EVEN',
  HOME = 'HOME',
  DRAW = 'DRAW',
  AWAY = 'AWAY',
  NEITHER = 'NEITHER',
  BOTH = 'BOTH',
  COMPETITOR = 'COMPETITOR',
  RANGE = 'RANGE',
  SCORE = 'SCORE',
  OTHER = 'OTHER',
  HOMEDRAW = 'HOMEDRAW',
  HOMEAWAY = 'HOMEAWAY',
  DRAWAWAY = 'DRAWAWAY',
}

/**
 * The member names differ from the wire's words: Host stands for 'HOME' and Guest for 'AWAY'.
 */
export enum CompetitorType {
  Host = 'HOME',
  Guest = 'AWAY',
}

/** The line tags its market types as the query schema does. */
export const BetlineMarketTypeTag = MarketTypeTag
/**
 * The constant above carries just the value; this alias lets the same name be used in type
 * positions too.
 */
export type BetlineMarketTypeTag = MarketTypeTag

export const isBetlineSportEventStatus = bindIsEnumValueType(BetlineSportEventStatus)
export const isBetlineMatchPhase = bindIsEnumValueType(BetlineMatchPhase)
export const isBetlineSelectionTag = bindIsEnumValueType(BetlineSelectionTag)
export const isBetlineMarketTypeTag = bindIsEnumValueType(BetlineMarketTypeTag)
export const isCompetitorType = bindIsEnumValueType(CompetitorType)
