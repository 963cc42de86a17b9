/*
 * Reacts to the window being shown or hidden. Showing it either runs a full opening through the
 * store or just fetches the current chat, and then tells the store that the window is visible;
 * hiding it undoes this and restores the status bar. Because showing is asynchronous, each run
 * carries its own flag that says whether the window is still there.
 */
import { useLiveChatStore } from '@/support/live-chat/store/useLiveChatStore'
import { useThemeStore } from '@/stores/theme/useThemeStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSupportAnalytics } from '@/support/hub/useSupportAnalytics'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { LiveChatMode } from '@/support/live-chat/protocol/liveChatRecords'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { watch } from 'vue'
import { Theme } from '@/kernel/enums/Theme'

/** What happens as the window is shown and hidden. */
export function useChatOpening(isHidden: () => boolean) {
  const store = useLiveChatStore()
  const theme = useThemeStore()
  const { $t } = useI18n()
  const { pushSupportAnalyticsCtaButton } = useSupportAnalytics()

  function reportStart() {
    pushSupportAnalyticsCtaButton({
      click_text: $t('TOVU_LIVECHAT_START_NEW_BTN'),
      event_action: EventActionGoogleAnalytics.SUPPORT_FINISHED_CHAT_CLICK,
    })
  }

  // These modes need a fresh decision about what to show. With multi-chats even a started chat is
  // opened again, because the list may have changed and may have to be shown instead.
  function needsOpening(): boolean {
    const { mode, isMultiChatsEnabled } = store
    return (
      mode === LiveChatMode.opened ||
      mode === LiveChatMode.busy ||
      (isMultiChatsEnabled && mode === LiveChatMode.started)
    )
  }

  const getChat = () => store.getChat().catch(reportQuietly)

  async function show(isFirst: boolean, isStillShown: () => boolean) {
    // A window that was made anew must not take the settings of the login for newer than the chat that it finds.
    if (needsOpening() || (isFirst && !store.chatDataReceived)) {
      reportStart()
      await store.openChat()
    } else if (!store.isMultiChatsEnabled) {
      store.setLoaded(true)
      await getChat()
    }
    // The window may have been hidden during the wait, and its cleanup has then already reported
    // that. Going on would mark a hidden window as visible and start the polling of its chat.
    if (!isStillShown()) return
    store.setHiddenCallback(false)
    if (isFirst && store.mode === LiveChatMode.started) await getChat()
  }

  watch(
    isHidden,
    (hidden, wasHidden, onCleanup) => {
      // Hiding is handled by the cleanup of the run before, so nothing remains to be done here.
      if (hidden) return
      // Both values are read before the theme is changed, so the cleanup puts back the earlier
      // status bar even if the customer switches the theme in between.
      const { isLight, customStatusBarTheme } = theme
      let isShown = true
      if (isLight) theme.setCustomStatusbarTheme(Theme.LIGHT)
      // Runs at the next change of isHidden and also when the window is unmounted, so a window
      // that is removed without being hidden first is reported as hidden too.
      onCleanup(() => {
        isShown = false
        if (isLight) theme.setCustomStatusbarTheme(customStatusBarTheme)
        store.setHiddenCallback(true)
      })
      // The old value is undefined only in the immediate run. A window that is created hidden
      // returns early in that run, so its later showing does not count as the first.
      void show(wasHidden === undefined, () => isShown)
    },
    { immediate: true },
  )

  function startNewChat() {
    reportStart()
    store.prepareNewChat()
  }

  return { startNewChat }
}
