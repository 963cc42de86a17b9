/*
 * Puts the chat window together from its parts: opening, input, survey, files and closing. They
 * work on the same store, so a mode set by one part is seen by the others, and the chat on display
 * is worked out here once for closing and files. The results are merged into one flat object for
 * the view.
 */
import { useLiveChatStore } from '@/support/live-chat/store/useLiveChatStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSupportSettings } from '@/support/hub/useSupportSettings'
import { computed } from 'vue'
import { LiveChatMode } from '@/support/live-chat/protocol/liveChatRecords'
import { useChatClosing } from './useChatClosing'
import { useCloseOnBack } from '@/routing/history/useCloseOnBack'
import { useChatOpening } from './useChatOpening'
import { useChatInput } from './useChatInput'
import { useChatSurvey } from './useChatSurvey'
import { useChatFiles } from './useChatFiles'
import { CONVERSATION_MODES } from '@/support/live-chat/conversation/useLiveChatConversation'

export interface LiveChatProps {
  /** The window is hidden, and keeps its state. */
  hidden?: boolean
  /** Prefills the input of a new chat. */
  defaultSubject?: string
  /** The bet that the customer asks about. */
  betId?: string
}

/**
 * The props object is read inside getters, so later changes to hidden or betId are seen.
 * Destructuring it in plain code here could freeze the values of the first call.
 */
export function useLiveChat(props: LiveChatProps, hide: () => void) {
  const store = useLiveChatStore()
  const { $t } = useI18n()
  const { isCallbackEnabled, isHelpEmailEnabled, isOperatorsBusyScreenEnabled } = useSupportSettings()

  // What the window shows can differ from the store's mode: once loading is over, a disabled chat
  // appears as busy while the store keeps its own mode. Before that, enabled is not considered, so
  // the busy screen does not flash up during loading.
  const chatMode = computed(() => (store.loaded && !store.enabled ? LiveChatMode.busy : store.mode))
  // The preopened mode shows the last chat if there is one. In every other mode, and without a
  // last chat, it is the current one.
  const activeChat = computed(() => (store.mode === LiveChatMode.preopened && store.lastChat) || store.currentChat)

  const closing = useChatClosing(activeChat, hide)
  // Going back takes the same path as the close button, so a live chat is hidden and a finished
  // one cleared away. A hidden window leaves the step back to the page.
  useCloseOnBack(closing.onHide, () => !props.hidden)

  // The back button needs a list worth returning to. If the customer's only chat was opened
  // directly, cameFromChatList is false, the list has length 1 and staff did not create it, so no
  // button appears; a second chat in the list brings it up.
  return {
    ...closing,
    ...useChatOpening(() => !!props.hidden),
    ...useChatInput(props),
    ...useChatSurvey(),
    ...useChatFiles(activeChat, hide),
    store,
    chatMode,
    activeChat,
    busyOptions: computed(() => ({
      isCallbackEnabled: isCallbackEnabled.value,
      isHelpEmailEnabled: isHelpEmailEnabled.value,
      isOperatorsBusyScreenEnabled: isOperatorsBusyScreenEnabled.value,
    })),
    showFooter: computed(
      () => store.loaded && !isOperatorsBusyScreenEnabled.value && CONVERSATION_MODES.includes(chatMode.value),
    ),
    showBackButton: computed(
      () =>
        store.isMultiChatsEnabled &&
        CONVERSATION_MODES.includes(store.mode) &&
        (store.cameFromChatList || store.chatList.length > 1 || store.isCreatedByStaff),
    ),
    startMessage: computed(() =>
      $t('TOVU_LIVECHAT_START_MSG', {
        faqLink: `<span class="cms-contact__chat--link">${$t('TOVU_LIVECHAT_START_MESSAGE_FAQ')}</span>`,
      }),
    ),
  }
}
