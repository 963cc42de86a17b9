import { defineQuery, type NoInput } from '@/api/documents/defineOperation'
import { bannerDataFragment } from '@/api/fragments/banners'
import type { GetBannerInput, GetBannerResult, GetBannersResult } from '@/api/types/banners'

/** All banner groups, each with the routes that show it. */
export const getBanners = defineQuery<NoInput, GetBannersResult>({
  name: 'getBanners',
  path: 'banners.getBanners',
  select: `
    bannerGroups {
      id name weight isSlider
      displayRoutes { name parameters { name availableValues } }
      autoplayDelay isNT
      banners { ...BannerData }
    }
  `,
  fragments: [bannerDataFragment],
})

/** One banner of a group. */
export const getBanner = defineQuery<GetBannerInput, GetBannerResult>({
  name: 'getBanner',
  path: 'banners.getBanner',
  input: 'GetBannerRequest!',
  select: 'result banner { ...BannerData }',
  fragments: [bannerDataFragment],
})
