/*
 * Checks at run time that a wallet has the fields that its type promises, from tables with one
 * entry for each field. The wider table spreads the narrower one, so a wallet that passes
 * `isBonus` meets the base rules too.
 */
import type { BaseBonus, Bonus } from '@/api/types/bonuses/bonuses'
import { isBoolean, isNullOrUndefined, isNumber, isString } from '@/kernel/guards/guards'
import { bindIsValidInterface, type FieldTable } from '@/kernel/guards/recordGuards'

/**
 * The checks in a list are alternatives, as no value is both null and a string.
 */
const optionalText = [isNullOrUndefined, isString]
const optionalNumber = [isNullOrUndefined, isNumber]

const baseFields: FieldTable<BaseBonus> = {
  category: isString,
  currency: optionalText,
  progress: optionalNumber,
  state: optionalText,
  walletBalanceNumber: optionalNumber,
  widgetName: optionalText,
  campaignId: optionalNumber,
}

export const isBaseBonus = bindIsValidInterface<BaseBonus>(baseFields)

export const isBonus = bindIsValidInterface<Bonus>({
  ...baseFields,
  amountNumber: isNumber,
  availableAmountNumber: isNumber,
  requiredAmountNumber: isNumber,
  expiredTimestamp: isNumber,
  bonusId: isNumber,
  isExpired: isBoolean,
  campaignName: optionalText,
  expiredAt: optionalText,
  expiringThrough: optionalText,
  actionUrl: optionalText,
  categoryId: optionalText,
  maxBonusReleaseLimit: optionalNumber,
})
