/** The size of a section's banners, chosen by the page that places it. */
export enum BannerType {
  MAIN_BANNER = 'main-banner',
  ASIDE_BANNER = 'aside-banner',
  INLINE_BANNER = 'inline-banner',
}

/** What a click on a banner is reported as. */
export enum BannerCategory {
  DEFAULT = 'default',
  SUPER_LIVE = 'super-live',
}

/** The edges of a section that can be made to take no taps. */
export enum BannerDisableClickArea {
  TOP = 'top',
  LEFT = 'left',
}
