export function isNumberText(text: string, maximumFractionDigits = 0): boolean {
  const fraction = maximumFractionDigits > 0 ? `(\\.\\d{0,${maximumFractionDigits}})?` : ''
  return text === '' || new RegExp(`^(0|[1-9]\\d*)${fraction}$`).test(text)
}

/**
 * The text of a whole amount while it is typed. A comma before three digits only groups them, and so does a point where amounts are
 * written like that. Any other mark stays, and ends the amount: leaving it out would make 2550 of "25.50".
 */
function toWholeText(text: string, groupMark: string): string {
  if (groupMark === '.') return text.replace(/[.,](?=\d{3}(?!\d))/g, '')
  return text.replace(/,(?=\d{3}(?!\d))/g, '').replace(/\..*/, '.')
}

const isWholeText = (text: string) => /^((0|[1-9]\d*)([.,]\d{0,2})?)?$/.test(text)

/** Keeps the text of an input a valid amount while it is typed, and returns the value to hold. */
export function handleNumberInput(
  event: Event,
  previousValue = '',
  maximumFractionDigits = 0,
  maxLength?: number,
  groupMark = ',',
): string {
  const input = event.target
  if (!(input instanceof HTMLInputElement)) return previousValue

  let text = maximumFractionDigits ? input.value.replaceAll(',', '.') : toWholeText(input.value, groupMark)
  const isRewritten = text !== input.value
  // Typing after a lone zero replaces it.
  if (previousValue === '0' && /^0[1-9]\d*$/.test(text)) text = text.slice(1)

  const isValid = maximumFractionDigits ? isNumberText(text, maximumFractionDigits) : isWholeText(text)
  const result = maxLength ? text.slice(0, maxLength) : text
  if (!isValid || result !== text) input.value = previousValue
  if (!isValid) return previousValue
  if (isRewritten) input.value = result
  return result
}
