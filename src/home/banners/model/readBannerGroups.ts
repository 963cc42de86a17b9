import type { Banner, BannerGroup, GetBannersResult } from '@/api/types/banners'
import { isArray, isNumber, isRecord, isString } from '@/kernel/guards/guards'
import { keepReadable, listOf, optional, readNullableList, type Shape } from '@/kernel/guards/readAnswer'

const text = optional(isString)
const record = optional(isRecord)

const BANNER_SHAPE: Shape<Banner> = {
  textColor: text,
  content: optional({
    headline: text,
    secondaryText: text,
    buttonText: text,
    buttonIconName: text,
    url: text,
    bgColor: text,
    animation: text,
    image: record,
    bgImage: record,
    money: optional({ value: isNumber, currency: isString }),
  }),
  event: optional({ markets: optional(listOf()) }),
}

const GROUP_SHAPE: Shape<BannerGroup> = {
  banners: isArray,
  displayRoutes: optional(listOf({ parameters: optional(listOf({ availableValues: optional(isArray) })) })),
}

/** One broken group or banner does not cost the others. */
export function readBannerGroups(answer: GetBannersResult | null): BannerGroup[] {
  const groups = readNullableList(answer?.bannerGroups, GROUP_SHAPE)
  return groups.map((group) => ({
    ...group,
    // Without a number no group of the place could be drawn.
    weight: isNumber(group.weight) ? group.weight : 0,
    banners: keepReadable(group.banners, BANNER_SHAPE),
  }))
}

/** Nothing for a banner that cannot be shown. */
export function readBanner(banner: Banner | null | undefined): Banner | undefined {
  return keepReadable([banner], BANNER_SHAPE)[0]
}
