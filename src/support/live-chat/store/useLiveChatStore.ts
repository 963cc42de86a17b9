/*
 * Keeps one shared live chat state for the whole page and decides which screen the chat window
 * starts on. A login fetches the settings silently; openChat waits for them, then either opens the
 * single known chat or loads the chat list and picks from it. After that, socket events and timers
 * refresh the same state, and the sum of new messages is handed to the unread store. Settings and
 * requests both work on the refs taken from useChatState, so a change made by one is seen by the
 * others.
 */
import { defineStore } from 'pinia'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useUnreadMessagesStore } from './useUnreadMessagesStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerLogin } from '@/stores/customer/useCustomerLogin'
import { useSupportSettings } from '@/support/hub/useSupportSettings'
import { useChatSettings } from './useChatSettings'
import { useChatState } from './useChatState'
import { useChatRequests } from './useChatRequests'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { computed, ref, watch, watchEffect } from 'vue'
import { isChatLive, LiveChatMode, type LiveChatObject } from '@/support/live-chat/protocol/liveChatRecords'
import { logger } from '@/kernel/logging/logger'
import { until } from '@vueuse/core'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { useWebSockets } from '@/stores/subscriptions/useWebSockets'
import { useModuleTimeout } from '@/stores/sync/useModuleTimeout'
import { useSyncState } from '@/stores/sync/useSyncState'
import { onLogout } from '@/stores/auth/logoutHooks'
import { setterOf } from '@/kernel/values/setterOf'

/** The timers run on a condition of their own, and the login fetches what it needs itself. */
const TIMER_OPTIONS = { canSyncInBackground: true, disableLoginLogoutHandlers: true }

