import { getPixelRatio } from '@/kernel/dom/measurements'

/** A picture as the server sends it: an address for each screen density, and a WebP variant of each. */
export interface ImageSource {
  /** The last fallback. */
  src?: string | null
  x1?: string | null
  x2?: string | null
  x3?: string | null
  x1webp?: string | null
  x2webp?: string | null
  x3webp?: string | null
}

export const DEFAULT_IMAGE_DENSITY = 1

const VARIANT_KEYS = ['x1', 'x2', 'x3', 'x1webp', 'x2webp', 'x3webp'] as const

export function getDensityKey(density: number, isWebp = false): string {
  return `x${density}${isWebp ? 'webp' : ''}`
}

/** The one address that suits this screen. */
export function getImageSrcByDensity(source: ImageSource, isWebpSupported = false): string | undefined {
  const density = getPixelRatio() ?? DEFAULT_IMAGE_DENSITY
  const addresses: Record<string, string | null | undefined> = { ...source }
  const webpAddress = isWebpSupported && addresses[getDensityKey(density, true)]
  return webpAddress || addresses[getDensityKey(density)] || source.src || undefined
}

/** Takes the addresses out of a server record, leaving the empty ones unset. Nothing without a `src`. */
export function getImageSourceFromRawImageData(raw: ImageSource | null | undefined): ImageSource | undefined {
  if (!raw?.src) return undefined
  const source: ImageSource = { src: raw.src }
  for (const key of VARIANT_KEYS) if (raw[key]) source[key] = raw[key]
  return source
}
