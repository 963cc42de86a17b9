/*
 * Guards the list of support options: Intercom in chat mode takes over the visit, and otherwise
 * the page opens.
 */
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import type { RouteLocationNormalized } from 'vue-router'
import { useBaseIntercom } from './outsideChats'
import { useSupportSettings } from '@/support/hub/useSupportSettings'
import { useLiveChatStore } from '@/support/live-chat/store/useLiveChatStore'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { getBetId } from '@/support/hub/getBetId'

export default class SupportOptionsPrefetch extends AbstractPrefetch {
  prefetch(_router: AppRouter, to: RouteLocationNormalized, from: RouteLocationNormalized): PrefetchResult {
    const redirect = useBaseIntercom().prefetch(from)
    if (redirect) return redirect

    // An active live chat is brought up along with the page, except in help mode. The event does
    // not affect the result, so the navigation goes on regardless.
    if (!useSupportSettings().isHelpMode.value && useLiveChatStore().isChatActive) {
      useEventsBus().emit(BusEvent.OPEN_CHAT, { betId: getBetId(to) })
    }
    return true
  }
}
