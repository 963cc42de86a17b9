/*
 * Turns a currency code into the sign shown beside an amount, by a lookup in one fixed table. A
 * code without an entry is logged as a warning and comes back unchanged, so the caller has text to
 * show either way.
 */
import { logger } from '@/kernel/logging/logger'
import { bonusCurrency, Currency } from './Currency'

/**
 * The value type admits undefined, so that the compiler makes a lookup with an arbitrary string
 * allow for a miss. Several codes share one sign, "$" above all, so a sign cannot be turned back
 * into its code.
 */
const signs: Readonly<Record<string, string | undefined>> = {
  [Currency.EUR]: '€',
  [Currency.RUB]: '₽',
  [Currency.USD]: '$',
  [Currency.ARS]: '$',
  [Currency.MXN]: '$',
  [Currency.CLP]: '$',
  [Currency.UYU]: '$',
  [Currency.COP]: '$',
  [Currency.HKD]: '$',
  [Currency.CAD]: '$',
  [Currency.KZT]: '₸',
  [Currency.UAH]: '₴',
  [Currency.PLN]: 'zł',
  [Currency.GBP]: '£',
  [Currency.SEK]: 'kr',
  [Currency.NOK]: 'kr',
  [Currency.DKK]: 'kr',
  [Currency.BYN]: 'руб',
  [Currency.TRY]: '₺',
  [Currency.BRL]: 'R$',
  [Currency.PEN]: 'S/',
  [Currency.CZK]: 'Kč',
  [Currency.BSF]: 'B$',
  [Currency.CNY]: '¥',
  [Currency.JPY]: '¥',
  [Currency.TWD]: 'NT$',
  [Currency.INR]: '₹',
  [Currency.BTC]: '₿',
  [Currency.LTC]: 'Ł',
  [Currency.ETH]: 'Ξ',
  [Currency.AZN]: '₼',
  [Currency.UZS]: 'UZS',
  [Currency.TJS]: 'SM',
  [Currency.KGS]: 'с',
  [Currency.TMT]: 'T',
  [Currency.MDL]: 'L',
  [Currency.AUD]: 'A$',
  [Currency.NZD]: 'NZ$',
  [Currency.VND]: 'đ',
  [Currency.THB]: '฿',
  [Currency.TZS]: 'TZS',
  [Currency.KES]: 'KES',
  [Currency.USDT]: 'USDT',
  [Currency.USDC]: 'USDC',
  [Currency.KHQ]: bonusCurrency,
  [Currency.KCC]: bonusCurrency,
  XP: bonusCurrency,
  [bonusCurrency]: bonusCurrency,
}

/** The currency's sign, or its code when it has none. */
export function getCurrencySymbol(code: string): string {
  const sign = signs[code]
  if (!sign) logger.warn(`getCurrencySymbol: unexpected currency value: ${code}`)
  return sign ?? code
}
