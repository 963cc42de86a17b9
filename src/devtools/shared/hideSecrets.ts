/** As long for every secret, so that it tells nothing about the length. */
export const HIDDEN_VALUE = '••••••••'

const SECRET_NAME = /session|token|secret/i

/** The value, or bullets when its name says that it is a secret. Says still whether there is one. */
export function hideSecret(name: string, value: unknown): unknown {
  const isTelling = typeof value !== 'boolean' && value !== null && value !== undefined && value !== ''
  return isTelling && SECRET_NAME.test(name) ? HIDDEN_VALUE : value
}

/** Web storage holds records as texts. */
function hideInText(text: string): string {
  if (!/^[{[]/.test(text)) return text
  try {
    return JSON.stringify(hideSecrets(JSON.parse(text)))
  } catch {
    return text
  }
}

/** A copy of a record or a list, fit to be shown: secrets are hidden at any depth, also inside JSON texts. */
export function hideSecrets(value: unknown): unknown {
  if (typeof value === 'string') return hideInText(value)
  if (Array.isArray(value)) return value.map(hideSecrets)
  if (typeof value !== 'object' || value === null) return value
  return Object.fromEntries(Object.entries(value).map(([name, item]) => [name, hideSecrets(hideSecret(name, item))]))
}
