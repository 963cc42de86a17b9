import { bonusCurrency, Currency } from './Currency'
import { getCurrencySymbol } from './getCurrencySymbol'

export interface FormatMoneyOptions extends Intl.NumberFormatOptions {
  /** Counts only together with a three-letter `currency`. */
  locale?: string
  hideCurrency?: boolean
  /** From this amount on, dong and sum are shown in thousands. */
  reduceAmount?: number
  /** Compact notation, if the site allows it. */
  shortNumbers?: boolean
  /** Raise loyalty points to the next whole number instead of cutting them. */
  roundUpLoyaltyPoints?: boolean
}

/** What holds for every amount at the moment. */
export interface MoneySettings {
  currency: string
  locale: string
  hasPointsDecimals: boolean
  allowsShortNumbers: boolean
}

/** The platform takes only three-letter codes, so this one holds the sign's place for all others. */
const PLACEHOLDER_CODE = Currency.KHQ
const POINTS_LOCALE = 'en-US'
const POINTS_CURRENCIES: readonly string[] = [bonusCurrency, Currency.KCC, Currency.KHQ]
/** Locales in which a sign stands right against the number. */
const SPACE_EATING_LOCALES = ['es-ar']

// Making a formatter costs far more than using one, and the whole app needs only a handful.
const formatters = new Map<string, Intl.NumberFormat>()

function formatNumber(amount: number, locale: string, options: Intl.NumberFormatOptions = {}): string {
  const key = JSON.stringify([locale, options])
  const formatter = formatters.get(key) ?? new Intl.NumberFormat(locale, options)
  formatters.set(key, formatter)
  return formatter.format(amount)
}

export function shouldReduceMoneyAmount(amount: number, currencyCode: string, threshold = 1_000_000): boolean {
  return (currencyCode === Currency.VND || currencyCode === Currency.UZS) && amount >= threshold
}

/** Whole amounts go without decimals, except for "0.00". A default gives way to the caller's other limit. */
function getFractionDigits(amount: number, options: Intl.NumberFormatOptions): Intl.NumberFormatOptions {
  const digits = amount !== 0 && Number.isInteger(amount) ? 0 : 2
  const { minimumFractionDigits: minimum, maximumFractionDigits: maximum } = options
  return {
    minimumFractionDigits: minimum ?? Math.min(digits, maximum ?? digits),
    maximumFractionDigits: maximum ?? Math.max(digits, minimum ?? digits),
  }
}

function replaceCodeBySign(text: string, code: string, currency: string, locale: string): string {
  const sign = getCurrencySymbol(currency)
  const eatsSpace = SPACE_EATING_LOCALES.includes(locale.toLowerCase()) && !/\p{L}$/u.test(sign)
  // A replacer function, because signs hold "$".
  return text.replace(eatsSpace ? new RegExp(`${code}\\s?`) : code, () => sign)
}

export function formatMoney(value: number, options: FormatMoneyOptions, settings: MoneySettings): string {
  const {
    currency: givenCurrency,
    locale: givenLocale,
    hideCurrency,
    reduceAmount,
    shortNumbers,
    roundUpLoyaltyPoints,
    ...numberOptions
  } = options
  const currency = givenCurrency || settings.currency
  const isWholePoints = !settings.hasPointsDecimals && POINTS_CURRENCIES.includes(currency)
  const toWhole = roundUpLoyaltyPoints ? Math.ceil : Math.trunc
  // Adding 0 turns a negative zero into a plain one.
  const amount = isWholePoints ? toWhole(value) + 0 : value

  const hasOwnCode = givenCurrency?.length === 3
  const code = hasOwnCode ? givenCurrency : PLACEHOLDER_CODE
  const callerLocale = givenLocale || settings.locale
  if (reduceAmount && shouldReduceMoneyAmount(amount, code, reduceAmount)) {
    return `${formatNumber(Math.round(amount / 1000), callerLocale)}K`
  }

  const placeholderLocale = givenCurrency === bonusCurrency ? POINTS_LOCALE : settings.locale
  const locale = hasOwnCode ? callerLocale : placeholderLocale
  const format: Intl.NumberFormatOptions = {
    style: 'currency',
    currency: code,
    currencyDisplay: 'code',
    ...numberOptions,
    ...getFractionDigits(amount, numberOptions),
  }
  if (hideCurrency) format.style = 'decimal'
  if (isWholePoints) format.minimumFractionDigits = format.maximumFractionDigits = 0
  if (shortNumbers && settings.allowsShortNumbers) {
    format.notation = 'compact'
    format.compactDisplay = 'short'
    format.minimumFractionDigits = format.maximumFractionDigits = undefined
  }

  let text = formatNumber(amount, locale, format)
  if (hideCurrency) return text
  // Points show their sign after the number.
  if (currency === bonusCurrency) text = `${text.replace(new RegExp(`${code}\\s?`), '').trim()} ${code}`
  return format.currencyDisplay === 'code' ? replaceCodeBySign(text, code, currency, locale) : text
}
