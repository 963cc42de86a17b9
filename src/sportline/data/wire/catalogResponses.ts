/*
 * Describes the sports, regions and leagues of the wire format and checks them at run time. A
 * league may carry its region and sport in full or as bare ids, and the key count tells the two
 * apart. Field tables are built from the smallest record upwards and bound into guards, which
 * check field types. The `assertFull…` functions come later, when references are joined to
 * records, and only refuse a bare id.
 */
import {
  type Guard,
  isNull,
  isNumber,
  isObject,
  isOptionalBoolean,
  isOptionalNumber,
  isOptionalString,
  isString,
  isUndefined,
} from '@/kernel/guards/guards'
import { bindIsArrayOf, isArrayOfNumbers } from '@/kernel/guards/listGuards'
import { bindIsValidInterface, type FieldTable } from '@/kernel/guards/recordGuards'

/** Stands for a sport, region or league that the same answer has written out earlier. */
export interface ReferenceResponse {
  /**
   * The only key a reference may have. One more key of any name makes the object count as a full
   * record.
   */
  id: number
}

export interface CoreSportMarketColumnResponse {
  name: string
  /** The market type shown in the column. */
  id: number
  /** Market types that may fill the column instead, the preferred first. */
  altMarketTypeIds: number[]
  weight: number
}

export interface CoreSportMarketGroupResponse {
  id: number
  name: string
  marketTypeIds: number[]
  style?: { type?: string }
  specifier?: { specifier?: string }
}

/**
 * The part of a sport that `minimalSportFieldGuards` checks by itself. `CoreSportResponse` adds
 * the weight and the market layout.
 */
export interface MinimalWorkingSportResponse {
  id: number
  name: string
  /** Compared without regard to case. */
  family: string
  virtual?: boolean
}

export interface CoreSportResponse extends MinimalWorkingSportResponse {
  weight: number
  /**
   * Optional like `marketGroups`: a sport may come without either, so readers need a fallback for
   * undefined.
   */
  mainMarkets?: CoreSportMarketColumnResponse[]
  marketGroups?: CoreSportMarketGroupResponse[]
  /** An image address. */
  background?: string
}

export interface CoreRegionResponse {
  id: number
  name: string
  nameDefault: string
  url: string
  /** A country code, or the discipline of a cyber-sport region. */
  family?: string | null
}

/** A league apart from its sport and region, which each kind of answer places differently. */
export interface LeagueFieldsResponse {
  id: number
  name: string
  nameDefault: string
  url: string
  prematch?: number
  inplay?: number
  outright?: number
  top?: boolean
  topOrder?: number
  weight?: number
  hasZeroMarginEvents?: boolean
  logoUrl?: string
  logoSource?: string
  background?: { src?: string }
}

/**
 * Region and sport vary independently: a league may write out its region and still refer to its
 * sport by id.
 */
export interface CoreLeagueResponse extends LeagueFieldsResponse {
  region: CoreRegionResponse | ReferenceResponse
  sport: CoreSportResponse | ReferenceResponse
}

/** A league whose region and sport are written out. */
export interface ResolvedLeagueResponse extends LeagueFieldsResponse {
  /**
   * No union here, so code that takes this type can read names and weights without a lookup.
   */
  region: CoreRegionResponse
  sport: CoreSportResponse
}

/** Decoration: a wrong value here is no reason to lose a league's events. */
export type UncheckedLeagueField = 'logoUrl' | 'logoSource' | 'background'

/**
 * Stops at the first key other than `id`. The key counts, not its value: { id: 5 } gives false,
 * while { id: 5, name: undefined } gives true.
 */
function hasMoreThanId(record: object): boolean {
  for (const key in record) {
    if (key !== 'id') return true
  }
  return false
}

/**
 * Strict on purpose of the alternatives below: a damaged full record such as { id: 5, name: 7 } is
 * no reference either, so it cannot slip through as one.
 */
function isReferenceResponse(value: unknown): value is ReferenceResponse {
  return isObject(value) && isNumber(value.id) && !hasMoreThanId(value)
}

/**
 * One check under three names, since a reference does not show which kind of record it stands for.
 */
export const isCoreSportReferenceResponse = isReferenceResponse
export const isCoreRegionReferenceResponse = isReferenceResponse
export const isCoreLeagueReferenceResponse = isReferenceResponse

/** Tells a record from a reference. It checks no field: that is the guards' job. */
export function isFullResponse<Full extends ReferenceResponse>(record: Full | ReferenceResponse): record is Full {
  // { id: 5, name: 'A' } passes as any of the three kinds, so use this only on data that the
  // guards have accepted. The two tests before the key count turn away null and objects without an
  // id.
  return isObject(record) && 'id' in record && hasMoreThanId(record)
}

export const isFullCoreSportResponse = isFullResponse<CoreSportResponse>
export const isFullCoreRegionResponse = isFullResponse<CoreRegionResponse>
export const isFullCoreLeagueResponse = isFullResponse<CoreLeagueResponse>

