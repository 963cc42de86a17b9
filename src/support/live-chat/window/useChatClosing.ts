/*
 * Handles each way of leaving the chat window: the close button, links inside the conversation,
 * and the jumps to other support pages. onHide decides between merely hiding the window and close,
 * which ends a live chat after a confirmation or clears away a finished one. The hide callback
 * belongs to the caller; the chat itself is changed through the store.
 */
import type { Ref } from 'vue'
import {
  isChatLive,
  LiveChatMode,
  type LiveChatObject,
  LiveChatStatus,
} from '@/support/live-chat/protocol/liveChatRecords'
import { useLiveChatStore } from '@/support/live-chat/store/useLiveChatStore'
import { useAppRouter } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSupportAnalytics } from '@/support/hub/useSupportAnalytics'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { openDocument } from '@/native/links/openDocument'
import { logger } from '@/kernel/logging/logger'
import { askToConfirm } from '@/stores/dialogs/askDialog'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** The ways out of the window. A live chat goes on behind it, unless the customer confirms its end. */
export function useChatClosing(activeChat: Readonly<Ref<LiveChatObject>>, hide: () => void) {
  const store = useLiveChatStore()
  const router = useAppRouter()
  const { $t } = useI18n()
  const { pushSupportAnalyticsActionButton } = useSupportAnalytics()

  function reportAction(clickText: string) {
    pushSupportAnalyticsActionButton({
      click_text: clickText,
      event_action: EventActionGoogleAnalytics.SUPPORT_FINISHED_CHAT_CLICK,
    })
  }

  // Only a started chat is replaced by a new one. From the preopened mode the window just hides,
  // and the mode stays for the next time.
  function leaveFinishedChat() {
    hide()
    if (store.mode === LiveChatMode.started) store.prepareNewChat()
  }

  async function endChat() {
    // Read before closeChat, because closing may change the status. A customer who was still
    // waiting leaves the window at once; otherwise the window stays open on the ended chat.
    const wasWaiting = store.currentChat.status === LiveChatStatus.INCOMING
    // The failure is logged and swallowed, so a waiting customer gets out of the window even if
    // the request fails.
    await store.closeChat().catch((error: unknown) => logger.warn('Failed to close chat:', error))
    if (wasWaiting) leaveFinishedChat()
  }

  async function close() {
    // Nothing is left to end in a chat that is not live, so no question is asked.
    if (!isChatLive(store.currentChat)) return leaveFinishedChat()
    const isMeant = await askToConfirm({
      title: $t('TOVU_LIVECHAT_MODAL_CLOSE_TITLE'),
      confirmMessage: $t('TOVU_LIVECHAT_MODAL_CLOSE_DESCRIPTION'),
      buttons: [{}, { label: $t('TOVU_MOBILE_CANCEL') }],
      dataTestId: 'livechat-close',
    })
    if (isMeant) await endChat()
  }

  function onHide() {
    reportAction($t('TOVU_CLOSE'))
    // A live chat in the started mode is neither finished nor preopened, so it takes the else
    // branch: the window hides without a question and the chat goes on.
    const isFinished = store.mode === LiveChatMode.started && !isChatLive(activeChat.value)
    if (isFinished || store.mode === LiveChatMode.preopened) void close()
    else hide()
  }

  // The route is pushed without waiting for close, so with a live chat the navigation does not
  // depend on the answer to the confirmation.
  function closeAndOpen(name: string) {
    void close()
    void router.push({ name })
  }

  // Leaves the chat as it is: unlike closeAndOpen, this neither asks nor ends anything.
  function openFaq() {
    hide()
    void router.push({ name: RouteName.FAQ })
  }

  /** The web view follows "#/live" by itself, and the page would open under the window. */
  function onLinkTap(event: MouseEvent) {
    const { target, defaultPrevented } = event
    // The tap may land on an element nested in the link, so the nearest enclosing anchor is looked
    // up. The attribute is read rather than the href property, which would give the resolved
    // absolute address and never start with "#/".
    const href = target instanceof Element && target.closest('a[href]')?.getAttribute('href')
    if (href && href.startsWith('#/') && !defaultPrevented) openDocument(href.slice(1), event)
  }

  return {
    onHide,
    onLinkTap,
    openFaq,
    openFeedback: () => closeAndOpen(RouteName.FEEDBACK),
    openCallback: () => closeAndOpen(RouteName.CALLBACK),
    reportDownload: () => reportAction('Download'),
  }
}
