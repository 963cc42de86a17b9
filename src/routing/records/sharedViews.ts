import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import type { ComponentLoader } from '@/routing/lazy/importComponent'

/** Views that the routes of many features show, though no feature may import them. An empty entry gives no view. */
export interface SharedViews {
  defaultTopBar?: ComponentLoader
  phoneMenu?: ComponentLoader
  topBanners?: ComponentLoader
  referralProgramPopup?: ComponentLoader
  /** Between the blocks of a list of events. Takes `placeId`. */
  inlineBanners?: ComponentLoader
  /** Follows an event. Takes `sportEventId`. */
  eventBell?: ComponentLoader
}

const sharedViewsKey = defineScoped<SharedViews>('router/shared-views', () => ({}))

/** The shell calls it before the modules add their routes. */
export function setSharedViews(views: SharedViews): void {
  Object.assign(useScoped(sharedViewsKey), views)
}

export const getDefaultTopBarRouteComponent = () => useScoped(sharedViewsKey).defaultTopBar
export const getPhoneMenuRouteComponent = () => useScoped(sharedViewsKey).phoneMenu
export const getTopBannersRouteComponent = () => useScoped(sharedViewsKey).topBanners
export const getInlineBannersComponent = () => useScoped(sharedViewsKey).inlineBanners
export const getEventBellComponent = () => useScoped(sharedViewsKey).eventBell

/** Always the same loader, so that the pop-up stays loaded between the routes that show it. */
export const getReferralProgramPopupRouteComponent = () => useScoped(sharedViewsKey).referralProgramPopup