/** The customer's live chat. It lives as long as the page, and is emptied at a logout. */
export const useLiveChatStore = defineStore('live-chat', () => {
  const siteConfig = useSiteConfigStore()
  const unread = useUnreadMessagesStore()
  const { isLoggedIn } = useIsLoggedIn()
  const { login } = useCustomerLogin()
  const { isLiveChatAvailable, isMultiChatsEnabled, isChatMode } = useSupportSettings()

  const settings = useChatSettings()
  const state = useChatState()
  // The two list fetches are taken out here so that spreading the requests into the returned store
  // does not expose them.
  const { fetchChatList, refreshChatList, ...requests } = useChatRequests(state, settings)
  const { mode, currentChat, chatList, hidden, chatDataReceived } = state
  const { getChat } = requests
  // Shared by openChat and resetState: a new opening or a logout makes an opening that is still
  // waiting give up at its next check.
  const opening = createLatestGuard()

  /** The window's content is ready. */
  const loaded = ref(false)
  /** The support widget has the window open. */
  const isOpened = ref(false)
  /** The window is to open as soon as the widget exists and the settings are in. */
  const openOnCreated = ref(false)
  /** For the next opening of the window. */
  const betId = ref('')
  const cameFromChatList = ref(false)

  // With multi-chats the fetched list counts, and the chats from the settings stand in while that
  // list is empty. Without them the settings count only until data of the current chat has
  // arrived. The sum below takes a missing count as 0, so chats with 2, null and 1 new messages
  // give 3.
  const countedChats = computed((): readonly { newMessagesCount?: number | null }[] => {
    if (isMultiChatsEnabled.value) return chatList.value.length > 0 ? chatList.value : settings.chats.value
    return chatDataReceived.value ? [currentChat.value] : settings.chats.value
  })

  // Picks the mode from the first chat in the settings: none gives opened, a live one gives
  // started, and one that is no longer live gives preopened. The status is copied only from a live
  // chat, while the pipeId is taken over in both cases.
  function applyFirstSettingsChat() {
    const [first] = settings.chats.value
    if (!first) return void (mode.value = LiveChatMode.opened)
    if (first.pipeId != null) state.patchChat({ pipeId: first.pipeId })
    if (isChatLive(first)) state.patchChat({ status: first.status })
    mode.value = isChatLive(first) ? LiveChatMode.started : LiveChatMode.preopened
  }

  // A silent fetch leaves loaded alone, so a window that is already showing does not fall back to
  // its loading state. When the fetch brings nothing, mode and loaded stay as they are.
  async function fetchSettings(silent = false): Promise<void> {
    if (!silent) loaded.value = false
    if (!(await settings.fetch(silent))) return
    // Only behind a hidden window, since this sets the mode and would switch the screen under a
    // customer who is using it. With multi-chats the mode is chosen from the list instead.
    if (hidden.value && !isMultiChatsEnabled.value) applyFirstSettingsChat()
    settings.isSettingsReceived.value = true
    if (!silent) loaded.value = true
  }

  /** One failed fetch must not switch the chat off until the next login. */
  async function retrySettings(): Promise<void> {
    if (settings.hasFailed.value) await fetchSettings(true)
  }

  // The opened mode means there is no chat to fetch. A failed getChat is only logged here, so it
  // does not reach the catch in openChat and the mode from the settings stands.
  async function openSingleChat() {
    applyFirstSettingsChat()
    if (mode.value === LiveChatMode.opened) return
    await getChat().catch((error: unknown) => logger.error('Unable to open chat', error))
  }

  async function openWithMultiChats(isLatest: () => boolean) {
    await fetchChatList()
    // The list took time to arrive. Without this check an outdated opening would overwrite the
    // mode that a newer one has set, or fill the state again after a reset.
    if (!isLatest()) return
    cameFromChatList.value = false
    const [first, second] = chatList.value
    if (!first) return state.showNewChat()
    // The list is shown for two or more chats, or for a single one that staff created. Exactly one
    // chat of the customer's own opens directly, and no chat at all leads to a new one.
    if (second || first.isCreatedByStaff) return void (mode.value = LiveChatMode.chatList)
    state.showChat(first, LiveChatMode.started)
    state.forgetStartedMark()
  }

  async function openChat(): Promise<void> {
    if (!isLiveChatAvailable.value) return
    const isLatest = opening.start()
    loaded.value = false
    // Settings that are already in are fetched again only if the last fetch failed. Otherwise the
    // opening waits for the login's fetch to raise the flag.
    if (settings.isSettingsReceived.value) await retrySettings()
    else await until(settings.isSettingsReceived).toBe(true)
    if (!isLatest()) return

    try {
      await (isMultiChatsEnabled.value ? openWithMultiChats(isLatest) : openSingleChat())
    } catch (error) {
      logger.error('Unable to open chat with multi-chats', error)
      mode.value = LiveChatMode.busy
    }
    // An outdated opening must not announce readiness while the newer one is still loading.
    if (isLatest()) loaded.value = true
  }

  function prepareNewChat() {
    // Makes the window offer the way back to the list from the new chat.
    if (isMultiChatsEnabled.value) cameFromChatList.value = true
    // Otherwise the next opening would bring back the chat that the login found.
    else settings.chats.value = []
    state.showNewChat()
  }

  // The record from the list is shown at once, and getChat then brings the details in the
  // background, so the customer does not wait for the request.
  function selectChatFromList(chat: LiveChatObject) {
    state.showChat(chat, LiveChatMode.started)
    cameFromChatList.value = true
    getChat().catch(reportQuietly)
  }

  function backToList() {
    cameFromChatList.value = false
    mode.value = LiveChatMode.chatList
  }

  function setHiddenCallback(isHidden: boolean) {
    hidden.value = isHidden
    state.forgetStartedMark()
  }

  // Reads and clears in one step, so that a bet is attached to one opening and does not turn up
  // again in the next.
  function consumePendingBetId(): string {
    const pending = betId.value
    betId.value = ''
    return pending
  }

  function resetState() {
    opening.cancel()
    betId.value = ''
    openOnCreated.value = false
    settings.reset()
    state.reset()
  }

  const refresh = () => (isMultiChatsEnabled.value ? refreshChatList() : getChat())
  // Serves both as the timer's condition and as a check inside its callback, so the single chat is
  // polled only while the customer can see it.
  const isChatShown = () => mode.value === LiveChatMode.started && !hidden.value

  useWebSockets().subscribeAuthorized({
    method: 'onTicketChatEvent',
    isEnabled: () => !isChatMode.value,
    onMessage: (event) => event && refresh().catch(reportQuietly),
    polling: { timeout: useModuleTimeout('live-chat-fallback').timeout, callback: refresh },
  })
  useSyncState(() => isChatShown() && getChat(), 'live-chat-get', { ...TIMER_OPTIONS, condition: isChatShown })
  useSyncState(() => isMultiChatsEnabled.value && refreshChatList(), 'live-chat-list', {
    ...TIMER_OPTIONS,
    condition: isMultiChatsEnabled,
  })

  watchEffect(() =>
    unread.setUnreadMessages(countedChats.value.reduce((sum, chat) => sum + (chat.newMessagesCount ?? 0), 0)),
  )

  onLogout(resetState)
  // The source turns false at a logout and into the login afterwards, so a change of customer
  // fetches again as well. The immediate run covers a customer who is already logged in when the
  // store is created.
  watch(
    () => isLoggedIn.value && login.value,
    (customer) => customer && isLiveChatAvailable.value && fetchSettings(true),
    { immediate: true },
  )

  return {
    ...settings.fields,
    ...state.fields,
    ...requests,
    loaded,
    isOpened,
    openOnCreated,
    betId,
    cameFromChatList,
    isMultiChatsEnabled,
    newMessagesSize: computed(() => unread.unreadMessages),
    staffTyping: computed(() => isChatLive(currentChat.value) && currentChat.value.typing),
    isChatActive: computed(() => mode.value === LiveChatMode.started || unread.unreadMessages > 0),
    isCreatedByStaff: computed(() => !!currentChat.value.isCreatedByStaff),
    hasActiveClientChat: computed(() => chatList.value.some((chat) => isChatLive(chat) && !chat.isCreatedByStaff)),
    isSurveyEditEnabled: computed(() => !!siteConfig.gradeEditEnabled),
    setLoaded: setterOf(loaded),
    setMode: setterOf(mode),
    setIsOpened: setterOf(isOpened),
    setOpenOnCreated: setterOf(openOnCreated),
    setPendingBetId: setterOf(betId),
    setMuted: setterOf(state.muted),
    setUserTypingDate: setterOf(requests.userTypingDate),
    consumePendingBetId,
    fetchSettings,
    retrySettings,
    openChat,
    setHiddenCallback,
    selectChatFromList,
    backToList,
    prepareNewChat,
    resetState,
  }
})
