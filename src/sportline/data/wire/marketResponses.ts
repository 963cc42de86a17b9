/*
 * Describes the markets of an event with their runners, and checks both. A runner names its cell
 * in the market's grid by row and column, and the guards cap these positions as well as the column
 * count before a grid is laid out from them. One bad runner fails its market. Fields outside the
 * checked interfaces pass through untested.
 */
import {
  type Guard,
  isBoolean,
  isNumber,
  isOptionalBoolean,
  isOptionalString,
  isString,
  isUndefined,
} from '@/kernel/guards/guards'
import { bindIsArrayOf } from '@/kernel/guards/listGuards'
import { bindIsValidInterface, isObjectValues } from '@/kernel/guards/recordGuards'
import { type BetlineMarketTypeTag, type BetlineSelectionTag, isBetlineSelectionTag } from './wireEnums'

interface CheckedRunnerFields {
  id: number
  name: string
  shortName?: string
  open: boolean
  /** Row in the market's grid. */
  r: number
  /** Column in the market's grid. */
  c: number
  tags?: BetlineSelectionTag[]
  /** Decimal odds. */
  price: number
  /**
   * Text, not a number: a handicap sent as 1 fails the runner.
   */
  handicap?: string
}

export interface CoreMarketRunnerResponse extends CheckedRunnerFields {
  /** The odds as shown, in the format that the request asked for. */
  priceStr?: string
}

/**
 * Names are free, but a value must be text or a number; { total: true } is refused.
 */
export type MarketSpecifiersResponse = Record<string, string | number>

interface CheckedMarketFields {
  id: number
  marketTypeId: number
  name: string
  runners: CoreMarketRunnerResponse[]
  open: boolean
  primary: boolean
  /** Columns of the runner grid. */
  cols: number
  /** In column order. */
  selectionTypes?: BetlineSelectionTag[]
  handicap?: string
  hasZeroMargin?: boolean
  specifiers?: MarketSpecifiersResponse
}

/**
 * The fields added here are not covered by the guard, so their types are only a promise.
 */
export interface CoreMarketResponse extends CheckedMarketFields {
  isMainMarket?: boolean
  groupName?: string
  groupItemName?: string
  typeTag?: BetlineMarketTypeTag
  earlyPayout?: boolean
}

// A grid is laid out cell by cell, so its size has limits, far beyond any real market.
const MAX_COLUMNS = 100
const MAX_ROWS = 10_000
/**
 * The limit itself is allowed: 100 passes and 101 fails. NaN and Infinity fail too, because
 * neither is less than or equal to the limit.
 */
const isColumnNumber = (value: unknown): value is number => typeof value === 'number' && value <= MAX_COLUMNS
/**
 * Rows may go much further than columns: 10000 passes and 10001 fails.
 */
const isRowNumber = (value: unknown): value is number => typeof value === 'number' && value <= MAX_ROWS

/**
 * Shared by a runner's tags and a market's selectionTypes. The list may be missing, but one
 * unknown tag in it is enough to fail.
 */
const optionalSelectionTags = [isUndefined, bindIsArrayOf(isBetlineSelectionTag)]
const specifierValueGuards = [isString, isNumber]

export const isCoreMarketRunnerResponse: Guard<CoreMarketRunnerResponse> = bindIsValidInterface<CheckedRunnerFields>({
  id: isNumber,
  name: isString,
  shortName: isOptionalString,
  open: isBoolean,
  r: isRowNumber,
  c: isColumnNumber,
  tags: optionalSelectionTags,
  price: isNumber,
  handicap: isOptionalString,
})

/**
 * Tests the values and leaves the keys alone, so a new specifier name needs no change here.
 */
export function isMarketSpecifiersResponse(value: unknown): value is MarketSpecifiersResponse {
  return isObjectValues(specifierValueGuards, value)
}

/**
 * The column count goes through the same guard as a runner's column, so both obey one limit.
 */
export const isCoreMarketResponse: Guard<CoreMarketResponse> = bindIsValidInterface<CheckedMarketFields>({
  id: isNumber,
  marketTypeId: isNumber,
  name: isString,
  runners: bindIsArrayOf(isCoreMarketRunnerResponse),
  open: isBoolean,
  primary: isBoolean,
  cols: isColumnNumber,
  selectionTypes: optionalSelectionTags,
  handicap: isOptionalString,
  hasZeroMargin: isOptionalBoolean,
  specifiers: [isUndefined, isMarketSpecifiersResponse],
})
