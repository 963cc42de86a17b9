export const allowedDelimiters = [':', '.', '/'] as const

export type ScoreDelimiter = (typeof allowedDelimiters)[number]

export interface ParsedScore {
  /** The host's, then the guest's. */
  parts: [string, string]
  delimiter: ScoreDelimiter
}

/** The first delimiter that stands in the text just once, with something on either side. */
export function findDelimiter(text: string): ScoreDelimiter | undefined {
  return allowedDelimiters.find((delimiter) => {
    const at = text.indexOf(delimiter)
    return at > 0 && at < text.length - 1 && at === text.lastIndexOf(delimiter)
  })
}

export function parseScore(text?: string | null): ParsedScore | undefined {
  const delimiter = text && findDelimiter(text)
  if (!delimiter) return undefined
  const [host = '', guest = ''] = text.split(delimiter)
  return { parts: [host.trim(), guest.trim()], delimiter }
}
