/*
 * Holds the fallback layout of the odds columns by sport family, with headings to match. The table
 * is keyed by family in lower case, and a family that is not listed gives undefined, so readers
 * need an answer for that case.
 */
import { MarketTypeSign } from './market'
import type { FamilyEntries, FamilyTable } from './SportFamily'

export interface DefaultMarketColumns {
  /**
   * Also the key into the headings below: 3 leads to "1", "X", "2" and 2 leads to "1", "2".
   */
  size: 2 | 3
  sign: MarketTypeSign
}

/**
 * Families share these two objects, so changing one in place would change every family that uses
 * it.
 */
const withDraw: DefaultMarketColumns = { size: 3, sign: MarketTypeSign.HomeDrawAway }
const withoutDraw: DefaultMarketColumns = { size: 2, sign: MarketTypeSign.HomeAway }

/** The odds columns of a list row, for when the sport's markets do not tell. */
export const defaultSportsMarketColumns: FamilyTable<DefaultMarketColumns> = {
  soccer: withDraw,
  icehockey: withDraw,
  handball: withDraw,
  floorball: withDraw,
  futsal: withDraw,
  waterpolo: withDraw,
  rugbyleague: withDraw,
  tennis: withoutDraw,
  badminton: withoutDraw,
  curling: withoutDraw,
  basketball: withoutDraw,
  volleyball: withoutDraw,
  tabletennis: withoutDraw,
  snooker: withoutDraw,
  beachvolleyball: withoutDraw,
  baseball: withoutDraw,
  darts: withoutDraw,
  squash: withoutDraw,
  cricket: withoutDraw,
  bowls: withoutDraw,
  esport: withoutDraw,
  rugby: withoutDraw,
  golf: withoutDraw,
  cycling: withoutDraw,
  alpineskiing: withoutDraw,
  bandy: withoutDraw,
  beachsoccer: withoutDraw,
  biathlon: withoutDraw,
  boxing: withoutDraw,
  equestrian: withoutDraw,
  motorsport: withoutDraw,
  sailing: withoutDraw,
  skijumping: withoutDraw,
  australianrules: withoutDraw,
  specials: withoutDraw,
} satisfies FamilyEntries<DefaultMarketColumns>

/** Column headings by the number of columns. */
export const defaultMarketColumnsNames: Readonly<Partial<Record<number, readonly string[]>>> = {
  2: ['1', '2'],
  3: ['1', 'X', '2'],
}
