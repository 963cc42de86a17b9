export interface ShareTexts {
  /** The value of "@t". */
  title?: string | null
  /** The value of "@d". */
  description?: string | null
  /** The value of "@q". */
  quote?: string | null
  /** The value of "@h": tags joined by commas. */
  hashtags?: string | null
  /** The value of "@m". */
  media?: string | null
}

/** A messenger or a social network in the share window. */
export interface ShareTarget extends ShareTexts {
  name: string
  /** The address template. */
  url: string
  /** The link to share through this target, in place of the window's. */
  redirectUrl?: string | null
  iconName?: string | null
  backgroundColor?: string | null
  /** Shown only when true. */
  status?: boolean | null
  /** A tap is reported to the data layer instead of the web counter. */
  isGTM?: boolean | null
}

export interface ShareAddressParts extends ShareTexts {
  /** The name of the target. */
  name: string
  /** The address template. */
  url: string
  /** The value of "@u". */
  urlForSharing: string
}

function getTemplate({ name, url, hashtags }: ShareAddressParts): string {
  const key = name.toLowerCase()
  if (key === 'sms' && /iphone|ipad/i.test(navigator.userAgent)) return url.replace(':?', ':&')
  return key === 'twitter' && !hashtags ? url.replace('&hashtags=@h', '') : url
}

export function getShareAddress(parts: ShareAddressParts): string {
  const hashtags = parts.hashtags ?? ''
  const values: Record<string, string> = {
    '@u': encodeURIComponent(parts.urlForSharing),
    '@t': encodeURIComponent(parts.title ?? ''),
    '@d': encodeURIComponent(parts.description ?? ''),
    '@q': encodeURIComponent(parts.quote ?? ''),
    '@m': encodeURIComponent(parts.media ?? ''),
    // Facebook takes one tag, with its sign.
    '@h': parts.name.toLowerCase() === 'facebook' && hashtags ? `%23${hashtags.split(',')[0]}` : hashtags,
  }
  return getTemplate(parts).replace(/@[utdqhm]/g, (placeholder) => values[placeholder] ?? '')
}
