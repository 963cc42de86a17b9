import { formatMoney } from '@/stores/money/formatMoney'
import type { Customer } from './customers'

/** An amount of the customer's money in a message, written as the app writes it. */
export function writeMoney({ wallet }: Customer, amount: number): string {
  const settings = { currency: wallet.currency, locale: 'en-US', hasPointsDecimals: false, allowsShortNumbers: false }
  return formatMoney(amount, {}, settings)
}

/** An operator's text, with its dollars as the customer's own money: offers are worth the same figure in every currency. */
export function inMoneyOf(customer: Customer | undefined, text: string): string {
  return text.replaceAll(/\$[ \u00A0]([\d,.]*\d)/g, (written, amount: string) =>
    customer ? writeMoney(customer, Number(amount.replaceAll(',', ''))) : written.replace(' ', '\u00A0'),
  )
}
