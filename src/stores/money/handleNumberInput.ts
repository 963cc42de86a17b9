export function isNumberText(text: string, maximumFractionDigits = 0): boolean {
  const fraction = maximumFractionDigits > 0 ? `(\\.\\d{0,${maximumFractionDigits}})?` : ''
  return text === '' || new RegExp(`^(0|[1-9]\\d*)${fraction}$`).test(text)
}

/** Keeps the text of an input a valid amount while it is typed, and returns the value to hold. */
export function handleNumberInput(
  event: Event,
  previousValue = '',
  maximumFractionDigits = 0,
  maxLength?: number,
): string {
  const input = event.target
  if (!(input instanceof HTMLInputElement)) return previousValue

  const hasComma = input.value.includes(',')
  let text = input.value.replaceAll(',', '.')
  // Typing after a lone zero replaces it.
  if (previousValue === '0' && /^0[1-9]\d*$/.test(text)) text = text.slice(1)

  const isValid = isNumberText(text, maximumFractionDigits)
  const result = maxLength ? text.slice(0, maxLength) : text
  if (!isValid || result !== text) input.value = previousValue
  if (!isValid) return previousValue
  if (hasComma) input.value = result
  return result
}
