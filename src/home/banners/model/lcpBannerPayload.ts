/*
 * Turns the banner groups of the start-up settings into the form that the API's groups have, so
 * that the same filters can work on both. The guard is meant to run first, since the mapping walks
 * both lists unasked.
 */
import type { BannerLocation } from '@/api/enums/banners'
import type { BannerGroup } from '@/api/types/banners'
import type { TovuImageFields } from '@/api/types/common'
import { isRecord } from '@/kernel/guards/guards'

type LcpImage = Partial<TovuImageFields>

/** A group as a host page writes it into the start-up settings, so that the first screen can paint at once. */
export interface LcpBannerGroup {
  id: string
  weight: number
  displayRoutes: string[]
  banners: { id: string; location: BannerLocation; url?: string; image?: LcpImage; bgImage?: LcpImage }[]
}

/**
 * Tests the two lists alone; the other fields keep whatever the host wrote.
 */
export function isLcpBannerGroup(value: unknown): value is LcpBannerGroup {
  return isRecord(value) && Array.isArray(value.displayRoutes) && Array.isArray(value.banners)
}

const mapImage = (image?: LcpImage): TovuImageFields => ({ ...image, src: image?.src ?? '' })

/**
 * The route "home" becomes { name: 'home' }, without parameters, so it admits any params. Link and
 * images move from the banner into its content.
 */
export function mapLcpBannerPayload(groups: readonly LcpBannerGroup[]): BannerGroup[] {
  return groups.map(({ id, weight, displayRoutes, banners }) => ({
    id,
    weight,
    name: '',
    displayRoutes: displayRoutes.map((name) => ({ name })),
    banners: banners.map(({ url = '', image, bgImage, ...banner }) => ({
      ...banner,
      isNewBannerView: true,
      bannerVersion: 'V3',
      content: { url, image: mapImage(image), bgImage: bgImage && mapImage(bgImage) },
    })),
  }))
}
