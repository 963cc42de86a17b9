import type { ApiBannerType, BannerLocation, PathType } from '@/api/enums/banners'
import type { PromoJackpot } from '@/api/types/casino/jackpots'
import type { Sparse, TovuImageFields } from './common'

/** The texts are the operator's own HTML, and "{money}" in them stands for `money`. */
export type PromoBannerData = Sparse<{
  headline: string
  secondaryText: string
  buttonText: string
  buttonIconName: string
  image: TovuImageFields
  bgImage: TovuImageFields
  money: { currency: string; value: number }
  /** A path of the application, or an outside address. */
  url: string
  bgColor: string
  /** The motion of the background, such as "MOVE_HORIZONTALLY". */
  animation: string
  /** What a JACKPOT banner shows. */
  egsJackpot: PromoJackpot
  isNT: boolean
}>

/** An event of the line, cut down. The line's own guard checks the rest before it is shown. */
export interface BannerSportEvent {
  id: number
  name: string
  markets?: readonly { hasZeroMargin?: boolean | null }[] | null
  league?: { sport?: { family?: string | null } | null } | null
}

export interface Banner extends Sparse<{
  /** The public id, which activity reports and refreshes go by. */
  bannerId: string
  pathType: PathType
  /** The place of a banner whose location is `CUSTOM`. */
  customLocationId: string
  content: PromoBannerData
  bannerType: ApiBannerType
  event: BannerSportEvent
  /** Test content. */
  isNT: boolean
  isTextShadowHidden: boolean
  textColor: string
  isNewBannerView: boolean
  bannerVersion: string
}> {
  id: string
  location: BannerLocation
}

export interface BannerDisplayRoute {
  name: string
  /** Among the values "*" admits any, and the empty text a missing one. */
  parameters?: readonly { name: string; availableValues: readonly string[] | null }[] | null
}

export interface BannerGroup {
  id: string
  name: string
  /** The group's share in the draw among those that fit a place. */
  weight: number
  isSlider?: boolean | null
  displayRoutes?: readonly BannerDisplayRoute[] | null
  /** Milliseconds for which a slide stays; none, or 0, for no autoplay. */
  autoplayDelay?: number | null
  /** All of the group is test content. */
  isNT?: boolean | null
  banners: readonly Banner[]
}

export interface GetBannersResult {
  bannerGroups: readonly BannerGroup[]
}

export interface GetBannerInput {
  groupId: string
  /** The banner's `bannerId`. */
  id: string
}

export interface GetBannerResult {
  result: string
  /** Null once the banner is no longer shown. */
  banner?: Banner | null
}
