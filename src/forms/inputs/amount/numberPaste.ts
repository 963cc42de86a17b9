import {
  getClipboardText,
  getDigits,
  getInputElement,
  getTextSelection,
  replaceSelection,
} from '@/forms/inputs/core/textEditing'

/** "1.000", "12,345,678", and the Indian "1,00,000". */
const WELL_GROUPED = /^[1-9]\d{0,2}([.,]\d{2,3})*[.,]\d{3}$/

/** The place of the decimal mark in a text of digits, commas and points; -1 when the marks only group the digits. */
function findDecimalMark(text: string, fractionDigits: number): number {
  const marks = text.replace(/\d/g, '')
  if (marks.includes(',') && marks.includes('.')) return text.search(/[.,]\d*$/)
  // "1,234" can be a fraction only in a field that takes three decimals; in any other it is a thousand and more.
  const mayBeGrouping = fractionDigits < 3 || marks.length > 1
  return mayBeGrouping && WELL_GROUPED.test(text) ? -1 : text.search(/[.,]/)
}

/** An amount as people write it ("$1,234.56", "1 234,5 kr."), as digits with at most one point. */
function readAmount(clipboardText: string, fractionDigits: number): string {
  const text = clipboardText
    // The point of an abbreviation, as in "Rs. 100" or "S/. 100", is no decimal mark.
    .replace(/(\p{L}|\/)\./gu, '$1')
    .replace(/[^\d.,]/g, '')
    .replace(/[.,]+$/, '')
  const mark = findDecimalMark(text, fractionDigits)
  if (mark < 0) return getDigits(text)

  const whole = getDigits(text.slice(0, mark))
  return fractionDigits > 0 ? `${whole}.${getDigits(text.slice(mark))}` : whole || '0'
}

/** The value after pasting the clipboard's text at the element's selection. */
export function handleNumberPaste(
  event: ClipboardEvent,
  currentValue = '',
  maximumFractionDigits = 0,
  maxLength = Infinity,
): string {
  const element = getInputElement(event)
  if (!element) return currentValue

  const amount = readAmount(getClipboardText(event), maximumFractionDigits)
  const [head = '', ...tail] = replaceSelection(currentValue, getTextSelection(element), amount).trim().split('.')
  const fraction = tail.join('').slice(0, maximumFractionDigits)
  const whole = head.replace(/^0+(?=\d)/, '') || (fraction && '0')

  // Cutting the whole part would make it another amount.
  if (whole.length > maxLength) return currentValue
  return `${whole}.${fraction}`.slice(0, maxLength).replace(/\.$/, '')
}
