/**
 * Names the looks of the progress bars and rings as string values; for bars, only the default
 * height allows a tick.
 */
export enum ProgressHeight {
  DEFAULT = 'default',
  TINY = 'tiny',
  TINY_EXTRA = 'tiny-extra',
  SIZE_4 = 'size-4',
}

export enum ProgressKind {
  DEFAULT = 'default',
  HIGHLIGHT = 'highlight',
  WHITE = 'white',
  BLACK = 'black',
  YELLOW = 'yellow',
  WHITE_BG = 'white-bg',
  MINT = 'mint',
  ERROR = 'error',
}

/**
 * The digits after "size-" are read as the diameter, so "size-32" gives 32. A value without digits
 * needs an entry in `NAMED_DIAMETERS`, or the diameter becomes NaN.
 */
export enum CircleSize {
  MINI = 'mini',
  DEFAULT = 'default',
  MEDIUM = 'medium',
  BIG = 'big',
  SIZE_32 = 'size-32',
  SIZE_40 = 'size-40',
  SIZE_42 = 'size-42',
  SIZE_44 = 'size-44',
  SIZE_52 = 'size-52',
  SIZE_80 = 'size-80',
  SIZE_92 = 'size-92',
  SIZE_94 = 'size-94',
  SIZE_112 = 'size-112',
  SIZE_152 = 'size-152',
  SIZE_180 = 'size-180',
  SIZE_218 = 'size-218',
  SIZE_S = 'size-s',
  SIZE_M = 'size-m',
  SIZE_L = 'size-l',
}

/**
 * Each colour also needs its glow in `GLOW_COLORS`.
 */
export enum CircleColor {
  DEFAULT = 'default',
  WHITE = 'white',
  YELLOW = 'yellow',
  PURPLE = 'purple',
}

export enum CircleBackground {
  COLORED = 'colored',
  GREEN = 'green',
}
