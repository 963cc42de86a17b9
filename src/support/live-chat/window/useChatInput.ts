/*
 * Holds the text of the input and carries it to the service. The first message starts a chat and
 * later ones go into the live chat; a text that fails comes back to the input and is marked as
 * unsent. The mode in the store decides which way a message takes, and a change of that mode to
 * started also clears a leftover draft.
 */
import { useLiveChatStore } from '@/support/live-chat/store/useLiveChatStore'
import { useSupportAnalytics } from '@/support/hub/useSupportAnalytics'
import { nextTick, ref, useTemplateRef, watch } from 'vue'
import { isChatLive, LiveChatMode } from '@/support/live-chat/protocol/liveChatRecords'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'

/** The text that is being written, and its sending. */
export function useChatInput(props: { defaultSubject?: string; betId?: string }) {
  const store = useLiveChatStore()
  const { pushSupportAnalytics } = useSupportAnalytics()
  const footer = useTemplateRef<{ focusInput(): void }>('footer')
  const body = useTemplateRef<{ scrollDown(): void }>('body')

  const text = ref('')
  /** The text that stands there did not go through. */
  const isUnsent = ref(false)
  // Blocks a second send while one is under way, and tells the watcher on the started mode to
  // leave the text alone. It is no ref because nothing renders it.
  let isSending = false

  const isStarted = () => store.mode === LiveChatMode.started
  // Waits for the next tick so that the view has been updated before the input gets the focus.
  const focusInput = () => nextTick(() => footer.value?.focusInput())

  // Turns a thrown error into false, so send has one kind of failure to handle and always reaches
  // the line that releases isSending.
  async function deliver(message: string): Promise<boolean> {
    try {
      if (store.mode === LiveChatMode.opened)
        return await store.startChat({ question: message, betId: props.betId ?? '' })
      return !isChatLive(store.currentChat) || (await store.message(message))
    } catch (error) {
      reportQuietly(error)
      return false
    }
  }

  async function send(message: string) {
    if (isSending) return
    isSending = true
    isUnsent.value = false
    text.value = ''
    void focusInput()
    // Checked before the delivery, which may add to the conversation. An empty conversation marks
    // the first message, so the start is reported once per chat and not for later messages.
    if (message && store.currentChat.conversation.length === 0) {
      pushSupportAnalytics({
        event_action: EventActionGoogleAnalytics.SUPPORT_CHAT_STARTED,
        event_label: store.isCreatedByStaff ? 'Agent available' : 'Agent unavailable',
      })
    }

    const isDelivered = await deliver(message)
    // In the busy mode the text is not brought back. Otherwise the failed message goes in front of
    // the newer draft: "Hello" and "Anyone there?" become two lines, while an empty draft adds no
    // stray line break.
    isUnsent.value = !isDelivered && store.mode !== LiveChatMode.busy
    // The customer may have written on meanwhile.
    if (isUnsent.value) text.value = [message, text.value].filter(Boolean).join('\n')
    // The message has arrived, whatever becomes of this get.
    if (isDelivered && !store.isMultiChatsEnabled) await store.getChat().catch(reportQuietly)

    // Released only after the delivery and the fetch. If startChat switches the mode to started,
    // the synchronous watcher below still sees the flag and keeps what the customer has typed
    // since.
    isSending = false
    await focusInput()
    body.value?.scrollDown()
  }

  // Clearing the input does not count as typing, so the empty text sets no date.
  watch(text, (typed) => typed && store.setUserTypingDate(Date.now()))
  watch(
    () => props.defaultSubject,
    (subject = '') => isStarted() || (text.value = subject),
    { immediate: true },
  )
  // Not what the customer has written on while the first message was under way.
  watch(isStarted, (started) => started && !isSending && (text.value = ''), { flush: 'sync' })

  return { text, isUnsent, send }
}
