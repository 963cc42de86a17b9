import { useLiveChatStore } from '@/support/live-chat/store/useLiveChatStore'
import { useLiveChatPushNotificationsStore } from '@/support/live-chat/store/useLiveChatPushNotificationsStore'
import { type ChatRequest, useChatRequest } from './useChatRequest'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { computed, onBeforeUnmount, ref } from 'vue'
import { reachSupportGoal } from '@/support/hub/reachSupportGoal'
import { scrollLockService } from '@/ui-kit/scroll/scrollLockService'
import { whenever } from '@vueuse/core'
import { onLogout } from '@/stores/auth/logoutHooks'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useBusSafeSubscribe } from '@/kernel/bus/useBusSafeSubscribe'

const SCROLL_LOCK_NAME = 'support-widget'

/** Opens and hides the chat's window for whoever asks. */
export function useSupportWidget() {
  const store = useLiveChatStore()
  const push = useLiveChatPushNotificationsStore()
  const request = useChatRequest()
  const { isLoggedIn } = useIsLoggedIn()

  const betId = ref(store.consumePendingBetId())
  /** Outlives the window, since it may stand half written in the input. */
  const subject = ref('')
  const isChatVisible = computed(() => store.isOpened && isLoggedIn.value)

  function openChat() {
    store.setOpenOnCreated(false)
    if (store.isOpened) return
    reachSupportGoal({ onlineChat: { openOnlineChat: true } })
    scrollLockService.lock(SCROLL_LOCK_NAME)
    store.setIsOpened(true)
  }

  function hideChat() {
    scrollLockService.unlock(SCROLL_LOCK_NAME)
    store.setIsOpened(false)
    betId.value = ''
  }

  function onRequest(asked: ChatRequest) {
    request.value = undefined
    // A link leaves the same id with the store, for a widget that does not exist yet.
    store.consumePendingBetId()
    betId.value = asked.betId ?? ''
    if (asked.subject) subject.value = asked.subject
    openChat()
  }

  function onPush() {
    openChat()
    push.setChatOpenedState(false)
  }

  function openAsArranged() {
    if (store.enabled) return openChat()
    store.setOpenOnCreated(false)
    if (!store.isOpened) betId.value = ''
  }

  whenever(request, onRequest, { immediate: true })
  whenever(() => push.isChatOpenedByPush, onPush, { immediate: true })
  whenever(() => store.openOnCreated && store.isSettingsReceived, openAsArranged, { immediate: true })

  useBusSafeSubscribe(BusEvent.MAKE_WAY, () => store.isOpened && hideChat())
  onLogout(() => {
    hideChat()
    subject.value = ''
  })
  onBeforeUnmount(() => {
    if (store.isOpened) store.setOpenOnCreated(true)
    hideChat()
  })

  return { isChatVisible, betId, subject, openChat, hideChat }
}
