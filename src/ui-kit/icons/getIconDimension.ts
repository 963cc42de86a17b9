import type { IconSize } from '@/vocabulary/icons/IconSize'

const BASE_DIMENSION = 20

const PIXEL_SIZES = [
  6, 8, 10, 12, 14, 16, 18, 24, 28, 32, 36, 40, 44, 48, 50, 52, 56, 60, 68, 80, 90, 96, 100, 130, 160,
]

const NAMED_SIZES: Partial<Record<IconSize, number | string>> = {
  mini: 10,
  tiny: 12,
  small: 16,
  medium: 24,
  big: 32,
  large: 48,
  huge: 64,
  giant: 96,
  icon_130: 130,
  icon_160: 160,
  'full-size': '100%',
}

/** The side of an icon. The sizes of the scale that only pictures and rings use, such as `size-42`, give 20 pixels. */
export function getIconDimension(size: IconSize): number | string {
  const pixels = Number(size.slice('size-'.length))
  return NAMED_SIZES[size] ?? (PIXEL_SIZES.includes(pixels) ? pixels : BASE_DIMENSION)
}
