/*
 * Binds the pure `formatMoney` to the currency store and the site configuration, so that
 * components pass just an amount and options. Loyalty points go through the same formatter with
 * defaults of their own.
 */
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { bonusCurrency } from './Currency'
import { formatMoney, type FormatMoneyOptions } from './formatMoney'
import { useCurrencyStore } from './useCurrencyStore'

export type MoneyFormatter = (value: number, options?: FormatMoneyOptions) => string

/** Formats an amount in the current currency, or in the one that the options name. */
export function useFormatMoney(): MoneyFormatter {
  const currencyStore = useCurrencyStore()
  const siteConfig = useSiteConfigStore()

  // The stores' fields are read at each call, so a formatter that is kept follows later changes.
  return (value, options = {}) =>
    formatMoney(value, options, {
      currency: currencyStore.currency,
      locale: currencyStore.currencyLocale,
      hasPointsDecimals: siteConfig.isLoyaltyPointsDecimalEnabled === true,
      allowsShortNumbers: siteConfig.isFormatMoneyShortNumbersEnabled === true,
    })
}

export function useFormatLoyaltyPoints(): (points?: number | null, options?: FormatMoneyOptions) => string {
  const format = useFormatMoney()
  const defaults = { currency: bonusCurrency, useGrouping: false, minimumFractionDigits: 0, maximumFractionDigits: 2 }
  // Missing points count as 0, and the caller's options win over the defaults.
  return (points, options) => format(points || 0, { ...defaults, ...options })
}
