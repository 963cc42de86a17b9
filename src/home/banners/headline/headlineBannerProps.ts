import type { TovuImageFields } from '@/api/types/common'
import type { BannerType } from '@/home/banners/model/bannerOptions'

/** What a banner's owner decides, whatever the banner holds. */
export interface BannerDisplayProps {
  /** The title of the link. */
  linkTitle?: string
  /** Width over height, for a banner that is one picture. */
  aspectRatio?: number
  /** The size. */
  bannerType?: BannerType
  /** It is the shown slide. */
  isActive?: boolean
  /** It is one of several slides that lie over each other. */
  isStackedCarousel?: boolean
  /** The owner reports its views. */
  isViewTrackingDisabled?: boolean
  /** The pictures load at once. */
  isVisibleImage?: boolean
  /** The tall look of the casino. */
  isBigHeight?: boolean
  /** The tall look that has room for an event. */
  isBigHeightSportBanner?: boolean
  /** The narrow look of a swiper's slide. */
  isHalfWidth?: boolean
  /** A prerendered page does not load the pictures. */
  isPrerenderOptimized?: boolean
  /** The fourth-generation look. */
  isBannersV4ViewEnabled?: boolean
  /** It is the page's first picture: it loads before the others, and its paint is measured. */
  fetchPriority?: boolean
}

export interface VHeadlineBannerProps extends BannerDisplayProps {
  /** The heading, as HTML. */
  headline?: string
  /** The text under it, as HTML. */
  secondaryText?: string
  /** The label of the button. */
  buttonText?: string
  /** The front picture. With nothing behind it, it is the background. */
  mainImage?: TovuImageFields | null
  backgroundImage?: TovuImageFields | null
  backgroundColor?: string
  /** The link as the banner holds it. */
  url?: string
  /** The address of an internal link. */
  resolvedHref?: string
  /** Reported with a view. */
  bannerId?: string
  /** The motion of the background. */
  animation?: string
  /** The pictures are not loaded yet. */
  forceHideImage?: boolean
  /** It is no link. */
  isDivContainer?: boolean
  /** Marks test content. */
  isNT?: boolean
  /** The colour of the texts. */
  textColor?: string
  /** The texts cast no shadow. */
  isTextShadowHidden?: boolean
  /** An event follows the texts. */
  hasEventDetails?: boolean
  /** A jackpot follows the texts. */
  isJackpot?: boolean
  /** Narrows the area in which it counts as seen. */
  rootMargin?: string
  /** A change makes it look again whether it is seen. */
  viewRecomputeKey?: unknown
}

export type VHeadlineBannerEvents = {
  click: [url: string]
  view: [bannerId: string]
}