/**
 * Returns the same object with a narrower type, no copy. `ResponseMappings` calls it for the first
 * record it meets under an id, so later references to that id do not get here.
 */
export function assertFullCoreSportResponse(record: CoreSportResponse | ReferenceResponse): CoreSportResponse {
  if (!isFullCoreSportResponse(record)) throw new Error('Sport assert failed')
  return record
}

export function assertFullCoreRegionResponse(record: CoreRegionResponse | ReferenceResponse): CoreRegionResponse {
  if (!isFullCoreRegionResponse(record)) throw new Error('Region assert failed')
  return record
}

/**
 * Looks at the league alone: its region and sport may still be references after this.
 */
export function assertFullCoreLeagueResponse(record: CoreLeagueResponse | ReferenceResponse): CoreLeagueResponse {
  if (!isFullCoreLeagueResponse(record)) throw new Error('League assert failed')
  return record
}

/**
 * All four fields are required, so a column without alternatives has to send an empty
 * `altMarketTypeIds`.
 */
export const isCoreSportMarketColumnResponse = bindIsValidInterface<CoreSportMarketColumnResponse>({
  name: isString,
  id: isNumber,
  altMarketTypeIds: isArrayOfNumbers,
  weight: isNumber,
})

/**
 * An object without `type` passes, but a `type` of another kind than string does not.
 */
export const isMarketGroupStyleResponse = bindIsValidInterface<{ type?: string }>({ type: isOptionalString })
export const isMarketGroupSpecifierResponse = bindIsValidInterface<{ specifier?: string }>({
  specifier: isOptionalString,
})

/**
 * An array of guards lists alternatives: `style` and `specifier` may be absent or must fit their
 * guard. Null fits neither.
 */
export const isCoreSportMarketGroup = bindIsValidInterface<CoreSportMarketGroupResponse>({
  id: isNumber,
  name: isString,
  marketTypeIds: isArrayOfNumbers,
  style: [isUndefined, isMarketGroupStyleResponse],
  specifier: [isUndefined, isMarketGroupSpecifierResponse],
})

/**
 * Kept as a table rather than a bound guard, so that the full sport table can spread it and both
 * stay in step.
 */
export const minimalSportFieldGuards: FieldTable<MinimalWorkingSportResponse> = {
  id: isNumber,
  name: isString,
  family: isString,
  virtual: isOptionalBoolean,
}

/**
 * `background` has no entry, so its value is not checked. One bad column or group, in contrast,
 * fails the whole sport.
 */
export const isCoreSportResponseFieldGuards: FieldTable<Omit<CoreSportResponse, 'background'>> = {
  ...minimalSportFieldGuards,
  weight: isNumber,
  mainMarkets: [isUndefined, bindIsArrayOf(isCoreSportMarketColumnResponse)],
  marketGroups: [isUndefined, bindIsArrayOf(isCoreSportMarketGroup)],
}

/**
 * The type promises a `background` string that the table does not check, so treat that field with
 * care when reading it.
 */
export const isCoreSportResponse: Guard<CoreSportResponse> =
  bindIsValidInterface<Omit<CoreSportResponse, 'background'>>(isCoreSportResponseFieldGuards)

/**
 * `family` may be a string, absent or null, while the other four fields are required.
 */
export const isCoreRegionResponseFieldGuards: FieldTable<CoreRegionResponse> = {
  id: isNumber,
  name: isString,
  nameDefault: isString,
  url: isString,
  family: [isOptionalString, isNull],
}

export const isCoreRegionResponse = bindIsValidInterface<CoreRegionResponse>(isCoreRegionResponseFieldGuards)

/**
 * Each of `region` and `sport` must be a bare id or a valid full record. A sport of { id: 2, name:
 * 'A' } fails both: it has too many keys for a reference and lacks `family` and `weight` for a
 * record. The league then fails with it.
 */
export const isCoreLeagueResponseFieldGuards: FieldTable<Omit<CoreLeagueResponse, UncheckedLeagueField>> = {
  id: isNumber,
  region: [isCoreRegionReferenceResponse, isCoreRegionResponse],
  name: isString,
  nameDefault: isString,
  sport: [isCoreSportReferenceResponse, isCoreSportResponse],
  prematch: isOptionalNumber,
  inplay: isOptionalNumber,
  outright: isOptionalNumber,
  top: isOptionalBoolean,
  topOrder: isOptionalNumber,
  weight: isOptionalNumber,
  url: isString,
  hasZeroMarginEvents: isOptionalBoolean,
}

/**
 * The unchecked fields are left out of the table but not of the type, so a league with a wrong
 * `logoUrl` still passes as a `CoreLeagueResponse`.
 */
export const isCoreLeagueResponse: Guard<CoreLeagueResponse> = bindIsValidInterface<
  Omit<CoreLeagueResponse, UncheckedLeagueField>
>(isCoreLeagueResponseFieldGuards)
