import type { TovuImageFields } from '@/api/types/common'

export const PICTURES_PATH = '/cdn/pictures'

/** A 320 by 160 picture in every density, with its WebP variants. */
export function getSamplePicture(origin: string): TovuImageFields {
  const at = (variant: string) => `${origin}${PICTURES_PATH}/night-${variant}`
  return {
    src: at('1x.jpg'),
    x1: at('1x.jpg'),
    x2: at('2x.jpg'),
    x3: at('3x.jpg'),
    x1webp: at('1x.webp'),
    x2webp: at('2x.webp'),
    x3webp: at('3x.webp'),
  }
}
