import { escapeRegExp } from './regExps'

/** One pass over the text, so that a value is never mistaken for another placeholder. */
function substitute(text: string, replacements: ReadonlyMap<string, string>): string {
  if (replacements.size === 0) return text
  // Longest first: "AMOUNT" must not take the start of "AMOUNT_MAX".
  const names = [...replacements.keys()].sort((a, b) => b.length - a.length)
  return text.replace(new RegExp(names.map(escapeRegExp).join('|'), 'g'), (name) => replacements.get(name) ?? name)
}

/** Fills placeholders of the form `${key}`; those without a defined value stay. */
export function replace(text: string, values: Readonly<Record<string, unknown>>): string {
  const defined = Object.entries(values).filter(([, value]) => value !== undefined)
  return substitute(text, new Map(defined.map(([key, value]) => [`\${${key}}`, String(value)])))
}

export interface MoneyPlaceholder {
  type: 'MONEY' | 'COUNT'
  /** The text to find, with whatever marks the server puts around it. */
  name: string
  value: string | number
  currency?: string | null
}

interface MoneyPlaceholderOptions {
  text?: string
  placeholders?: readonly MoneyPlaceholder[]
  formatMoney: (amount: number, options: { currency: string }) => string
  /** The unit that follows a count. */
  countLabel: string
}

export function replaceMoneyPlaceholders({
  text = '',
  placeholders = [],
  formatMoney,
  countLabel,
}: MoneyPlaceholderOptions): string {
  const replacements = new Map<string, string>()
  for (const { type, name, value, currency } of placeholders) {
    if (!name || replacements.has(name)) continue
    if (type === 'MONEY') replacements.set(name, formatMoney(Number(value), { currency: currency ?? '' }))
    if (type === 'COUNT') replacements.set(name, `${value} ${countLabel}`)
  }
  return substitute(text, replacements)
}
