/*
 * Turns the benefits of a level into rows of a name and a value ready to show. The entries first
 * pass the field checks, and then each value is shaped by its type: a flag, a percentage, a sum of
 * money or plain text.
 */
import { BenefitType } from '@/api/enums/loyalty'
import type { VipBenefit } from '@/api/types/gamification/pathToVip'
import { isString } from '@/kernel/guards/guards'
import { keepReadable, optional } from '@/kernel/guards/readAnswer'
import { useFormatMoney } from '@/stores/money/useFormatMoney'

export interface BenefitRow {
  name: string
  /** A flag shows as a tick or a cross. */
  value: string | boolean | null
}

function getValue({ valueType, value, currency, displayAsNotAvailable }: VipBenefit): BenefitRow['value'] {
  // Comes before the type, so even a percentage of 15 shows as a cross when it is marked.
  if (displayAsNotAvailable) return false
  switch (valueType) {
    case BenefitType.BOOLEAN:
      return value === 'true'
    case BenefitType.PERCENTAGE:
      return `${value || 0}%`
    case BenefitType.AMOUNT:
      // An empty or non-numeric value would give 0 or NaN; both end as a sum of 0.
      return useFormatMoney()(Number(value) || 0, currency ? { currency } : {})
    default:
      // An empty text becomes null, which keeps "nothing to show" apart from the cross that false
      // stands for.
      return value || null
  }
}

export function parseBenefitsToListData(benefits: readonly VipBenefit[] | null | undefined): BenefitRow[] {
  const readable = keepReadable(benefits, { name: isString, value: optional(isString), currency: optional(isString) })
  return readable.map((benefit) => ({ name: benefit.name ?? '', value: getValue(benefit) }))
}
