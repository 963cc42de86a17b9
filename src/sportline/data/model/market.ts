import type { MarketTypeTag } from '@/api/enums/sportline'
import { BetlineSelectionTag } from '@/sportline/data/wire/wireEnums'
import type { SportlineStatus } from './sportlineEnums'

export const SelectionTag = BetlineSelectionTag
export type SelectionTag = BetlineSelectionTag

/** Which outcomes a market type offers. */
export enum MarketTypeSign {
  Default = 'Default',
  HomeDrawAway = 'HomeDrawAway',
  HomeAway = 'HomeAway',
  YesNo = 'YesNo',
  UnderOver = 'UnderOver',
  OddEven = 'OddEven',
}

export enum MarketGroupStyleType {
  DEFAULT = 'DEFAULT',
  PROMO = 'PROMO',
}

/** An outcome to bet on. Its three ids name a selection in the slip. */
export interface Runner {
  eventId: string
  marketId: string
  id: string
  name: string
  shortName?: string
  /** The odds as shown. */
  value: string
  /** Decimal odds. */
  price: number
  /** Open or suspended. */
  status: SportlineStatus
  column: number
  row: number
  handicap?: string
  tags: readonly SelectionTag[]
}

export interface MarketType {
  id: string
  /** Of the market that it was taken from. */
  name: string
  columns: number
  sign: MarketTypeSign
}

export interface MarketSpecifier {
  id: string
  value: string | number
}

export interface Market {
  eventId: string
  id: string
  name: string
  type: MarketType
  marketTypeId: string
  isPrimary: boolean
  isMain: boolean
  marketSubtypeName?: string
  marketSubtypeItemName?: string
  typeTag?: MarketTypeTag
  /** Open or suspended. */
  status: SportlineStatus
  runners: readonly Runner[]
  columns: number
  handicap?: string
  hasZeroMargin: boolean
  earlyPayout?: boolean
  specifiers?: readonly MarketSpecifier[]
}

/** A tab of the event page. */
export interface SportMarketGroup {
  id: string
  name: string
  marketTypeIds: readonly string[]
  style?: { type: MarketGroupStyleType }
  specifier?: { id: string }
}

/** A column of main markets in a sport's lists. */
export interface MarketColumn {
  /** Its position, from "0". */
  id: string
  name: string
  /** Ids of the market types that may fill it, the preferred first. */
  marketsPriority: readonly string[]
}
