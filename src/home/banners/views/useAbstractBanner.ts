import { computed, type EmitFn } from 'vue'
import type { Banner, BannerGroup } from '@/api/types/banners'
import type { BannerType } from '@/home/banners/model/bannerOptions'

export interface BannerLookProps {
  /** The size of the banners. */
  bannerType?: BannerType
  /** Width over height of a static banner that is one picture; 1.75 by default. */
  aspectRatio?: number
  /** The tall look of the casino. */
  isBigHeight?: boolean
  /** The tall look that has room for an event. */
  isBigHeightSportBanner?: boolean
  /** The fourth-generation look, in the swiper. The carousel reads the setting itself. */
  isBannersV4ViewEnabled?: boolean
}

export interface BannerViewProps extends BannerLookProps {
  /** The group to show. */
  bannerGroup: BannerGroup
}

export interface BannerItemClick {
  path: string
  banner: Banner
}

export type BannerViewEvents = {
  'banner-item-click': [click: BannerItemClick]
  'slide-changed': [index: number]
}

/** What the three views of a group share. */
export function useAbstractBanner(props: BannerViewProps, emit: EmitFn<BannerViewEvents>) {
  return {
    banners: computed(() => props.bannerGroup.banners),
    autoplayTimeout: computed(() => props.bannerGroup.autoplayDelay ?? 0),
    /** For `v-bind` on each banner of the group. */
    getItemProps: (banner: Banner) => ({
      banner,
      groupId: props.bannerGroup.id,
      isGroupBannersDev: !!props.bannerGroup.isNT,
      bannerType: props.bannerType,
      // A banner that is one picture has no other name for a screen reader.
      linkTitle: banner.content?.headline ? undefined : props.bannerGroup.name || undefined,
      onClick: (path: string) => emit('banner-item-click', { path, banner }),
    }),
  }
}
