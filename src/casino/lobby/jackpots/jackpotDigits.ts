import { getCurrencySymbol } from '@/stores/money/getCurrencySymbol'

export enum JackpotAnimatedAmountKind {
  SIMPLE = 'simple',
  TOTAL = 'total',
  MAX = 'max',
  MAJOR = 'major',
  MINOR = 'minor',
}

export enum JackpotAmountGroupSeparator {
  SPACE = '\u00A0',
  COMMA = ',',
}

export interface JackpotLookProps {
  /** The size and the colour. */
  kind?: JackpotAnimatedAmountKind
  /** The look of the fourth-generation banners. */
  isBannersV4ViewEnabled?: boolean
}

export interface JackpotReelsProps extends JackpotLookProps {
  /** The text before the digits. */
  currency?: string
  /** Two unless given. */
  fractionDigits?: number
  /** A comma unless given, as in all other amounts. */
  groupSeparator?: JackpotAmountGroupSeparator
  /** A digit blurs while it rolls. */
  hasMotionBlur?: boolean
}

export const formatJackpotCurrency = (code: string) => getCurrencySymbol(code)

const formats = new Map<number, Intl.NumberFormat>()

/** Keyed from the right, so that a digit keeps its reel when the number grows on the left. */
export function getJackpotCharacters(value: number, digits = 2, separator = JackpotAmountGroupSeparator.COMMA) {
  const format =
    formats.get(digits) ??
    new Intl.NumberFormat('en-US', { minimumFractionDigits: digits, maximumFractionDigits: digits })
  formats.set(digits, format)
  const characters = format.format(value).replaceAll(',', separator).split('')
  return characters.map((text, index) => ({ key: characters.length - 1 - index, text }))
}
