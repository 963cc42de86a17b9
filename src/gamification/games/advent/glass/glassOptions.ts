/**
 * Names the tints and shines a glass surface can have, and the ids of two distortion filters.
 */
export enum AdventMapGlassTint {
  DARK = 'dark',
  LIGHT = 'light',
  BLUE = 'blue',
  PURPLE = 'purple',
}

export enum AdventMapGlassShine {
  DEFAULT = 'default',
  ACCENT = 'accent',
  DARK = 'dark',
}

export const ADVENT_MAP_GLASS_FILTER_ID = 'advent-map-glass-distortion'
export const ADVENT_MAP_GLASS_FILTER_LARGE_ID = 'advent-map-glass-distortion-lg'
