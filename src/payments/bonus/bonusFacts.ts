import type { DepositBonus } from '@/api/types/finance/payments'
import type { MoneyFormatter } from '@/stores/money/useFormatMoney'
import type { ImageSource } from '@/ui-kit/images/imageSource'

/** The code of the choice of no bonus. */
export const NO_BONUS_CODE = '-1'

export function getBonusImage({ image, imgUrl }: DepositBonus): ImageSource {
  return { ...image, src: image?.src || imgUrl || '' }
}

/** Empty for a bonus without a minimum. */
export function formatMinimumDeposit({ minDepositAmount }: DepositBonus, formatMoney: MoneyFormatter): string {
  const { amount, currency } = minDepositAmount ?? {}
  return amount ? formatMoney(amount, currency ? { currency } : {}) : ''
}

/** How analytics events name a bonus. */
export function describeBonus(bonus: DepositBonus | undefined) {
  return { bonus_name: bonus?.campaignName, bonus_min_deposit: bonus?.minDepositAmount?.amount }
}
