import { formatMoney } from '@/stores/money/formatMoney'
import type { Customer } from './customers'

/** An amount of the customer's money in a message, written as the app writes it. */
export function writeMoney({ wallet }: Customer, amount: number): string {
  const settings = { currency: wallet.currency, locale: 'en-US', hasPointsDecimals: false, allowsShortNumbers: false }
  return formatMoney(amount, {}, settings)
}
