/*
 * Turns a provider's text into the enum and into a label to show.
 */
import { OAuthProvider } from '@/api/enums/auth'

export const GOOGLE_LABEL = 'Google'

const labels: Record<OAuthProvider, string> = {
  [OAuthProvider.GOOGLE]: GOOGLE_LABEL,
  [OAuthProvider.TELEGRAM]: 'Telegram',
  [OAuthProvider.APPLE]: 'Apple',
}

export function parseOAuthProvider(text: unknown): OAuthProvider | null {
  // Matches the enum's values exactly, case included; anything else, of whatever type, gives null.
  return Object.values(OAuthProvider).find((provider) => provider === text) ?? null
}

/** An unknown provider is shown as the server names it. */
export function getOAuthProviderLabel(provider: string): string {
  const known = parseOAuthProvider(provider)
  return known ? labels[known] : provider
}
