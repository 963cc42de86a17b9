/*
 * Turns the raw fields of affiliate operations into the texts shown in lists: type names, dates
 * and amounts.
 */
import { OperationTypeMappingType } from '@/api/enums/referral'
import type { AffiliateOperation } from '@/api/types/gamification/affiliate'
import { DateTime } from '@/kernel/time/DateTime'
import type { TranslationFunction } from '@/stores/i18n/translator'

/**
 * Keyed by unknown so that a type id outside the enum can be looked up too.
 */
const TYPE_NAMES = new Map<unknown, string>([
  [OperationTypeMappingType.BetId, 'TOVU_AFFILIATE_OPERATION_TYPE_BET'],
  [OperationTypeMappingType.PartnerId, 'TOVU_AFFILIATE_OPERATION_TYPE_PARTNER'],
  [OperationTypeMappingType.SportBonusWithdrawalId, 'JAVA_AHI_AFFPBONUSCHARGE'],
  [OperationTypeMappingType.AdminFeeId, 'JAVA_AHI_AFF_ADMIN_FEE'],
])

export function mapOperationTypeId(translate: TranslationFunction, typeId: AffiliateOperation['typeId']): string {
  const key = TYPE_NAMES.get(typeId)
  // An unlisted type gets a fixed English text, which is not translated.
  return key ? translate(key) : 'Unexpected operation type'
}

/**
 * The API counts in seconds and DateTime in milliseconds, so 1700000000 becomes 1700000000000.
 */
export const mapOperationDateTime = (seconds: number) => DateTime.withTimeStamp(seconds * 1000).toDateTime()

/**
 * Null, undefined and 0 all give an empty text.
 */
export const getAffiliateFullTimeFormat = (seconds?: number | null) => (seconds ? mapOperationDateTime(seconds) : '')

export const mapZeroToEmptyString = (value?: number | null) => (value ? String(value) : '')

/**
 * Two decimals throughout, so 12.5 becomes "12.50".
 */
export const mapOperationBalance = (value: number) => value.toFixed(2)
