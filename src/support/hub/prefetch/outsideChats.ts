import type { RouteLocationNormalized, RouteLocationRaw } from 'vue-router'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useSupportSettings } from '@/support/hub/useSupportSettings'
import { useIntercomStore } from '@/support/hub/intercom/useIntercomStore'
import type { Ref } from 'vue'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useSlotsenseChatStore } from '@/support/hub/slotsense/useSlotsenseChatStore'

/** Keeps the customer where they are. The first address of the app has no page before it, and gives way to home. */
function stayOn(from: RouteLocationNormalized): RouteLocationRaw {
  if (!from.name) return { name: RouteName.HOME, replace: true }
  return { path: from.path, query: from.query, hash: from.hash, replace: true }
}

/** Where the help button opens the messenger itself, so does an address of support. */
export function useBaseIntercom() {
  const { isChatMode, isIntercomAvailable } = useSupportSettings()

  function prefetch(from: RouteLocationNormalized): RouteLocationRaw | undefined {
    if (!isChatMode.value || !isIntercomAvailable.value) return undefined
    useIntercomStore().openMessengerWhenReady()
    return stayOn(from)
  }
  return { prefetch }
}

export function useBaseSlotsenseChat({
  isSlotsenseChatAvailable,
}: {
  isSlotsenseChatAvailable: Readonly<Ref<boolean>>
}) {
  function prefetch(from: RouteLocationNormalized): RouteLocationRaw | undefined {
    if (!isSlotsenseChatAvailable.value) return undefined
    if (!useIsLoggedIn().isLoggedIn.value) return { name: RouteName.LOGIN }
    useSlotsenseChatStore().openChatWhenReady()
    return stayOn(from)
  }
  return { prefetch }
}
