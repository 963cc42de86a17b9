/*
 * Decides when the greeting bubble of the current page appears, unfolds and folds again. The route
 * picks a chat from the store, and a watcher on its id starts the delay; after it isShown turns
 * true, the bubble unfolds a frame later, and a second timer may fold it. Opening the live chat
 * folds it as well.
 */
import { useI18n } from '@/stores/i18n/useI18n'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useRouterStore } from '@/routing/useRouterStore'
import { useLiveChatStore } from '@/support/live-chat/store/useLiveChatStore'
import { useInlineChatsStore } from './useInlineChatsStore'
import { computed, ref, watch } from 'vue'
import { getInlineChatByPathname, getInlineChatHideTimeout } from './inlineChatRules'
import { HelpButtonMode } from '@/api/enums/support'
import { Timer } from '@/kernel/time/Timer'
import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'
import { whenever } from '@vueuse/core'
import { reachSupportGoal } from '@/support/hub/reachSupportGoal'

/** Times the greeting bubble of the current page. */
export function useInlineChat() {
  const { $t } = useI18n()
  const { isLoggedIn } = useIsLoggedIn()
  const siteConfig = useSiteConfigStore()
  const routerStore = useRouterStore()
  const liveChat = useLiveChatStore()
  const store = useInlineChatsStore()

  /** The delay has passed on this page. */
  const isShown = ref(false)
  /** The bubble is unfolded. */
  const isWidgetOpened = ref(false)

  const chat = computed(() => getInlineChatByPathname(store.inlineChats, routerStore.currentRoute?.fullPath ?? ''))
  // An absent mode does not count as the help mode here.
  const isWidgetAllowedForPage = computed(
    () => !liveChat.isOpened && liveChat.enabled && isShown.value && siteConfig.helpButtonMode === HelpButtonMode.HELP,
  )

  // Folds the bubble only; isShown stays true, so the widget remains allowed on the page.
  const hideWidget = () => void (isWidgetOpened.value = false)

  // Watching the id instead of the object lets the timers run on when the customer moves between
  // pages with the same chat.
  watch(
    () => chat.value?.id,
    (_id, _before, onCleanup) => {
      if (!chat.value) return
      const { timeout, hideCondition } = chat.value
      let isCurrent = true
      // The same variable later holds the hiding timer, so the cleanup clears whichever of the two
      // is pending.
      let timer = Timer.setTimeout(show, timeout ?? 0)

      async function show() {
        // No new timer is set here, so the bubble stays away until another chat becomes current.
        if (liveChat.isOpened) return
        isShown.value = true
        // It is drawn folded first, so that it can unfold.
        await nextAnimationFrame()
        // The page may have changed during the frame. Without this check the old call would unfold
        // the bubble of the next page.
        if (!isCurrent) return
        isWidgetOpened.value = true
        const hideTimeout = getInlineChatHideTimeout(hideCondition)
        // SECONDS_5, for example, gives 5000 and folds the bubble after five seconds; 0 sets no
        // timer.
        if (hideTimeout > 0) timer = Timer.setTimeout(hideWidget, hideTimeout)
      }

      // Runs before the watcher's next callback and when the watcher stops, so each chat starts
      // unshown and folded.
      onCleanup(() => {
        Timer.clearTimeout(timer)
        isCurrent = isShown.value = isWidgetOpened.value = false
      })
    },
    { immediate: true },
  )
  whenever(() => liveChat.isOpened, hideWidget)

  function sendInlineChatAnalytics() {
    // A click before the delay has passed is no click on the greeting and goes unreported.
    if (isShown.value) reachSupportGoal({ inlineChat: { clickInlineChat: true } })
  }

  return {
    inlineChatText: computed(() => chat.value?.text || `${$t('TOVU_SUPPORT_WIDGET_HELLO_TITLE')} &#x1f44b;`),
    inlineChatDescription: computed(() => chat.value?.description || $t('TOVU_SUPPORT_WIDGET_HELLO_DESCR')),
    defaultChatSubject: computed(() => chat.value?.subject ?? ''),
    isWidgetAllowedForPage,
    isWidgetOpened,
    // Never without the bubble: the page would be dimmed for nothing.
    showOverlay: computed(
      () => isLoggedIn.value && !liveChat.isChatActive && isWidgetOpened.value && isWidgetAllowedForPage.value,
    ),
    hideWidget,
    sendInlineChatAnalytics,
  }
}
