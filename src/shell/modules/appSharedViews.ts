/*
 * Maps the view names of `SharedViews` to functions that import the components only when called,
 * so loading this map fetches none of them, and the type checks the names.
 */
import type { SharedViews } from '@/routing/records/sharedViews'

/** The components behind the views that the routes of many features share. */
export const appSharedViews: SharedViews = {
  defaultTopBar: () => import('@/ui-kit/top-bars/DefaultTopBarRouteComponent.vue'),
  topBanners: () => import('@/home/banners/top/TopBannersRouteComponent.vue'),
  inlineBanners: () => import('@/home/banners/section/InlineBannerSection.vue'),
  eventBell: () => import('@/notifications/event-subscriptions/SportEventButtonSubscription.vue'),
  referralProgramPopup: () => import('@/gamification/referral/popup/ReferralProgramPopup.vue'),
  phoneMenu: () => import('@/shell/side-menu/KPhoneSidebarRouteComponent.vue'),
}
