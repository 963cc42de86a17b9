/*
 * Decides whether the feedback address opens its form, gives way to an outside chat, or ends on
 * the 404 page.
 */
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import type { RouteLocationNormalized } from 'vue-router'
import { useSupportSettings } from '@/support/hub/useSupportSettings'
import { useBaseIntercom, useBaseSlotsenseChat } from './outsideChats'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** An outside chat takes the place of the e-mail form. */
export default class SupportFeedBackPagePrefetch extends AbstractPrefetch {
  prefetch(_router: AppRouter, _to: RouteLocationNormalized, from: RouteLocationNormalized): PrefetchResult {
    const settings = useSupportSettings()
    // Both calls open a chat as a side effect. `??` asks Slotsense only when Intercom has
    // declined, so one visit does not open two.
    const redirect = useBaseIntercom().prefetch(from) ?? useBaseSlotsenseChat(settings).prefetch(from)
    return redirect ?? (settings.isHelpEmailEnabled.value || { name: RouteName.ERROR_NOT_FOUND_404 })
  }
}
