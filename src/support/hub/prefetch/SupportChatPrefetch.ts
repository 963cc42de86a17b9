/*
 * Resolves the chat address without a page of its own: it starts a chat and then cancels the
 * navigation, or redirects. The flows are tried in a fixed order, Intercom, Slotsense, live chat,
 * and the first that matches ends the search; with none, the customer lands on the support page.
 * Guests pass straight through with Intercom, while the other two send them to log in.
 */
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import type { RouteLocationNormalized } from 'vue-router'
import { useSupportSettings } from '@/support/hub/useSupportSettings'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { getBetId } from '@/support/hub/getBetId'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useIntercomStore } from '@/support/hub/intercom/useIntercomStore'
import { IntercomShowSpace } from '@/support/hub/intercom/useIntercomEvents'
import { useSlotsenseChatStore } from '@/support/hub/slotsense/useSlotsenseChatStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useLiveChatStore } from '@/support/live-chat/store/useLiveChatStore'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { BusEvent } from '@/kernel/bus/BusEvent'

const debug = getDebugLogger('support:chat-prefetch')

/** Opens whichever chat the site has, over the page that the customer is on. */
export default class SupportChatPrefetch extends AbstractPrefetch {
  prefetch(_router: AppRouter, to: RouteLocationNormalized, from: RouteLocationNormalized): PrefetchResult {
    const { isIntercomOptionsListFlow, isSlotsenseChatAvailable, isLiveChatOptionsListFlow } = useSupportSettings()
    const isLoggedIn = useIsLoggedIn().isLoggedIn.value
    const betId = getBetId(to)
    // The first address of the app comes from a route without a name, and login is no place to
    // return to, so both count as having nothing to stay on.
    const hasPageToStayOn = !!from.name && from.name !== RouteName.LOGIN

    // `replace` costs the page before its history entry, which only the login can spare.
    const toSupport = { name: RouteName.SUPPORT, query: { ...to.query, betId }, replace: !hasPageToStayOn }
    // The full path keeps the query, so a request for '/support/chat?betId=4' reaches the login
    // page with its bet.
    const toLogin = { name: RouteName.LOGIN, state: { toRoute: to.fullPath } }
    // `false` calls the navigation off, which leaves the current page and its history entry
    // untouched.
    const stayOrSupport = hasPageToStayOn ? false : toSupport

    debug(
      'prefetch: from=%s to=%s betId=%s isLoggedIn=%s hasPageToStayOn=%s isIntercomOptionsListFlow=%s isSlotsenseChatAvailable=%s isLiveChatOptionsListFlow=%s',
      from.fullPath,
      to.fullPath,
      betId,
      isLoggedIn,
      hasPageToStayOn,
      isIntercomOptionsListFlow.value,
      isSlotsenseChatAvailable.value,
      isLiveChatOptionsListFlow.value,
    )

    if (isIntercomOptionsListFlow.value) {
      debug('intercom: open messages space when ready')
      useIntercomStore().openSpaceWhenReady(IntercomShowSpace.MESSAGES)
      return stayOrSupport
    }

    if (isSlotsenseChatAvailable.value) {
      debug(isLoggedIn ? 'slotsense: open chat when ready' : 'slotsense: not logged in; redirect to login')
      if (!isLoggedIn) return toLogin
      useSlotsenseChatStore().openChatWhenReady()
      return stayOrSupport
    }

    if (isLiveChatOptionsListFlow.value) {
      // A guest's request is stored only where the site allows anonymous chat, yet the guest is
      // sent to log in either way.
      const canRequestOpen = isLoggedIn || !!useSiteConfigStore().isLivechatAnonymEnabled
      debug('livechat: canRequestOpen=%s', canRequestOpen)
      if (canRequestOpen) {
        const liveChat = useLiveChatStore()
        liveChat.setOpenOnCreated(true)
        liveChat.setPendingBetId(betId ?? '')
      }
      debug(isLoggedIn ? 'livechat: emit OPEN_CHAT' : 'livechat: not logged in; redirect to login')
      if (!isLoggedIn) return toLogin
      // Reached by logged-in customers alone, after the request and the bet have been stored.
      useEventsBus().emit(BusEvent.OPEN_CHAT, { betId })
      return stayOrSupport
    }

    debug('no chat flow matched; redirect to support page')
    return toSupport
  }
}
