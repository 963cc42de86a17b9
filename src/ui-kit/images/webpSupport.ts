import { loadImage } from './loadImage'

/** One-pixel pictures, one for each feature of the format. */
export const WEBP_TEST_IMAGES = {
  lossy: 'UklGRiIAAABXRUJQVlA4IBYAAAAwAQCdASoBAAEADsD+JaQAA3AAAAAA',
  lossless: 'UklGRhoAAABXRUJQVlA4TA0AAAAvAAAAEAcQERGIiP4HAA==',
  alpha:
    'UklGRkoAAABXRUJQVlA4WAoAAAAQAAAAAAAAAAAAQUxQSAwAAAARBxAR/Q9ERP8DAABWUDggGAAAABQBAJ0BKgEAAQAAAP4AAA3AAP7mtQAAAA==',
  animation:
    'UklGRlIAAABXRUJQVlA4WAoAAAASAAAAAAAAAAAAQU5JTQYAAAD/////AABBTk1GJgAAAAAAAAAAAAAAAAAAAGQAAABWUDhMDQAAAC8AAAAQBxAREYiI/gcA',
}

export async function checkWebpFeature(kind: keyof typeof WEBP_TEST_IMAGES): Promise<boolean> {
  try {
    const { width, height } = await loadImage(undefined, `data:image/webp;base64,${WEBP_TEST_IMAGES[kind]}`)
    return width > 0 && height > 0
  } catch {
    return false
  }
}

let knownAnswer: boolean | undefined

async function detectWebp(): Promise<boolean> {
  const answers = await Promise.all((['alpha', 'lossy', 'lossless'] as const).map(checkWebpFeature))
  knownAnswer = answers.every(Boolean)
  return knownAnswer
}

/** Asked as the script starts, so that the answer is there before the first picture. */
export const isWebpSupported = /* @__PURE__ */ detectWebp()

/** The answer of `isWebpSupported`, once it has come. */
export function getKnownWebpSupport(): boolean | undefined {
  return knownAnswer
}
