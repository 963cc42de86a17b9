import DOMPurify, { type Config } from 'dompurify'

export type SanitizeOptions = Omit<Config, 'RETURN_DOM' | 'RETURN_DOM_FRAGMENT' | 'RETURN_TRUSTED_TYPE' | 'IN_PLACE'>

/** Cleans outside HTML of everything that can run. The sanitiser is large: keep it off the first screen. */
export function sanitize(html: string, options?: SanitizeOptions): string {
  return DOMPurify.sanitize(html, options)
}
